namespace Tessaron.Battle.BattleUnit;

using System.Numerics;
using Tessaron.Battle.Enemy;
using Tessaron.Battle.Player;
using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Define.Battle;
using Tessaron.Engine;

/// <summary>Everything that flies, burns or lies about for a while, from its pools and back.</summary>
public class BattleUnitManager : Component
{
    public const int GenerateUpperLimit = 400;

    public ObjectPool objectPool;

    /// <summary>Where everything of this kind stands.</summary>
    public SceneObject battleObjectRoot;

    /// <summary>From which they are copied, one for each kind.</summary>
    public List<BaseBattleUnit> templateList = [];

    protected readonly List<BaseBattleUnit> battleUnitList = [];

    /// <summary>What slows units that are taken later.</summary>
    protected readonly BattleObjectTimeScaleManager<BaseBattleUnit> battleObjectManager = new();

    /// <summary>Boons bring them in the middle of a fight, so they are read before.</summary>
    List<Task<FigureData>> bombFigures = [];

    int sortingOrder;

    /// <summary>In the order in which they were taken.</summary>
    public IReadOnlyList<BaseBattleUnit> BattleUnitList => battleUnitList;

    public SceneObject BattleUnitRoot => battleObjectRoot;

    [Derived] public BattleUnitSearch SearchUnitLocalMethod { get; set; } = static (_, _, _, _) => null;

    /// <summary>The pace of what enemies release.</summary>
    public Reference<float> EnemyAttackSpeedRate { get; } = new(static () => 1);

    /// <summary>The colour of enemy shots on this floor.</summary>
    public Color EnemyShotColor { get; set; } = new(1, 45 / 255f, 26 / 255f);

    public virtual void Initialize(PlayerObject player, EnemyManager enemyManager)
    {
        SearchUnitLocalMethod = (position, range, targetType, ignoreUnit) =>
        {
            ISoldierUnit? enemy = BattleDefine.IsAttacker(targetType, AttackerType.Enemy) ? enemyManager.GetNearEnemyInRange(position, range, ignoreUnit) : null;
            return BattleDefine.IsAttacker(targetType, AttackerType.Player) ? Nearer(enemy, player, position, range, ignoreUnit) : enemy;
        };
        EnemyAttackSpeedRate.SetReference(() => player.AbilityManager.GetEnemyAttackSlow());
    }

    /// <summary>Whether what somebody has released may harm another one. Matches have sides.</summary>
    public virtual bool AreOpponents(BaseBattleUnit battleUnit, object other) => true;

    /// <summary>What an enemy shoots looks like a danger.</summary>
    protected virtual Color ShotColorOf(BaseBattleUnit unit) => EnemyShotColor;

    /// <summary>Somebody has thrown a bullet back.</summary>
    public virtual void OnReflected(BaseEnemyShotObject bullet) { }

    public virtual void ObjectFixedUpdate()
    {
        // Units may end others, or all of them.
        for (int i = battleUnitList.Count - 1; i >= 0; i = Math.Min(i, battleUnitList.Count) - 1)
        {
            var unit = battleUnitList[i];
            if (unit.IsRunning && !unit.IsDestroy)
                unit.ObjectFixedUpdate();
            if (unit.IsDestroy)
                UseEnd(unit);
        }
    }

    protected override void OnCreated() => bombFigures =
        [.. templateList.OfType<DeathBomb>().Select(bomb => bomb.Object.GetBelow<Figure>()!).Select(figure => FigureKit.Load(figure.Picture, figure.LargestSize))];

    protected virtual void ObjectSetting(BaseBattleUnit battleUnit)
    {
        battleUnit.Initialize();
        battleUnit.SearchUnitLocalMethod = SearchUnitLocalMethod;
        if (battleUnit is BaseEnemyAttackObject enemyAttackObject)
            enemyAttackObject.EnemyAttackSpeedRate = EnemyAttackSpeedRate;
        AddTimeScales(battleUnit);
    }

    /// <summary>One of this class, ready for its status. Null only when nobody has made a template for it.</summary>
    /// <param name="battleUnitType">Tells death bombs apart; otherwise None will do.</param>
    public T? GetBattleUnit<T>(ISoldierUnit soldierUnit, AttackerType targetAttacker, BattleUnitType battleUnitType = BattleUnitType.None) where T : BaseBattleUnit
    {
        if (FindTemplate<T>(battleUnitType) is not { } template)
            return null;
        var unit = objectPool.GetObject<T>(template.BattleUnitType, template, battleObjectRoot)!;
        battleUnitList.Add(unit);
        unit.SetSortingOrder(sortingOrder++);
        unit.SetSoldierUnit(soldierUnit, targetAttacker);
        ObjectSetting(unit);
        (unit as BaseEnemyAttackObject)?.SetColor(ShotColorOf(unit));
        return unit;
    }

