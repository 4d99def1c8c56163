namespace Tessaron.Battle;

using Tessaron.Define.Battle;

/// <summary>One status condition: on a hit that brings it, or on the unit that has it.</summary>
public sealed class ConditionData
{
    public const float PoisonSpan = 1;
    public const float ImmunityRecoverySpan = 10;
    public const int ImmunityMaxLevel = 5;

    float immunityRecoveryTimer;
    Action<ConditionType>? onNextEnd;

    /// <summary>Raised when its time has run out.</summary>
    public event Action<ConditionType>? ConditionEndCallback;

    public ConditionData() { }

    /// <param name="common">Its strength: the share of the hit points that poison takes, or by which a bleeding unit attacks less.</param>
    public ConditionData(ConditionType conditionType, float abnormalEffectTime, float common, Action<ConditionType>? conditionEndCallback = null)
    {
        (ConditionType, Common) = (conditionType, common);
        AbnormalTime = AbnormalEffectTime = abnormalEffectTime;
        ConditionEndCallback = conditionEndCallback;
    }

    public ConditionType ConditionType { get; }
    public float Common { get; private set; }

    /// <summary>How long it lasts in all.</summary>
    public float AbnormalEffectTime { get; private set; }

    /// <summary>How long it still lasts.</summary>
    public float AbnormalTime { get; private set; }

    public float LastAbnormalTime { get; private set; }

    /// <summary>How long it has lasted, slow motion left out.</summary>
    public float UnscaleAbnormalTime { get; private set; }

    public float ShareLeft => AbnormalTime / AbnormalEffectTime;

    public bool IsAbnormal => AbnormalTime > 0;

    /// <summary>Each level halves how long it lasts next time; at the highest it doesn't come at all.</summary>
    public int ImmunityLevel { get; private set; }

    /// <summary>Poison takes something now.</summary>
    public bool IsStateChange { get; set; }

    /// <summary>How much of its colour covers the unit.</summary>
    public float ColorAmount
    {
        get
        {
            if (ConditionType == ConditionType.Freeze)
                return ShareLeft;
            float inSecond = AbnormalTime % 1;
            return 2 * (inSecond > 0.5f ? 1 - inSecond : inSecond);
        }
    }

    /// <summary>False when the unit is immune or the condition lasts longer already.</summary>
    public bool Set(float duration, float common)
    {
        float shortened = duration / (1 << ImmunityLevel);
        return ImmunityLevel < ImmunityMaxLevel && SetIgnoreImmunity(shortened, common);
    }

    /// <summary>Sets it; the next time it lasts half as long. False when the unit is immune or the condition lasts longer already.</summary>
    public bool Upgrade(float duration, float common)
    {
        if (!Set(duration, common))
            return false;
        ImmunityLevel++;
        return true;
    }

    public bool SetIgnoreImmunity(float duration, float common)
    {
        if (duration < AbnormalTime)
            return false;
        (AbnormalTime, AbnormalEffectTime, Common) = (duration, duration, common);
        return true;
    }

    /// <summary>Takes up what a saved battle knew.</summary>
    public void Set(Data.ConditionData saved)
    {
        (AbnormalTime, AbnormalEffectTime, Common) = (saved.AbnormalTimer, saved.AbnormalEffectTime, saved.Common);
        ImmunityLevel = Math.Clamp(saved.ImmunityLevel, 0, ImmunityMaxLevel);
        immunityRecoveryTimer = ImmunityRecoverySpan;
    }

    /// <summary>Calls back once, when this ends by itself.</summary>
    public void CallOnEnd(Action<ConditionType>? callback) => onNextEnd += callback;

    public void Update(float deltaTime)
    {
        if (IsAbnormal)
            PassTime(deltaTime);
        else if (ImmunityLevel > 0 && (immunityRecoveryTimer -= deltaTime) <= 0)
            ImmunityLevelDown();
    }

    public void ImmunityLevelDown()
    {
        ImmunityLevel = ImmunityLevel == ImmunityMaxLevel ? ImmunityMaxLevel - 2 : Math.Max(ImmunityLevel - 1, 0);
        immunityRecoveryTimer = ImmunityRecoverySpan;
    }

    /// <summary>Ends it without telling anybody.</summary>
    public void Clear() => (AbnormalTime, onNextEnd) = (0, null);

    void PassTime(float deltaTime)
    {
        LastAbnormalTime = AbnormalTime;
        AbnormalTime -= deltaTime;
        UnscaleAbnormalTime += BattleUtility.I.Time.UnscaledDeltaTime;
        if (ConditionType == ConditionType.Poison && LastAbnormalTime != AbnormalEffectTime && FullSeconds(LastAbnormalTime) != FullSeconds(AbnormalTime))
            IsStateChange = true;
        if (AbnormalTime <= 0)
            End();
    }

    void End()
    {
        (AbnormalTime, UnscaleAbnormalTime, immunityRecoveryTimer) = (0, 0, ImmunityRecoverySpan);
        var callback = ConditionEndCallback + onNextEnd;
        onNextEnd = null;
        callback?.Invoke(ConditionType);
    }

    /// <summary>The end counts as a further one.</summary>
    static int FullSeconds(float time) => time > 0 ? (int)(time / PoisonSpan) : -1;
}
