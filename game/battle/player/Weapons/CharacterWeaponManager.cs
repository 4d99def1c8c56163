/*
 * Fires the hero's own shots in bursts with a rest between them. AttackUpdate is the step: it
 * moves the shots in flight, then calls LookOut, which waits for the rest to end and finds a
 * target, or AttackOn, which fires a volley every AttackInterval until attackCount is used up and
 * SetWait begins the next rest. Initialize must come first, since the steps read PlayerObject.
 * Shots come from objectPool, and characterWeaponList holds them until UseEnd gives them back.
 */
namespace Tessaron.Battle.Player;

using System.Diagnostics;
using System.Numerics;
using Tessaron.Battle.Ability;
using Tessaron.Battle.Skill;
using Tessaron.Battle.SpecialAttack;
using Tessaron.Battle.Weapon;
using Tessaron.Define;
using Tessaron.Define.Battle;
using Tessaron.Engine;

/// <summary>The hero attacks with its own hand too: some shots at the nearest enemy, and then a rest.</summary>
public class CharacterWeaponManager : Component
{
    public const int PriorGenerateCharacterWeaponCount = 10;

    /// <summary>Nearer targets are shot at with the speed for this one.</summary>
    const float MinimumDistance = 8;

    const float AttackInterval = 0.2f;
    const float MultiDistance = 0.1f;
    /// <summary>
    /// Seconds by which each link of a chain starts after the one before: the third shot waits 0.2.
    /// </summary>
    const float ChainInterval = 0.1f;

    /// <summary>
    /// Preparing, getting and returning shots must use the same key, or they would not meet in the
    /// pool.
    /// </summary>
    static readonly PoolKey poolKey = new(typeof(CharacterWeapon), 0);

    public ObjectPool objectPool;

    /// <summary>From which its shots are copied.</summary>
    public CharacterWeapon characterWeapon;

    readonly List<CharacterWeapon> characterWeaponList = [];

    /// <summary>
    /// Not null while attackCount is above 0: LookOut sets the count only after finding somebody,
    /// and AttackOn drops it to 0 when it finds nobody.
    /// </summary>
    ISoldierUnit? targetUnit;
    Sprite? weaponSprite;

    /// <summary>Shots left; none while it rests.</summary>
    int attackCount;

    float waitTimer, attackTimer;

    public AbilityManager AbilityManager { get; private set; } = AbilityManager.NoneData;
    public PlayerObject PlayerObject { get; private set; } = null!;

    /// <summary>Those in flight.</summary>
    public IReadOnlyList<CharacterWeapon> CharacterWeaponList => characterWeaponList;

    public PlayerSkillManager? SkillManager => AbilityManager.SkillManager as PlayerSkillManager;
    public Attribute Attribute => Data.Attribute;
    public int Level => Math.Min(Data.WeaponData.MaxLevel, Data.Level);

    /// <summary>Asking uses special attacks, as <see cref="AbilityManager"/> tells.</summary>
    [DebuggerBrowsable(DebuggerBrowsableState.Never)]
    public float Attack => PlayerObject.Attack * AbilityManager.GetAttackRate() * AbilityManager.GetMagikSkillAttributeRate(Attribute);

    /// <summary>Seconds of rest. Asking costs like <see cref="Attack"/>.</summary>
    [DebuggerBrowsable(DebuggerBrowsableState.Never)]
    public float CoolTime => Data.CoolTime * AbilityManager.GetWaitShorteningRate();

    /// <summary>How far it finds somebody. Asking costs like <see cref="Attack"/>.</summary>
    [DebuggerBrowsable(DebuggerBrowsableState.Never)]
    public float UniqueWeaponDistance => PlayerObject.Distance + AbilityManager.GetAttackDistance();

    BattleCharacterData Data => PlayerObject.CharacterData;