    /// <summary>Fills the pools with what these moves, these weapons and the enemies may release.</summary>
    public void InitialGenerateRequest(IReadOnlyList<TechnicalAttackType> technicalAttackTypeList, IReadOnlyList<WeaponData> weaponDataList)
    {
        var wanted = technicalAttackTypeList.Select(GetBattleUnitType)
            .Concat(weaponDataList.Select(weapon => GetBattleUnitType(weapon.WeaponType, (MagicType)weapon.MagicPattern)))
            .Concat(Enum.GetValues<BattleUnitType>().Where(type => type >= BattleUnitType.EnemyShot));
        foreach (var type in wanted.Distinct())
            GenerateBattleUnitRequest(type, FindTemplate(type)?.priorGenerateCount ?? 0);
    }

    /// <summary>Sees to it that there are so many of this kind.</summary>
    public void GenerateBattleUnitRequest(BattleUnitType battleUnitType, int count)
    {
        int missing = Math.Min(count, GenerateUpperLimit) - objectPool.GetCount(battleUnitType);
        if (missing < 1 || FindTemplate(battleUnitType) is not { } template)
            return;
        objectPool.GenerateRequest(battleUnitType, template, missing, battleObjectRoot);
        objectPool.GenerateStart(isGameStart: false, BattleUtility.I);
    }

    /// <summary>Sees to it that there are as many of each kind as the list names.</summary>
    public void GenerateBattleUnitRequest(IReadOnlyList<BattleUnitType> battleUnitTypeList)
    {
        foreach (var (type, count) in battleUnitTypeList.CountBy(type => type))
            GenerateBattleUnitRequest(type, count);
    }

    public int GetUseCount(BattleUnitType battleUnitType) => objectPool.GetUseCount(battleUnitType);

    /// <summary>The decoy that this unit has placed, if there is one.</summary>
    public ScarecrowObject? GetSoldierScarecrowObject(ISoldierUnit soldierUnit)
    {
        for (int i = 0; i < battleUnitList.Count; i++)
            if (battleUnitList[i] is ScarecrowObject scarecrow && scarecrow.SoldierUnit == soldierUnit)
                return scarecrow;
        return null;
    }

    public void AddTimeScale(object baseObject, TimeScaleData timeScaleData, Predicate<BaseBattleUnit> terms) =>
        battleObjectManager.AddTimeScale(baseObject, timeScaleData, terms, battleUnitList);

    public void RemoveTimeScale(object baseObject) => battleObjectManager.RemoveTimeScale(baseObject, battleUnitList);

    /// <summary>No heart is lost at a change of floors.</summary>
    public void AllLifeStealReflectOnPlayer(PlayerObject player)
    {
        for (int i = 0; i < battleUnitList.Count; i++)
            (battleUnitList[i] as LifeStealHeart)?.ReflectOnPlayer(player);
    }

    public void AllBattleUnitUseEnd()
    {
        sortingOrder = 0;
        for (int i = 0; i < battleUnitList.Count; i++)
            battleUnitList[i].Destroy();
    }

    /// <param name="isEffect">Whether they end with a flash.</param>
    public void BattleUnitUseEnd(bool isEffect, params ReadOnlySpan<BattleUnitType> battleUnitTypeList)
    {
        for (int i = 0; i < battleUnitList.Count; i++)
        {
            var unit = battleUnitList[i];
            if (!battleUnitTypeList.Contains(unit.BattleUnitType))
                continue;
            if (isEffect)
                BattleUtility.I.Effect.GetEffect(EffectType.Hit, unit.Position);
            unit.Destroy();
        }
    }

    /// <summary>Wipes out all that meet the terms, as far as they don't withstand it.</summary>
    public void DestroyTermsObject(Predicate<BaseAttackObject> terms, CanceloutLevel canceloutLevel)
    {
        for (int i = 0; i < battleUnitList.Count; i++)
            if (battleUnitList[i] is BaseAttackObject attackObject && terms(attackObject))
                attackObject.Cancelout(canceloutLevel);
    }

    public void UseEnd(BaseBattleUnit battleUnit)
    {
        battleUnitList.Remove(battleUnit);
        objectPool.ReturnObject(battleUnit.BattleUnitType, battleUnit);
    }

    /// <summary>Units that are taken later slow down with the others.</summary>
    protected void AddTimeScales(BaseBattleUnit battleUnit) => battleObjectManager.AddKnownTimeScales(battleUnit);

