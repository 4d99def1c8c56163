/*
 * Runs the clock by which weapon buds appear for both sides of a match. When the timer runs out,
 * each side with room for another weapon joins a waiting list; then, as long as somebody waits and
 * a place is free, a place is drawn, a side chosen and a weapon taken from its deck. Sides that
 * find no free place stay on the list for later steps. Room is reckoned from the weapons carried
 * and the buds still standing, so it is tested again before each bud.
 */
namespace Tessaron.Pvp.Gimmick;

using System.Numerics;
using Tessaron.Battle;
using Tessaron.Battle.Gimmick;
using Tessaron.Battle.Weapon;
using Tessaron.Define;
using Tessaron.Define.Battle;
using Tessaron.Define.Pvp;
using Tessaron.Pvp.Item;

/// <summary>Decides when a bud grows, where, for whom, and with which weapon.</summary>
public class PvpWeaponOrbManager : GimmickObject
{
    /// <summary>
    /// In seconds.
    /// </summary>
    const float UsualInterval = 10, ShortInterval = 6, CurtainInterval = 0.5f;

    /// <summary>So many come at once as the curtain rises.</summary>
    const int CurtainCount = 4;

    /// <summary>
    /// Upper limit for weapons carried and offered together, however much room the hero has.
    /// </summary>
    const int MostWeapons = 13;

    readonly List<WeaponOrbPointData> weaponOrbPointDataList = [];

    /// <summary>Those who wait for a bud.</summary>
    readonly List<MemberType> weaponAppearanceList = [];

    readonly BattleRandom random = new();
    WeaponAppearanceType weaponAppearanceType;
    WatchPlayerType watchPlayer;
    /// <summary>
    /// Seconds until both sides are asked again.
    /// </summary>
    float appearanceTimer;
    int appearanceCount;
    SideWeapons player = SideWeapons.None, matchPlayer = SideWeapons.None;
    Reference<bool> isPlayBattle = new(static () => true);
    Func<PvpWeaponOrb>? generateWeaponTreasureChest;

    public override GimmickType GimmickType => GimmickType.PvpWeaponOrb;

    public void Initialize(
        PlayerWeaponDeckManager playerWeaponDeckManager, PlayerWeaponDeckManager matchPlayerWeaponDeckManager, Reference<int> playerWeaponCount,
        Reference<int> matchPlayerWeaponCount, Reference<int> playerWeaponSlotCount, Reference<int> matchPlayerWeaponSlotCount, WatchPlayerType watchPlayer, int seed,
        Reference<bool> isPlayBattle, Func<PvpWeaponOrb> generateWeaponTreasureChest, WeaponAppearanceType weaponAppearanceType)
    {
        player = new(playerWeaponDeckManager, playerWeaponCount, playerWeaponSlotCount);
        matchPlayer = new(matchPlayerWeaponDeckManager, matchPlayerWeaponCount, matchPlayerWeaponSlotCount);
        (this.watchPlayer, this.isPlayBattle, this.generateWeaponTreasureChest) = (watchPlayer, isPlayBattle, generateWeaponTreasureChest);
        this.weaponAppearanceType = weaponAppearanceType;
        // The seed and the appearance type have to be in place before the timer is set, as the
        // timer depends on the type.
        random.SetSeed(seed);
        SettingAppearanceTimer();
    }

    public void AddAppearPosition(Vector2 position) => weaponOrbPointDataList.Add(new(position));

    /// <summary>
    /// Forgets the places only; the timer, the round count and the waiting sides stay.
    /// </summary>
    public void Clear() => weaponOrbPointDataList.Clear();

    /// <summary>
    /// With CurtainRaising, counts 0 to 4 give the short wait, so the first five rounds come about
    /// 0.5, 1, 1.5, 2 and 2.5 seconds after the start, and the sixth ten seconds later.
    /// </summary>
    public void SettingAppearanceTimer() => appearanceTimer = weaponAppearanceType switch
    {
        WeaponAppearanceType.ShortTerm => ShortInterval,
        WeaponAppearanceType.CurtainRaising when appearanceCount <= CurtainCount => CurtainInterval,
        _ => UsualInterval,
    };

    public override void ObjectFixedUpdate()
    {
        if (!isPlayBattle)
            return;
        float delta = BattleUtility.I.Time.DeltaTime;
        // Comes before the draw, so a place whose rest ends in this step can be used at once.
        foreach (var point in weaponOrbPointDataList)
            point.Rest(delta);
        if ((appearanceTimer -= delta) <= 0)
        {
            // Has to precede SettingAppearanceTimer, which reads it.
            appearanceCount++;
            SettingAppearanceTimer();
            Ask(MemberType.Player);
            Ask(MemberType.MatchPlayer);
        }
        // Ends because Grow takes one entry off the list each time, even if no weapon is found. A
        // place is drawn only if somebody waits, so idle steps use up no random numbers.
        while (IsAnybodyWaiting() && DrawPoint() is { } point)
            Grow(point);
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        (player, matchPlayer, isPlayBattle, generateWeaponTreasureChest) = (SideWeapons.None, SideWeapons.None, new(), null);
    }

