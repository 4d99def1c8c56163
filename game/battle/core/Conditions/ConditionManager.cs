namespace Tessaron.Battle;

using System.Numerics;
using Tessaron.Battle.Effect;
using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Define.Battle;
using Tessaron.Engine;

/// <summary>The conditions of one unit, and how they show.</summary>
public abstract class ConditionManager
{
    const float MaxColorAmount = 0.7f;

    /// <summary>Seconds in which the effects are shown once each.</summary>
    const float EffectCycle = 0.3f;

    const float FrontScale = 0.6f;

    public static readonly Color PoisonColor = ColorDefine.HSVToRGB(290, 100, 100, 100);
    public static readonly Color ElectricShockColor = ColorDefine.HSVToRGB(55, 100, 100, 100);
    public static readonly Color FreezeColor = ColorDefine.HSVToRGB(195, 100, 100, 100);
    public static readonly Color BleedingColor = ColorDefine.HSVToRGB(160, 100, 65, 100);

    readonly OrderedDictionary<ConditionType, ConditionData> conditionDataList = new((int)ConditionType.None);
    readonly List<EffectController> effectControllerList = [];
    IReadOnlyList<EnlargementSkeletonAnimation> skeletonAnimationList = [];
    bool isInitialize;

    public IReadOnlyDictionary<ConditionType, ConditionData> ConditionDataList => conditionDataList;

    /// <summary>
    /// Heroes hide what lies on the usual layer of effects. On this one poison and bruises are seen, small enough to leave them their
    /// face. Whoever can't move has a sign of his own before him, and that is enough.
    /// </summary>
    public string? FrontLayer { get; set; }

    /// <summary>How many effects are shown in 0.3 s.</summary>
    protected abstract int EffectCount { get; }

    /// <summary>Where the next effect is seen, in the figure's own measure.</summary>
    protected abstract Vector2 GetEffectPoint();

    public void Initialize(Action<ConditionType>? conditionEndCallback)
    {
        for (var type = ConditionType.Poison; type < ConditionType.None; type++)
            conditionDataList[type] = new(type, 0, 0, conditionEndCallback);
    }

    /// <summary>Whom the conditions tint; to be called when the figure is there.</summary>
    public void SetSkeletonData(params IReadOnlyList<EnlargementSkeletonAnimation> skeletons)
    {
        if (!isInitialize)
            (skeletonAnimationList, isInitialize) = (skeletons, true);
    }

    /// <summary>False when it is refused.</summary>
    public bool Set(ConditionData condition, SceneObject transform, Action<ConditionType>? endCallback) =>
        Find(condition.ConditionType) is { IsAbnormal: false } own && own.Set(condition.AbnormalTime, condition.Common) && Begin(own, transform, endCallback);

    /// <summary>Gives the unit a condition, and makes it harder to get again with each time. False when it is refused.</summary>
    public bool Upgrade(ConditionData condition, SceneObject transform, Action<ConditionType>? endCallback) =>
        Find(condition.ConditionType) is { IsAbnormal: false } own && own.Upgrade(condition.AbnormalTime, condition.Common) && Begin(own, transform, endCallback);

    /// <summary>Also prolongs a condition that is there already.</summary>
    public bool SetIgnoreImmunity(ConditionData condition, SceneObject transform, Action<ConditionType>? endCallback) =>
        Find(condition.ConditionType) is { } own && own.SetIgnoreImmunity(condition.AbnormalTime, condition.Common) && Begin(own, transform, endCallback);

    public void SetSuspendData(SuspendBattleData suspendBattleData)
    {
        foreach (var saved in suspendBattleData.ConditionDataList)
            if (conditionDataList.TryGetValue(saved.ConditionType, out var own))
                own.Set(saved);
    }

