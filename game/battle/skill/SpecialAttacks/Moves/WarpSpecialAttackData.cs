namespace Tessaron.Battle.SpecialAttack;

using System.Numerics;

/// <summary>The hero vanishes and comes out somewhere else.</summary>
// To come: all that it does.
public class WarpSpecialAttackData : SpecialAttackData
{
    /// <summary>False where it can't come out.</summary>
    public virtual bool SetWarpPosition(Vector2 position) => false;
}