    public void Initialize(PlayerObject playerObject)
    {
        PlayerObject = playerObject;
        var skillManager = new PlayerSkillManager(playerObject);
        var specialAttackManager = new SpecialAttackManager();
        AbilityManager = new();
        // Must come before the next call, whose Attack argument is worked out here and now from
        // this AbilityManager.
        AbilityManager.Initialize(skillManager, MagicSkillTarget.CharacterWeapon, specialAttackManager);
        specialAttackManager.Initialize(Attack, new(() => playerObject.Center), playerObject, SpecialAttackInvokeType.UniqueWeapon, SearchOpponent);
        playerObject.MainSkillManager.AddSkillManager(skillManager);
        playerObject.TechnicalAttackManager.AddSpecialAttackManager(specialAttackManager);
        objectPool.GenerateRequest(poolKey, characterWeapon, PriorGenerateCharacterWeaponCount, Object, WeaponInitialize);
        BattleUtility.I.objectPoolList.Add(objectPool);
        LoadPicture(Data.WeaponData.ImageName);
    }

    /// <summary>One step of its shots, and then perhaps a new one.</summary>
    public void AttackUpdate()
    {
        AbilityManager.Update(PlayerObject.LocalDeltaTime);
        // Backwards, because a shot that ends in its step takes itself off the list through
        // UseEnd.
        for (int i = characterWeaponList.Count - 1; i >= 0; i--)
            characterWeaponList[i].ObjectFixedUpdate();
        // Shots in flight have moved already, so they go on even when no new ones may be fired.
        if (!Enabled)
            return;
        // Counted down before the checks below, so the rest also passes while the hero can't
        // attack.
        waitTimer -= PlayerObject.LocalDeltaTime;
        if (!PlayerObject.IsPossibleAttack() || PlayerObject.ConditionManager.IsFreeze() || !PlayerObject.IsPlayBattle)
            return;
        if (attackCount > 0)
            AttackOn();
        else
            LookOut();
    }

    /// <summary>
    /// With attackTimer at 0, the next burst begins without a delay of its own.
    /// </summary>
    public void SetWait() => (attackCount, attackTimer, waitTimer) = (0, 0, CoolTime);

    public void UseEnd(CharacterWeapon characterWeapon)
    {
        objectPool.ReturnObject(poolKey, characterWeapon);
        characterWeaponList.Remove(characterWeapon);
    }

    public void AllAttackObjectUseEnd()
    {
        // Each UseEnd removes the shot from the list, so the last one is taken until none is left.
        while (characterWeaponList.Count > 0)
            UseEnd(characterWeaponList[^1]);
    }

    public void SetGrayScale(float grayScale)
    {
        foreach (var shot in characterWeaponList)
            shot.SetGrayScale(grayScale);
    }

    /// <summary>Names what its hits may release.</summary>
    public void AttackObjectGenerateRequest(List<BattleUnitType> attackObjectList)
    {
        if (SkillManager is { } skills)
            Weapon.RequestAttackObjects(skills, attackObjectList, shotCount: 1);
    }

    public void EffectGenerateRequest(List<EffectType> effectList)
    {
        if (SkillManager is not { } skills)
            return;
        // Requests effects once for each shot of a volley: 2 more ways, a chain of 1 and a multi
        // of 2 make 2 + 2 * 3 = 8. Without such skills it is 1.
        for (int i = (int)skills.GetTotalFirstValue(SkillType.WayUp) + (skills.GetChainCount() + 1) * (skills.GetMultiCount() + 1); i > 0; i--)
        {
            Weapon.RequestHitEffects(skills, effectList, Attribute);
            Weapon.RequestTimeEffects(skills, effectList);
        }
    }

    /// <summary>It flies its way in this time, and near ones as fast as if they were farther away.</summary>
    internal static Vector2 GetVelocity(Vector2 way, AbilityManager abilityManager, float moveTime) =>
        Volley.AtLeast(way, MinimumDistance) * (abilityManager.GetAttackSpeedRate() / moveTime);

    protected override void OnDestroyed()
    {
        // NoneData is shared with whatever has no manager of its own, so it must not be cleared
        // here.
        if (AbilityManager != AbilityManager.NoneData)
            AbilityManager.Clear();
    }

