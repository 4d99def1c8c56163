/*
 * Puts one slowed time scale on the other side when the base class applies the attack, and takes
 * it off when it withdraws it.
 */
namespace Tessaron.Battle.SpecialAttack;

using Tessaron.Define;
using Tessaron.Define.Battle;

/// <summary>Slows everybody on the other side.</summary>
/// <param name="rate">How fast they still are: 0.4 leaves them 40 percent.</param>
public class SlowSpecialAttackData(object? invokeObject, float rate, float operationTime)
    : FieldTimeSpecialAttackData(SpecialAttackType.Slow, invokeObject, operationTime)
{
    const float GrayScale = 0.5f;

    public float SlowRate { get; protected set; } = rate;

    protected virtual void SlowProcessing()
    {
        // Reads SlowRate whenever it is asked, not once: a subclass that moves it from 0.4 to 0.6
        // midway changes the scales already handed out.
        var liveRate = new Reference<float>(() => SlowRate);
        AddTimeScales(SeDefine.TimeSlow, new(true, liveRate, GrayScale), new(true, liveRate, 0));
    }

    protected virtual void SlowResetProcessing() => RemoveTimeScales();

    protected sealed override void Apply() => SlowProcessing();

    protected sealed override void Withdraw() => SlowResetProcessing();
}
