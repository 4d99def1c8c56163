/*
 * Waits across scene changes for a battle that is ready, fills the hero's hands unless the name is
 * "New", opens the pause and removes itself, so it acts on one battle only. Filling comes first,
 * so that the pause opens on the finished state.
 */
namespace Tessaron.Gallery;

using Tessaron.Battle;
using Tessaron.Define;
using Tessaron.Engine;

/// <summary>Lets the next battle stand still at once: "Pauses/New" as it begins, "Pauses/Late" with a full ring, many boons and some finds.</summary>
public sealed class PausePage : Component
{
    const int Boons = 5, Chests = 4;

    protected override void OnStarted() => Object.KeepForEver();

    protected override void OnFrame()
    {
        if (Scene.Find<BattleManager>() is not { IsPlayBattle: true } battle || !BattleUtility.I.IsResourceLoadComplete)
            return;
        if (GalleryMenu.FirstPage != "New")
            Fill(battle);
        battle.uIManager.Pause.PauseStart();
        Object.Destroy();
    }

    static void Fill(BattleManager battle)
    {
        var (hero, deck, boons) = (battle.PlayerObject, battle.PlayerWeaponDeckManager, battle.SpecialSkillManager);
        // Names other than "Late" stop at seven weapons.
        int most = GalleryMenu.FirstPage == "Late" ? int.MaxValue : 7;
        // Ends when the ring has enough, the deck has no pair left or the ring refuses a weapon;
        // the second of each pair is ignored.
        while (hero.PlayerWeaponManager.PlayerWeaponInformationList.Count < most && deck.DrawPair([]) is var (next, _) && hero.PlayerWeaponManager.GettingWeapon(next)) { }
        // "Late" tries 15 - 2 = 13 boons, other names 7 - 2 = 5; a try that draws none is passed
        // over.
        for (int i = 0; i < Math.Min(most, 3 * Boons) - 2; i++)
            if (boons.GetRandomSpecialSkillData() is { } boon)
                boons.SetEarnedSkill(boon);
        for (int i = 0; i < Chests; i++)
            hero.AddTreasureData(new(i == 0 ? DropRare.Rare : DropRare.Normal, ItemType.Money, 0, 1, isTreasureBox: true, isGetting: true));
    }
}
