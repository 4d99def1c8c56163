namespace Tessaron.Tests;

using Tessaron.Battle.SpecialAttack;
using Tessaron.Battle.Weapon;
using Tessaron.Define.Battle;
using Tessaron.Desktop;
using Tessaron.Engine;
using Tessaron.Gallery;

/// <summary>A short form of what --strikes weapons counts.</summary>
[Collection("game")]
public sealed class WeaponStrikesTests : IDisposable
{
    const int Bilberry = 101, Doorstop = 107;
    const float MostlyHit = 0.8f;

    readonly PassingGame game = new();

    public void Dispose() => game.Dispose();

    /// <summary>Some once struck the ground in place of half of their foes, hung in it for ever, or stayed below platforms.</summary>
    [Fact]
    public void Every_kind_of_weapon_hits_foes_on_all_sides()
    {
        var strikes = new WeaponStrikes(ArenaPage.Open());
        var places = FoePlace.All.Where(place => place.Name is "near" or "above").ToList();
        var duds =
            from weapon in WeaponStrikes.FindKinds()
            from place in places
            let tally = strikes.Try(weapon, place, place.IsRight ? Bilberry : Doorstop)
            where tally.Attacks == 0 || tally.Share < MostlyHit
            select $"{weapon.Id} {weapon.WeaponType}, {place.Name} {place.Way}: {tally.Hits} of {tally.Attacks}";
        Assert.Empty(duds.ToList());
    }

    /// <summary>They wait where the first one was thrown, often beside the ground: half of them once burst there.</summary>
    [Fact]
    public void Echoes_of_bombs_fly_as_far_as_the_first_one()
    {
        const int grape = 3011, flight = 40;
        var arena = ArenaPage.Open();
        using var foe = new HeldFoe(arena, FoePlace.All[0], Bilberry);
        var bomb = PlayerWeaponData.Create(grape, 0, 1, isDummy: false)!;
        arena.Hero.PlayerWeaponDeckManager.Set([bomb]);
        arena.Hero.PlayerWeaponManager.GettingWeapon(bomb);
        bomb.Weapon!.AbilityManager.SpecialAttackManager!.AddSpecialAttack(
            new CommonSpecialAttackData(1, SpecialAttackType.ChainAttack, null, SpecialAttackData.InfiniteCount, SpecialAttackData.InfiniteTime, null));
        int throws = 0, stepsOfEchoes = 0;
        bool wasThrown = false;
        for (int step = 0; step < 2000; step++)
        {
            GameLoop.RunFrame();
            bool isThrown = bomb.Weapon.ActionState == WeaponActionStateType.Attack;
            throws += isThrown && !wasThrown ? 1 : 0;
            wasThrown = isThrown;
            stepsOfEchoes += arena.Hub.WeaponObject.UsingWeaponList.Count(static weapon => weapon.IsClone);
        }
        Assert.InRange(stepsOfEchoes, (throws - 1) * flight, int.MaxValue);
    }
}
