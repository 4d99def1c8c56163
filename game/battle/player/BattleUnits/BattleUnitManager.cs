namespace Tessaron.Battle.BattleUnit;

using Tessaron.Battle.Enemy;
using Tessaron.Battle.Player;
using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Define.Battle;
using Tessaron.Engine;

/// <summary>Everything that flies, burns or lies about for a while, from its pools and back.</summary>
// To come: handing out, stepping, searching and slowing.
public class BattleUnitManager : Component
{
    public ObjectPool objectPool;

    /// <summary>Where everything of this kind stands.</summary>
    public SceneObject battleObjectRoot;

    protected readonly List<BaseBattleUnit> battleUnitList = [];

    public IReadOnlyList<BaseBattleUnit> BattleUnitList => battleUnitList;
    public SceneObject BattleUnitRoot => battleObjectRoot;

    [Derived] public BattleUnitSearch SearchUnitLocalMethod { get; set; } = static (_, _, _, _) => null;

    /// <summary>The pace of what enemies release.</summary>
    public Reference<float> EnemyAttackSpeedRate { get; } = new(static () => 1);

    /// <summary>The colour of enemy shots on this floor.</summary>
    public Color EnemyShotColor { get; set; } = new(1, 45 / 255f, 26 / 255f);

    public virtual void Initialize(PlayerObject player, EnemyManager enemyManager) { }

    public virtual void ObjectFixedUpdate() { }

    protected virtual void ObjectSetting(BaseBattleUnit battleUnit) => battleUnit.Initialize();

    /// <summary>One of this class, ready for its status. Null only when nobody has made a template for it.</summary>
    /// <param name="battleUnitType">Tells death bombs apart; otherwise None will do.</param>
    public T? GetBattleUnit<T>(ISoldierUnit soldierUnit, AttackerType targetAttacker, BattleUnitType battleUnitType = BattleUnitType.None) where T : BaseBattleUnit => null;

    public void InitialGenerateRequest(IReadOnlyList<TechnicalAttackType> technicalAttackTypeList, IReadOnlyList<WeaponData> weaponDataList) { }

    public void GenerateBattleUnitRequest(BattleUnitType battleUnitType, int count) { }

    /// <summary>Sees to it that there are as many of each kind as the list names.</summary>
    public void GenerateBattleUnitRequest(IReadOnlyList<BattleUnitType> battleUnitTypeList) { }

    public int GetUseCount(BattleUnitType battleUnitType) => 0;

    /// <summary>The decoy that this unit has placed, if there is one.</summary>
    public ScarecrowObject? GetSoldierScarecrowObject(ISoldierUnit soldierUnit) => null;

    public void AddTimeScale(object baseObject, TimeScaleData timeScaleData, Predicate<BaseBattleUnit> terms) { }

    public void RemoveTimeScale(object baseObject) { }

    public void AllLifeStealReflectOnPlayer(PlayerObject player) { }

    public void AllBattleUnitUseEnd() { }

    /// <param name="isEffect">Whether they end with a flash.</param>
    public void BattleUnitUseEnd(bool isEffect, params ReadOnlySpan<BattleUnitType> battleUnitTypeList) { }

    /// <summary>Wipes out all that meet the terms, as far as they don't withstand it.</summary>
    public void DestroyTermsObject(Predicate<BaseAttackObject> terms, CanceloutLevel canceloutLevel) { }

    public void UseEnd(BaseBattleUnit battleUnit) { }

    protected override void OnDestroyed() => SearchUnitLocalMethod = null!;
}
