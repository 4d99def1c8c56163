/*
 * Gives the straight flight of BaseWeaponShot a box for a body, three points on that box with
 * which to feel for walls, and the sound of the bow.
 */
namespace Tessaron.Battle.BattleUnit;

using Tessaron.Define;
using Tessaron.Define.Battle;
using Tessaron.Engine;

/// <summary>What a bow shoots.</summary>
public class ArrowObject : BaseWeaponShot
{
    public BoxCollider boxCollider2D;

    public override BattleUnitType BattleUnitType => BattleUnitType.Arrow;
    public override Collider Collider2D => boxCollider2D;

    /// <summary>
    /// A box of 2 by 1 gives (1, 0), (1, 0.5) and (1, -0.5): the middle and the corners of its
    /// front edge.
    /// </summary>
    protected override WallProbes ProbePoints
    {
        get
        {
            var half = boxCollider2D.Size / 2;
            return new(new(half.X, 0), half, new(half.X, -half.Y));
        }
    }

    protected override float ProbeAngle => Object.Rotation;

    protected override void OnFired() => BattleUtility.I.Sound.PlaySe3D(SeDefine.BowSound, Object);
}
