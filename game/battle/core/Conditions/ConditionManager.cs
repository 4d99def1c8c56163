namespace Tessaron.Battle;

using System.Numerics;
using Tessaron.Define.Battle;
using Tessaron.Engine;

/// <summary>The conditions of one unit, and how they show.</summary>
// To come: setting, ticking, immunity, tint and effects.
public abstract class ConditionManager
{
    readonly Dictionary<ConditionType, ConditionData> conditionDataList = [];

    public IReadOnlyDictionary<ConditionType, ConditionData> ConditionDataList => conditionDataList;

    /// <summary>How many effects are shown in 0.3 s.</summary>
    protected abstract int EffectCount { get; }

    /// <summary>Where the next effect is seen, from the unit's position.</summary>
    protected abstract Vector2 GetEffectPoint();

    public void Initialize(Action<ConditionType>? conditionEndCallback) { }

    /// <summary>Whom the conditions tint; to be called when the figure is there.</summary>
    public void SetSkeletonData(params IReadOnlyList<EnlargementSkeletonAnimation> skeletons) { }

    /// <summary>False when it is refused.</summary>
    public bool Set(ConditionData condition, SceneObject transform, Action<ConditionType>? endCallback) => false;

    /// <summary>The same; each time makes the unit harder to get again.</summary>
    public bool Upgrade(ConditionData condition, SceneObject transform, Action<ConditionType>? endCallback) => false;

    public bool SetIgnoreImmunity(ConditionData condition, SceneObject transform, Action<ConditionType>? endCallback) => false;

    public void Update(float deltaTime) { }

    /// <summary>What poison takes in this step; mostly 0.</summary>
    public int GetPoisonDamage(int maxHitPoint) => 0;

    public bool IsElectricShock() => false;

    public bool IsFreeze() => false;

    /// <summary>The factor of the unit's attack.</summary>
    public float GetBleedingRate() => 1;

    /// <summary>Ends all without telling anybody.</summary>
    public void Clear() { }

    public void Destroy() => Clear();
}
