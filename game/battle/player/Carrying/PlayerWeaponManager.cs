namespace Tessaron.Battle.Player;

using System.Numerics;
using Tessaron.Battle.Ability;
using Tessaron.Battle.Weapon;
using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;

/// <summary>The ring of weapons round the hero, and whose turn it is to attack.</summary>
public sealed class PlayerWeaponManager : Component
{
    public const int DefaultWeaponCount = 10;
    public const int MaxWeaponCount = 13;

    /// <summary>Degrees a second.</summary>
    public const float RotationSpeed = 60;

    public const float RotationRadius = 1.3f;
    public const float ExceptionalRotationRadius = 0.85f;

    /// <summary>Seconds between two attacks.</summary>
    public const float NextAttackTime = 0.15f;

    /// <summary>The weapon at this angle is drawn behind all others.</summary>
    const float BottomSortingOrderAngle = 45;

    /// <summary>How a weapon turns back after an attack that was called off.</summary>
    public Curve attackCancelCurve;

    readonly List<PlayerWeaponInformation> playerWeaponInformationList = [];
    readonly List<ExceptionalWeaponInformation> exceptionalWeaponInformationList = [];
    readonly List<AbilityManager.ExceptionalWeaponData> wantedWeapons = [];

    PlayerObject playerObject = null!;
    PlayerWeaponDeckManager playerWeaponDeckManager = null!;
    float angle = 90, nextAttackTimer;
    int nextAttackSignIndex, nextAttackSignIndexExceptional;

    public event Action? HaveWeaponUpdateCallback, HaveExceptionalWeaponUpdateCallback;

    public IReadOnlyList<PlayerWeaponInformation> PlayerWeaponInformationList => playerWeaponInformationList;

    /// <summary>Those that only stay for a while.</summary>
    public IReadOnlyList<ExceptionalWeaponInformation> ExceptionalWeaponInformationList => exceptionalWeaponInformationList;

    public bool IsLaidDown { get; private set; }

    public int AddWeaponSlot => playerObject.SkillManager?.GetAddWeaponSlotCount() ?? 0;

    /// <summary>How many there is room for; never more than <see cref="MaxWeaponCount"/> are carried.</summary>
    public int WeaponSlot => AddWeaponSlot + DefaultWeaponCount;

    /// <summary>The middle of the ring as it is drawn: that of the hero's body, wherever his picture stands.</summary>
    internal Vector2 DrawnCenter => playerObject == null ? Position
        : playerObject.Object.Place.Drawn.Origin - playerObject.Object.Place.DrawnShift + playerObject.CenterOffset;

    public void Initialize(PlayerObject playerObject, PlayerWeaponDeckManager playerWeaponDeckManager)
    {
        (this.playerObject, this.playerWeaponDeckManager) = (playerObject, playerWeaponDeckManager);
        // Below the hero, weapons would be mirrored with it.
        Object.SetParent(playerObject.Object.Parent);
    }

    /// <summary>One step of the ring.</summary>
    public void AttackUpdate(bool isPlayBattle)
    {
        SetExceptionalWeapon();
        Rotation();
        AttackSign(isPlayBattle);
    }

    /// <summary>False when there is no room.</summary>
    public bool GettingWeapon(PlayerWeaponData playerWeaponData)
    {
        int slots = WeaponSlot + playerWeaponData.AddWeaponSlotCount();
        if (playerWeaponInformationList.Count >= Math.Min(slots, MaxWeaponCount))
            return false;
        var entry = new PlayerWeaponInformation(playerWeaponData, new());
        playerWeaponInformationList.Add(entry);
        SettingWeapon(entry, isExceptional: false);
        Spread(playerWeaponInformationList);
        HaveWeaponUpdateCallback?.Invoke();
        BattleUtility.I.Sound.PlaySe3D(SeDefine.GettingWeapon, playerObject.Object);
        return true;
    }

    public void DropWeapon(PlayerWeaponData playerWeaponData)
    {
        nextAttackSignIndex = 0;
        if (playerWeaponInformationList.Find(entry => entry.PlayerWeaponData == playerWeaponData) is not { } entry)
            return;
        playerWeaponInformationList.Remove(entry);
        if (entry.Weapon is not { } weapon)
            return;
        // The deck offers it last.
        playerWeaponData.AppearCount = playerWeaponDeckManager.MostMaxAppearCount();
        weapon.ClearAbility();
        weapon.Destroy();
        Spread(playerWeaponInformationList);
        playerObject.MainSkillManager.SkillResetting();
        HaveWeaponUpdateCallback?.Invoke();
    }

