namespace Tessaron.Battle;

using Tessaron.Define.Battle;

/// <summary>One status condition: on a hit that brings it, or on the unit that has it.</summary>
// To come: its time, ticks and immunity.
public sealed class ConditionData
{
    public const float PoisonSpan = 1;
    public const float ImmunityRecoverySpan = 10;
    public const int ImmunityMaxLevel = 5;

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

    public bool IsAbnormal => AbnormalTime > 0;

    /// <summary>Each level halves how long it lasts next time; at the highest it doesn't come at all.</summary>
    public int ImmunityLevel { get; private set; }
}
