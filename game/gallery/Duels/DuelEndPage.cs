namespace Tessaron.Gallery;

using Tessaron.Define;
using Tessaron.Define.Battle;
using Tessaron.Engine;
using Tessaron.Pvp;

/// <summary>Ends the next duel at once: "DuelEnds/Win", "DuelEnds/Lose", "DuelEnds/Draw", or "DuelEnds/Fall" with a last blow. "DuelEnds/Pause" only lets it stand still. "LeagueEnds/Rivals" lets one lose a match of the league.</summary>
public sealed class DuelEndPage : Component
{
    const int Boons = 5, Weapons = 6;
    const float Strong = 0.36f, Weak = 0.62f, LastBlow = 1e6f;

    /// <summary>Empty where the page's name tells it.</summary>
    public string End = "";

    protected override void OnStarted() => Object.KeepForEver();

    protected override void OnFrame()
    {
        if (Scene.Find<PvpManager>() is not { IsFadeIn: true, IsPlayBattle: true } duel)
            return;
        if (GalleryMenu.FirstPage == "Pause")
        {
            Pause(duel);
            Object.Destroy();
            return;
        }
        var (hero, other) = (duel.PlayerObject, duel.MatchPlayerObject);
        string end = End == "" ? GalleryMenu.FirstPage : End;
        Hurt(hero, end is "Lose" or "Fall" ? Weak : Strong);
        Hurt(other, end is "Win" ? Weak : Strong);
        if (end == "Fall")
            hero.ReceiveAttackDamage(new(duel.enemyManager.EnemyList[0], AttackerType.Player, LastBlow, Attribute.None, null, 0));
        else
            duel.uIManager.ResultStart();
        Object.Destroy();
    }

    /// <summary>With some boons and weapons to look at.</summary>
    static void Pause(PvpManager duel)
    {
        for (int i = 0; i < Boons; i++)
            duel.PlayerSpecialSkillManager.GettingSpecialSkill();
        foreach (var weapon in duel.PlayerWeaponDeckManager.PlayerWeaponDeckList.Take(Weapons))
            duel.PlayerObject.GettingWeapon(weapon);
        duel.uIManager.PauseStart();
    }

    static void Hurt(PvpPlayerObject hero, float share) => hero.ReceiveDamageNoneDead((int)(hero.MaxHitPoint * share));
}
