namespace Tessaron.Battle.SpecialAttack;

/// <summary>Slows everybody on the other side.</summary>
// To come: all that it does.
public class SlowSpecialAttackData : ExceptionalSpecialAttackData
{
    public float SlowRate { get; protected set; } = 1;
}
