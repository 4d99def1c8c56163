namespace Tessaron.Pvp.SpecialAttack;

using System.Numerics;
using Tessaron.Battle.SpecialAttack;
using Tessaron.Define.Pvp;
using Tessaron.Engine;

/// <summary>A warp whose goal lies on hundredths, so that replays can keep it.</summary>
public sealed class PvpWarpSpecialAttackData(object? invokeSource, float warpTimer) : WarpSpecialAttackData(invokeSource, warpTimer)
{
    const float Rate = 100;

    /// <summary>A goal was chosen, and one can come out there: in hundredths.</summary>
    public event Action<IntVector>? OnSetWarpPosition;

    protected override bool IsChosen => SoldierUnit is PvpPlayerObject { MemberType: MemberType.Player };

    /// <summary>The goal is tried as it will be kept.</summary>
    public override bool SetWarpPosition(Vector2 position)
    {
        var goal = ToHundredths(position);
        if (!base.SetWarpPosition(FromHundredths(goal)))
            return false;
        OnSetWarpPosition?.Invoke(goal);
        return true;
    }

    /// <summary>Gives back the goal of a replay, which holds whatever is there now.</summary>
    public bool SetWarpPosition(IntVector position)
    {
        warpPosition = FromHundredths(position);
        return base.SetWarpPosition(warpPosition);
    }

    public override void Destroy()
    {
        base.Destroy();
        OnSetWarpPosition = null;
    }

    protected override void SetWarpPosition()
    {
        base.SetWarpPosition();
        warpPosition = FromHundredths(ToHundredths(warpPosition));
    }

    static IntVector ToHundredths(Vector2 position) => new((int)(position.X * Rate), (int)(position.Y * Rate));

    static Vector2 FromHundredths(IntVector position) => new(position.X / Rate, position.Y / Rate);
}