    void Ask(MemberType side)
    {
        if (HasRoom(side))
            weaponAppearanceList.Add(side);
    }

    /// <summary>Whoever has no room any more gives up.</summary>
    bool IsAnybodyWaiting()
    {
        // Runs backwards, so that removing an entry doesn't shift those still to be tested.
        for (int i = weaponAppearanceList.Count - 1; i >= 0; i--)
            if (!HasRoom(weaponAppearanceList[i]))
                weaponAppearanceList.RemoveAt(i);
        return weaponAppearanceList.Count > 0;
    }

    /// <summary>All places have their turn. Null when none is free.</summary>
    WeaponOrbPointData? DrawPoint()
    {
        // The first pass finds the lowest count among the free places and how many share it; the
        // second walks to the chosen one. With free places at 2, 1, 1 and 3, least is 1 and count
        // 2, and a draw of 1 passes over the first of the pair and returns the second.
        int least = int.MaxValue, count = 0;
        foreach (var point in weaponOrbPointDataList)
            if (point.IsUsePossible && point.AppearanceCount <= least)
                (least, count) = (point.AppearanceCount, point.AppearanceCount == least ? count + 1 : 1);
        int chosen = count == 0 ? 0 : random.Range(0, count);
        foreach (var point in weaponOrbPointDataList)
            if (point.IsUsePossible && point.AppearanceCount == least && chosen-- == 0)
                return point;
        return null;
    }

    /// <summary>Without a weapon there is no bud.</summary>
    void Grow(WeaponOrbPointData point)
    {
        var side = ChooseSide();
        // The weapons this side is being offered already, for the deck to take into account.
        var offered = weaponOrbPointDataList.FindAll(other => other.PvpWeaponOrb?.MemberType == side).ConvertAll(static other => other.PvpWeaponOrb!.PlayerWeaponData!);
        if (SideOf(side).Deck.GetMostAppearCountNoneHaveRandomPlayerWeapon(offered, random) is { } weapon && generateWeaponTreasureChest != null)
        {
            var orb = generateWeaponTreasureChest();
            orb.SetData(side, watchPlayer, weapon);
            point.UseStart(orb);
        }
        // Done even without a bud; otherwise the loop in ObjectFixedUpdate would go on asking for
        // the same side.
        weaponAppearanceList.Remove(side);
    }

    /// <summary>The one with fewer buds, if it waits for one.</summary>
    MemberType ChooseSide()
    {
        // A tie goes to the match player: at 0 to 0 he is first, and at 0 to 1 it is the player's
        // turn.
        var (side, other) = CountBuds(MemberType.Player) < CountBuds(MemberType.MatchPlayer)
            ? (MemberType.Player, MemberType.MatchPlayer)
            : (MemberType.MatchPlayer, MemberType.Player);
        return weaponAppearanceList.Contains(side) ? side : other;
    }

    int CountBuds(MemberType side)
    {
        int count = 0;
        foreach (var point in weaponOrbPointDataList)
            if (point.PvpWeaponOrb?.MemberType == side)
                count++;
        return count;
    }

    /// <summary>Weapons that make room count from the moment that they are offered.</summary>
    bool HasRoom(MemberType side)
    {
        // With 5 carried, room for 6 and one ordinary bud, 5 + 1 < 6 fails. If that bud's weapon
        // adds 2 places, 6 < 8 holds and another may come.
        var weapons = SideOf(side);
        int room = weapons.Room, waiting = 0;
        foreach (var point in weaponOrbPointDataList)
            if (point.PvpWeaponOrb is { PlayerWeaponData: { } weapon } orb && orb.MemberType == side)
                (room, waiting) = (room + weapon.AddWeaponSlotCount(), waiting + 1);
        return weapons.Carried + waiting < Math.Min(room, MostWeapons);
    }

    SideWeapons SideOf(MemberType side) => side == MemberType.Player ? player : matchPlayer;

    /// <param name="Carried">How many weapons the hero has.</param>
    /// <param name="Room">For how many he has room.</param>
    sealed record SideWeapons(PlayerWeaponDeckManager Deck, Reference<int> Carried, Reference<int> Room)
    {
        public static SideWeapons None { get; } = new(new(), new(), new());
    }
}
