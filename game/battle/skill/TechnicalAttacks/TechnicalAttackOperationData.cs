namespace Tessaron.Battle.TechnicalAttack;

using Tessaron.Data;
using Tessaron.Define;

/// <summary>One great move and when it can be made again.</summary>
// To come: its times.
public sealed class TechnicalAttackOperationData(TechnicalAttackData technicalAttackData)
{
    public TechnicalAttackData TechnicalAttackData { get; } = technicalAttackData;

    /// <summary>Seconds until it is ready.</summary>
    public float WaitTime { get; private set; }

    public TechnicalAttackType TechnicalAttackType => (TechnicalAttackType)TechnicalAttackData.TechnicalAttackType;

    public void SetWaitTime(float waitTime) => WaitTime = waitTime;
}