    public void AllDelete()
    {
        foreach (var entry in playerWeaponInformationList)
        {
            entry.Weapon?.Destroy();
            entry.PlayerWeaponData.AppearCount = playerWeaponDeckManager.MostMaxAppearCount();
        }
        playerWeaponInformationList.Clear();
        nextAttackSignIndex = 0;
        playerObject.MainSkillManager.SkillResetting();
        HaveWeaponUpdateCallback?.Invoke();
    }

    /// <param name="indexList">The old place of each weapon in its new order.</param>
    public void WeaponSwap(IReadOnlyList<int> indexList)
    {
        PlayerWeaponInformation[] old = [.. playerWeaponInformationList];
        for (int i = 0; i < indexList.Count; i++)
            playerWeaponInformationList[i] = old[indexList[i]];
        Spread(playerWeaponInformationList);
    }

    /// <summary>The fight is over for good: all weapons sink to the ground on both sides of the hero, and stay there when it goes on.</summary>
    public void LayDown()
    {
        IsLaidDown = true;
        foreach (var (entry, bed) in playerWeaponInformationList.Zip(FindBeds()))
        {
            // These would still send the rest of their shots or spells; all others strike only whom they see.
            if (entry.Weapon is Magic or ShootingWeapon)
                entry.Weapon.Clear();
            entry.PlayerWeaponPosition.LieDown(bed);
        }
    }

    public void WeaponReset()
    {
        nextAttackSignIndex = nextAttackSignIndexExceptional = 0;
        nextAttackTimer = 0;
        foreach (var entry in playerWeaponInformationList)
            entry.Weapon?.WeaponReset();
        foreach (var entry in exceptionalWeaponInformationList)
            entry.Weapon?.WeaponReset();
    }

    /// <summary>Takes up the weapons of a saved battle; those that left the tables are gone.</summary>
    public void SetSuspendData(SuspendBattleData suspendBattleData, PlayerWeaponDeckManager playerWeaponDeckManager)
    {
        foreach (var saved in suspendBattleData.HaveWeaponDataList)
            if (playerWeaponDeckManager.FindWeaponData(saved) is { } data && GettingWeapon(data))
                data.Weapon!.AbilityManager.SkillManager!.SetIntactCount(saved.SkillDataList);
    }

    /// <summary>A place on the ring in the world.</summary>
    /// <param name="isExceptional">Those circle the other way, nearer to the hero.</param>
    public Vector2 GetWeaponPosition(PlayerWeaponPosition playerWeaponPosition, float addAngle, float addRadius, bool isExceptional)
    {
        float at = angle + playerWeaponPosition.GetNowAngle() + addAngle;
        float radius = ((isExceptional ? ExceptionalRotationRadius : RotationRadius) + addRadius) * playerWeaponPosition.GetDistanceRate();
        return playerWeaponPosition.Lower(playerObject.Center + BattleUtility.GetVector(isExceptional ? -at : at) * radius);
    }

    protected override void OnDestroyed() => HaveWeaponUpdateCallback = HaveExceptionalWeaponUpdateCallback = null;

    /// <summary>Brings the weapons that special attacks lend, and sends those away that they no longer lend.</summary>
    void SetExceptionalWeapon()
    {
        playerObject.AbilityManager.GetExceptionalWeapon(wantedWeapons);
        foreach (var entry in exceptionalWeaponInformationList)
        {
            if (entry.IsEndMove)
                continue;
            int place = IndexOfWanted(entry.WeaponId);
            if (place < 0)
                entry.StartEndMove();
            else
                wantedWeapons.RemoveAt(place);
        }
        foreach (var wanted in wantedWeapons)
            if (BattleUtility.I.GetWeaponData(wanted.Id) is { } row)
                GettingExceptionalWeapon(PlayerWeaponData.Create(wanted.ChangeAttack >= 0 ? row.WithAttack(wanted.ChangeAttack) : row, 0, 1, isDummy: false));
        for (int i = exceptionalWeaponInformationList.Count - 1; i >= 0; i--)
            if (exceptionalWeaponInformationList[i].IsEnd)
                DropExceptionalWeapon(exceptionalWeaponInformationList[i]);
    }

    int IndexOfWanted(int weaponId)
    {
        for (int i = 0; i < wantedWeapons.Count; i++)
            if (wantedWeapons[i].Id == weaponId)
                return i;
        return -1;
    }

    void GettingExceptionalWeapon(PlayerWeaponData playerWeaponData)
    {
        var entry = new ExceptionalWeaponInformation(playerWeaponData);
        exceptionalWeaponInformationList.Add(entry);
        SettingWeapon(entry, isExceptional: true);
        Spread(exceptionalWeaponInformationList);
        HaveExceptionalWeaponUpdateCallback?.Invoke();
    }

