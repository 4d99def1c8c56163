/*
 * Puts a time scale of 0 on the other side for operationTime, and takes it off again when the base
 * class withdraws it.
 */
namespace Tessaron.Battle.SpecialAttack;

using Tessaron.Define;
using Tessaron.Define.Battle;

/// <summary>Stops everybody on the other side.</summary>
public class TimeStopSpecialAttackData(object? invokeObject, float operationTime)
    : FieldTimeSpecialAttackData(SpecialAttackType.TimeStop, invokeObject, operationTime)
{
    /// <summary>
    /// One pair serves all attacks of this kind: it holds no state, and scales are removed by the
    /// attack that added them, not by their data.
    /// </summary>
    static readonly TimeScaleData timeScaleData = new(true, new(static () => 0), 1);
    static readonly TimeScaleData noneGrayTimeScaleData = new(true, new(static () => 0), 0);

    protected virtual void TimeStopProcessing() => AddTimeScales(SeDefine.TimeStop, timeScaleData, noneGrayTimeScaleData);

    protected virtual void TimeStopResetProcessing() => RemoveTimeScales();

    protected sealed override void Apply() => TimeStopProcessing();

    protected sealed override void Withdraw() => TimeStopResetProcessing();
}