    void LookOut()
    {
        if (waitTimer > 0)
        {
            // Asked in each step of the rest, and a yes ends it early.
            if (!AbilityManager.IsWaitReset())
                return;
            // If nobody is in reach, the search goes on in the next steps without asking again.
            waitTimer = 0;
        }
        // At least 1, because 0 would mean resting and no shot would follow. The first volley is
        // fired in the next step.
        if (FindTarget())
            attackCount = Math.Max(1, Data.AttackCount);
    }

    void AttackOn()
    {
        attackTimer -= PlayerObject.LocalDeltaTime;
        if (attackTimer > 0)
            return;
        // A living target is kept even if it has moved out of reach; only a dead one is replaced.
        if (targetUnit!.IsAlive || FindTarget())
        {
            Shoot(targetUnit);
            // An AttackCount of 3 fires at about 0, 0.2 and 0.4 seconds, and the rest begins right
            // after the third volley.
            attackTimer = AttackInterval;
            attackCount--;
        }
        else
        {
            // With nobody left, the remaining shots are given up and the rest begins below.
            attackCount = 0;
        }
        if (attackCount == 0)
            SetWait();
    }

    bool FindTarget()
    {
        targetUnit = PlayerObject.SearchUnit(PlayerObject.Center, UniqueWeaponDistance, AttackerType.Enemy, []);
        return targetUnit != null;
    }

    void Shoot(ISoldierUnit target)
    {
        PlayerObject.FaceTarget(target);
        PlayerObject.SkeletonAnimation.Player.PlayOver("Throw");
        // Asked once for the whole volley, so all its shots go by the same counts.
        int wayCount = AbilityManager.GetWayCount(), chainCount = AbilityManager.GetChainCount(), multiCount = AbilityManager.GetMultiCount();
        var center = PlayerObject.Center;
        var velocity = GetVelocity(target.Center - center, AbilityManager, Data.MoveTime);
        // Both loops include 0, so a chain of 1 and a multi of 2 give 2 * 3 = 6 shots.
        for (int chain = 0; chain <= chainCount; chain++)
            for (int multi = 0; multi <= multiCount; multi++)
            {
                var start = center + Volley.GetMultiOffset(velocity, multi, MultiDistance);
                // The first shot is fired even if the hero's centre is in the ground; the others
                // are left out where they would start inside it.
                if (chain + multi == 0 || !WeaponBase.IsInGround(start, Data.IsWallIgnore))
                    FiringCharacterWeapon(start, velocity, chain * ChainInterval);
            }
        // These come on top of the shots above, start at the centre without delay and keep the
        // same speed.
        for (int count = 1; count <= wayCount; count++)
            FiringCharacterWeapon(center, Volley.GetFiringVector(velocity, velocity.Length(), count, wayCount), 0);
    }

    void FiringCharacterWeapon(Vector2 position, Vector2 velocity, float waitTime)
    {
        var shot = objectPool.GetObject<CharacterWeapon>(poolKey, characterWeapon, Object, WeaponInitialize)!;
        characterWeaponList.Add(shot);
        // Comes after GetObject, as it needs what WeaponInitialize has stored in the shot.
        shot.SetStatus(position, velocity, waitTime);
    }

    void WeaponInitialize(BaseReuseObject made) => ((CharacterWeapon)made).Initialize(
        PlayerObject, Data.WeaponData, Data.Level, AbilityManager, weaponSprite, PlayerObject.SearchUnit, UseEnd);

    void LoadPicture(string name) => BattleUtility.I.LoadWeapon(name, () =>
    {
        weaponSprite = BattleUtility.I.GetAssetBundleSprite(name);
        // Shots already in flight get the picture here; those initialized later get it from
        // weaponSprite.
        foreach (var shot in characterWeaponList)
            shot.SetSprite(weaponSprite);
    });

    /// <summary>
    /// Special attacks search from their own position, with the reach scaled by rangeRate: 0.5
    /// halves it.
    /// </summary>
    ISoldierUnit? SearchOpponent(Vector2 position, AttackerType targetType, float rangeRate, ReadOnlySpan<ISoldierUnit?> ignoreList) =>
        PlayerObject.SearchUnit(position, UniqueWeaponDistance * rangeRate, targetType, ignoreList);
}