    void DropExceptionalWeapon(ExceptionalWeaponInformation entry)
    {
        exceptionalWeaponInformationList.Remove(entry);
        if (entry.Weapon is { } weapon)
        {
            weapon.ClearAbility();
            weapon.Destroy();
        }
        Spread(exceptionalWeaponInformationList);
        nextAttackSignIndexExceptional = 0;
        playerObject.MainSkillManager.SkillResetting();
        HaveExceptionalWeaponUpdateCallback?.Invoke();
    }

    void SettingWeapon(PlayerWeaponInformation entry, bool isExceptional)
    {
        var weapon = BattleUtility.I.WeaponObject.GetWeapon(entry.PlayerWeaponData.WeaponType, playerObject, Object);
        weapon.Position = playerObject.Center;
        entry.Weapon = weapon;
        weapon.AttackCancelCurve = attackCancelCurve;
        weapon.WeaponPositionLocalMethod = (addAngle, addRadius) => GetWeaponPosition(entry.PlayerWeaponPosition, addAngle, addRadius, isExceptional);
        weapon.SetPlayerWeaponData(entry.PlayerWeaponData, playerObject.SearchUnitLocalMethod);
        weapon.IsAttackPossible = new(() => playerObject.IsPossibleAttack());
        playerObject.MainSkillManager.SkillResetting();
        weapon.Random.SetSeed(playerObject.Random);
        weapon.Shake = playerObject.Shake;
    }

    /// <summary>Places for weapons, the nearest first, wherever there is ground. Between them is room for two, also when one of them is shy.</summary>
    IEnumerable<Vector2> FindBeds()
    {
        const int mostBeds = 80;
        const float nearest = 3.1f, width = 0.56f, height = 0.3f, reach = 1;
        var feet = playerObject.Position;
        for (int i = 0; i < mostBeds; i++)
        {
            float x = feet.X + (nearest + width * (i / 2)) * (i % 2 == 0 ? -1 : 1);
            if (Physics.Raycast(new(x, feet.Y + reach), -Vector2.UnitY, 2 * reach, Layer.GroundPlatformLayerMask, out var ground) && ground.Distance > 0)
                yield return ground.Point + new Vector2(0, height);
        }
    }

    void Rotation()
    {
        if (playerObject.ConditionManager.IsFreeze())
            return;
        if (playerWeaponInformationList.Count + exceptionalWeaponInformationList.Count > 0 && !IsLaidDown)
            angle += playerObject.AbilityManager.GetWeaponRotationSpeedRate() * RotationSpeed * playerObject.LocalDeltaTime;
        foreach (var entry in playerWeaponInformationList)
            Move(entry);
        foreach (var entry in exceptionalWeaponInformationList)
            Move(entry);
    }

    void Move(PlayerWeaponInformation entry)
    {
        entry.Update(playerObject.LocalDeltaTime);
        entry.Weapon?.SetSortingOrder((int)BattleUtility.GetAngleGap(BottomSortingOrderAngle, angle + entry.PlayerWeaponPosition.GetNowAngle()));
    }

    /// <summary>Gives one weapon its turn. Those that aren't ready are passed over.</summary>
    void AttackSign(bool isPlayBattle)
    {
        nextAttackTimer -= playerObject.LocalDeltaTime;
        if (!isPlayBattle || !playerObject.IsPossibleAttack() || nextAttackTimer > 0 || playerObject.ConditionManager.IsFreeze() || !playerObject.IsPlayBattle)
            return;
        if (GiveSign(playerWeaponInformationList, ref nextAttackSignIndex) || GiveSign(exceptionalWeaponInformationList, ref nextAttackSignIndexExceptional))
            nextAttackTimer = NextAttackTime;
    }

    static bool GiveSign<TEntry>(List<TEntry> entries, ref int next) where TEntry : PlayerWeaponInformation
    {
        for (int i = 0; i < entries.Count; i++)
        {
            var weapon = entries[next].Weapon;
            next = (next + 1) % entries.Count;
            if (weapon is not { IsReady: true })
                continue;
            weapon.IsGotoAttack = true;
            return true;
        }
        return false;
    }

    static void Spread<TEntry>(List<TEntry> entries) where TEntry : PlayerWeaponInformation
    {
        for (int i = 0; i < entries.Count; i++)
            entries[i].PlayerWeaponPosition.SetNewAngle(-360f / entries.Count * i);
    }
}
