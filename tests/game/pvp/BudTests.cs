/*
 * Checks when and for whom weapon buds grow in a duel. Begin sets up the places, both decks and
 * the rhythm anew; then the duel runs for a number of steps, and Grown lists the buds among its
 * items at that moment. Buds come for both sides, and each one opens for its owner alone.
 */
namespace Tessaron.Tests;

using Tessaron.Battle.Weapon;
using Tessaron.Define;
using Tessaron.Define.Pvp;
using Tessaron.Pvp.Gimmick;
using Tessaron.Pvp.Item;

[Collection("game")]
public sealed class BudTests : IDisposable
{
    const int Weapon = 1011, StepsASecond = 50;

    readonly PracticeDuel duel = new();

    public void Dispose() => duel.Dispose();

    PvpWeaponOrbManager Buds => duel.Manager.gimmickManager.weaponsTreasureChestManager;
    IReadOnlyList<PvpWeaponOrb> Grown => [.. duel.Manager.itemManager.ItemObjectList.OfType<PvpWeaponOrb>()];

    /// <param name="places">Of the first one stands at the first hero.</param>
    void Begin(WeaponAppearanceType rhythm, int places = 12, int carried = 0, int weapons = 20)
    {
        duel.Calm();
        Buds.Clear();
        // Twelve places run from x = -3 to 2.5 in steps of a half.
        for (int i = 0; i < places; i++)
            Buds.AddAppearPosition(new(i * 0.5f - 3, 20));
        var (own, others) = (new PlayerWeaponDeckManager(), new PlayerWeaponDeckManager());
        foreach (var deck in (PlayerWeaponDeckManager[])[own, others])
            deck.Set(Enumerable.Range(0, weapons).Select(number => PlayerWeaponData.Create(Weapon, number, 1, isDummy: false)!));
        // Carried weapons are held against a limit of 10, so 9 carried leave the own side room for
        // one more bud.
        Buds.Initialize(
            own, others, new(() => carried), new(static () => 0), new(static () => 10), new(static () => 10), WatchPlayerType.MainPlayer, 1, new(static () => true),
            duel.Manager.itemManager.GeneratePvpWeaponOrb, rhythm);
    }

    [Theory]
    [InlineData(WeaponAppearanceType.CurtainRaising, 0.4f, 0)]
    [InlineData(WeaponAppearanceType.CurtainRaising, 1.1f, 4)]
    [InlineData(WeaponAppearanceType.CurtainRaising, 12, 10)]
    [InlineData(WeaponAppearanceType.ShortTerm, 12.1f, 4)]
    [InlineData(WeaponAppearanceType.Constance, 9.8f, 0)]
    [InlineData(WeaponAppearanceType.Constance, 10.1f, 2)]
    public void Each_league_has_its_rhythm(WeaponAppearanceType rhythm, float seconds, int count)
    {
        Begin(rhythm);
        // 1.1 seconds make 55 steps, by which time the opening rhythm has grown four buds, two for
        // each side.
        duel.Run((int)(seconds * StepsASecond));
        Assert.Equal(count, Grown.Count);
        Assert.Equal(count / 2, Grown.Count(bud => bud.MemberType == MemberType.Player));
    }

    [Fact]
    public void A_full_ring_and_an_empty_basket_get_none()
    {
        Begin(WeaponAppearanceType.CurtainRaising, carried: 9);
        duel.Run(3 * StepsASecond);
        Assert.Equal((1, 5), (Grown.Count(bud => bud.MemberType == MemberType.Player), Grown.Count(bud => bud.MemberType == MemberType.MatchPlayer)));
        Begin(WeaponAppearanceType.CurtainRaising, weapons: 0);
        // Buds of the first half may still be in the list, so the count is compared with this one
        // and not with zero.
        int before = Grown.Count;
        duel.Run(3 * StepsASecond);
        Assert.Equal(before, Grown.Count);
    }

    [Fact]
    public void Opens_for_its_own_side_only_and_the_place_rests()
    {
        Begin(WeaponAppearanceType.CurtainRaising, places: 1);
        duel.Run(StepsASecond);
        var bud = Assert.Single(Grown);
        // With one place a single bud grows, and either side may get it.
        var (owner, other) = bud.MemberType == MemberType.Player ? (duel.Hero, duel.Rival) : (duel.Rival, duel.Hero);
        int before = owner.PlayerWeaponManager.PlayerWeaponInformationList.Count;
        bud.ReflectOnPlayer(other);
        Assert.True(bud.IsActive);
        bud.Position = owner.Position;
        duel.Run(5);
        Assert.False(bud.IsActive);
        Assert.Equal(before + 1, owner.PlayerWeaponManager.PlayerWeaponInformationList.Count);
        // With the 5 steps above, 2.1 seconds have passed and the place is still empty; a second
        // later it has grown a new bud.
        duel.Run(2 * StepsASecond);
        Assert.Empty(Grown);
        duel.Run(StepsASecond);
        Assert.Single(Grown);
    }
}
