namespace Tessaron.Data;

using Tessaron.Define.Battle;
using Tessaron.Engine;

/// <summary>A status condition in a saved battle.</summary>
public sealed class ConditionData
{
    /// <summary>The seconds that it was given.</summary>
    [JsonKey("aet")] public float AbnormalEffectTime;

    /// <summary>The seconds that are left.</summary>
    [JsonKey("at")] public float AbnormalTimer;

    [JsonKey("level")] public int ImmunityLevel;
    [JsonKey("type"), Fallback<ConditionType>(ConditionType.None)] public ConditionType ConditionType;

    /// <summary>Its strength.</summary>
    [JsonKey("cm")] public float Common;

    public ConditionData() { }

    public ConditionData(Battle.ConditionData condition)
    {
        (AbnormalEffectTime, AbnormalTimer) = (condition.AbnormalEffectTime, condition.AbnormalTime);
        (ConditionType, ImmunityLevel, Common) = (condition.ConditionType, condition.ImmunityLevel, condition.Common);
    }
}