    /// <summary>One step by the unit's own clock, which a freeze doesn't stop.</summary>
    public void Update(float deltaTime)
    {
        if (!isInitialize)
            return;
        for (int i = 0; i < conditionDataList.Count; i++)
            conditionDataList.GetAt(i).Value.Update(deltaTime);
        ConditionData? longest = null;
        for (int i = 0; i < conditionDataList.Count; i++)
        {
            var condition = conditionDataList.GetAt(i).Value;
            if (!condition.IsAbnormal)
                continue;
            if (longest == null || condition.AbnormalTime > longest.AbnormalTime)
                longest = condition;
            if (IsEffectDue(condition.UnscaleAbnormalTime))
                SetEffect(EffectType.PoisonCondition + (int)condition.ConditionType);
        }
        Tint(longest?.ConditionType ?? ConditionType.None, (longest?.ColorAmount ?? 0) * MaxColorAmount);
    }

    /// <summary>What poison takes in this step; mostly 0.</summary>
    public int GetPoisonDamage(int maxHitPoint)
    {
        if (Find(ConditionType.Poison) is not { IsStateChange: true } poison)
            return 0;
        poison.IsStateChange = false;
        return Math.Max((int)(poison.Common * maxHitPoint), 1);
    }

    public bool IsElectricShock() => Find(ConditionType.ElectricShock) is { IsAbnormal: true };

    public bool IsFreeze() => Find(ConditionType.Freeze) is { IsAbnormal: true };

    /// <summary>The factor of the unit's attack.</summary>
    public float GetBleedingRate() => Find(ConditionType.Bleeding) is { IsAbnormal: true } bleeding ? 1 - Math.Min(bleeding.Common, 1) : 1;

    /// <summary>Ends all without telling anybody.</summary>
    public void Clear()
    {
        for (int i = 0; i < conditionDataList.Count; i++)
            conditionDataList.GetAt(i).Value.Clear();
        for (int i = 0; i < skeletonAnimationList.Count; i++)
            skeletonAnimationList[i].ColorAmount = 0;
        foreach (var effect in effectControllerList)
        {
            effect.ClearEndCallBack();
            effect.IsUse = false;
        }
        effectControllerList.Clear();
    }

    public void Destroy()
    {
        Clear();
        isInitialize = false;
    }

    public static Color GetConditionColor(ConditionType conditionType) => conditionType switch
    {
        ConditionType.Poison => PoisonColor,
        ConditionType.ElectricShock => ElectricShockColor,
        ConditionType.Freeze => FreezeColor,
        ConditionType.Bleeding => BleedingColor,
        _ => Color.White,
    };

    ConditionData? Find(ConditionType type) => conditionDataList.GetValueOrDefault(type);

    static bool Begin(ConditionData condition, SceneObject transform, Action<ConditionType>? endCallback)
    {
        condition.CallOnEnd(endCallback);
        BattleUtility.I.Sound.PlaySe3D(SeDefine.AbnormalStatus, transform);
        return true;
    }

    bool IsEffectDue(float activeTime)
    {
        float span = EffectCycle / EffectCount;
        return (int)((activeTime - BattleUtility.I.Time.UnscaledDeltaTime) / span) != (int)(activeTime / span);
    }

    void SetEffect(EffectType effectType)
    {
        var figure = skeletonAnimationList[0];
        var point = GetEffectPoint() * figure.Object.Place.Scale;
        var effect = BattleUtility.I.Effect.GetEffect(effectType, new Reference<Vector2>(() => figure.Object.Place.SeenPosition + point));
        effect.IsUse = true;
        if (FrontLayer is { } layer && effectType is EffectType.PoisonCondition or EffectType.BleedingCondition)
        {
            effect.SetSortingLayer(layer);
            effect.Scale = new(FrontScale);
        }
        effect.EndCallBack += () => effectControllerList.Remove(effect);
        effectControllerList.Add(effect);
    }

    void Tint(ConditionType conditionType, float amount)
    {
        for (int i = 0; i < skeletonAnimationList.Count; i++)
            (skeletonAnimationList[i].CoverColor, skeletonAnimationList[i].ColorAmount) = (GetConditionColor(conditionType), amount);
    }
}
