/*
 * Picks thunder's animation and tint by whether its side is the watched one.
 */
namespace Tessaron.Pvp;

using Tessaron.Battle.BattleUnit;
using Tessaron.Define.Pvp;
using Tessaron.Engine;

/// <summary>Thunder in the colour of its side.</summary>
public sealed class PvpThunderObject : ThunderObject, IPvpAttackObject, IPvpWatched
{
    static readonly Color red = new(1, 51 / 255f, 51 / 255f), blue = new(51 / 255f, 120 / 255f, 1);

    /// <summary>
    /// PvpBattleUnitManager sets this before Initialize, so the side is known by then.
    /// </summary>
    [Derived] public WatchPlayerType WatchPlayerType { get; set; }

    protected override void SetAnimation()
    {
        // Without a colour change, the base look stays.
        if (!IsChangeColor)
            base.SetAnimation();
        else if (this.IsWatched())
            SetAnimation("red", red);
        else
            SetAnimation("blue", blue);
    }
}
