namespace Tessaron.Pvp.SpecialAttack;

using System.Numerics;
using Tessaron.Battle.SpecialAttack;
using Tessaron.Engine;

/// <summary>A warp whose goal lies on hundredths, so that replays can keep it.</summary>
public class PvpWarpSpecialAttackData(object? invokeSource, float warpTimer) : WarpSpecialAttackData(invokeSource, warpTimer)
{
    const float Rate = 100;

    /// <summary>A goal was chosen and taken: in hundredths.</summary>
    public event Action<IntVector>? OnSetWarpPosition;

    public override bool SetWarpPosition(Vector2 position)
    {
        var goal = new IntVector((int)(position.X * Rate), (int)(position.Y * Rate));
        if (!SetWarpPosition(goal))
            return false;
        OnSetWarpPosition?.Invoke(goal);
        return true;
    }

    /// <summary>Gives back the goal of a replay.</summary>
    public bool SetWarpPosition(IntVector position) => base.SetWarpPosition(new Vector2(position.X / Rate, position.Y / Rate));

    public override void Destroy()
    {
        base.Destroy();
        OnSetWarpPosition = null;
    }
}