    protected override void OnDestroyed() => SearchUnitLocalMethod = null!;

    /// <summary>The player, if it is nearer than the one found before. Who looks for it finds its decoy first, and takes that for the player.</summary>
    protected ISoldierUnit? Nearer(ISoldierUnit? found, PlayerObject player, Vector2 position, float range, ISoldierUnit? ignoreUnit)
    {
        if (player == ignoreUnit)
            return found;
        float nearest = found == null ? range * range : Vector2.DistanceSquared(CenterOf(found), position);
        return Vector2.DistanceSquared(CenterOf(player), position) < nearest ? player : found;

        Vector2 CenterOf(ISoldierUnit unit) => GetSoldierScarecrowObject(unit)?.Center ?? unit.Center;
    }

    BaseBattleUnit? FindTemplate(BattleUnitType battleUnitType) => templateList.Find(template => template.BattleUnitType == battleUnitType);

    /// <summary>The one of this type, or else the first of this class.</summary>
    T? FindTemplate<T>(BattleUnitType battleUnitType) where T : BaseBattleUnit
    {
        T? first = null;
        for (int i = 0; i < templateList.Count; i++)
        {
            if (templateList[i] is not T template)
                continue;
            if (template.BattleUnitType == battleUnitType)
                return template;
            first ??= template;
        }
        return first;
    }

    /// <summary>What such a weapon releases when it attacks; none if it strikes by itself.</summary>
    public static BattleUnitType GetBattleUnitType(WeaponType weaponType, MagicType magicType) => weaponType switch
    {
        WeaponType.Bomb => BattleUnitType.BombExplosion,
        WeaponType.Cane => BattleUnitType.MagicBullet,
        WeaponType.Bow => BattleUnitType.Arrow,
        WeaponType.Magic => magicType switch
        {
            MagicType.Meteor => BattleUnitType.Meteor,
            MagicType.Thunder => BattleUnitType.Thunder,
            MagicType.Freeze => BattleUnitType.Freeze,
            MagicType.DoubleBall => BattleUnitType.DoubleBall,
            _ => BattleUnitType.None,
        },
        _ => BattleUnitType.None,
    };

    static BattleUnitType GetBattleUnitType(TechnicalAttackType technicalAttackType) => technicalAttackType switch
    {
        TechnicalAttackType.Meteor => BattleUnitType.Meteor,
        TechnicalAttackType.Thunder => BattleUnitType.Thunder,
        TechnicalAttackType.Freeze => BattleUnitType.Freeze,
        TechnicalAttackType.DoubleBall => BattleUnitType.DoubleBall,
        TechnicalAttackType.Caltrop => BattleUnitType.Caltrop,
        TechnicalAttackType.KunaiBoisterousDance => BattleUnitType.Kunai,
        TechnicalAttackType.SniperShot => BattleUnitType.SniperShot,
        TechnicalAttackType.SlashingAttack => BattleUnitType.Slashing,
        TechnicalAttackType.Fireworks => BattleUnitType.Fireworks,
        TechnicalAttackType.MissileBoisterousDance => BattleUnitType.MissileObject,
        TechnicalAttackType.GasZone => BattleUnitType.GasObject,
        TechnicalAttackType.WaveMotion => BattleUnitType.WaveMotion,
        TechnicalAttackType.RollingMegalith => BattleUnitType.MegalithObject,
        TechnicalAttackType.TimeBomb => BattleUnitType.TimeBombObject,
        TechnicalAttackType.Barrage => BattleUnitType.ShotObject,
        TechnicalAttackType.SummonDragonGod => BattleUnitType.DragonGod,
        TechnicalAttackType.WaterGod => BattleUnitType.WaterGod,
        TechnicalAttackType.RotarySaw => BattleUnitType.SawObject,
        TechnicalAttackType.RadiationOgreFire => BattleUnitType.OgreFire,
        TechnicalAttackType.IceNeedle => BattleUnitType.IceNeedleObject,
        TechnicalAttackType.Healing => BattleUnitType.LifeStealHeart,
        TechnicalAttackType.SummonScarecrow => BattleUnitType.ScarecrowObject,
        TechnicalAttackType.DeathBomber => BattleUnitType.NormalDeathBomb,
        TechnicalAttackType.PoisonDeathBomber => BattleUnitType.PoisonDeathBomb,
        TechnicalAttackType.ElectricDeathShockBomber => BattleUnitType.ElectricDeathBomb,
        TechnicalAttackType.FreezeDeathBomber => BattleUnitType.FreezeDeathBomb,
        TechnicalAttackType.BleedingDeathBomber => BattleUnitType.BleedingDeathBomb,
        _ => BattleUnitType.None,
    };
}
