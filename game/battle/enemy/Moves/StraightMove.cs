namespace Tessaron.Battle.Enemy;

using Tessaron.Engine;

/// <summary>Keeps its direction, whoever is near, but may turn where it runs into something.</summary>
public abstract class StraightMove : DirectionMove
{
    protected bool isHitReturn;

    readonly Action<Collider> onStay;

    protected StraightMove() => onStay = OnStay;

    public override void StartMoveSetting()
    {
        base.StartMoveSetting();
        if (isHitReturn)
            Enemy.SideNotice.PutOnTriggerStay(onStay);
    }

    public override void StatusReset()
    {
        base.StatusReset();
        isHitReturn = false;
    }

    protected override void End()
    {
        base.End();
        Enemy.SideNotice.Clear();
    }

    void OnStay(Collider other)
    {
        if (!Enemy.IsWallOrEnemy(other))
            return;
        startVelocity.X = -startVelocity.X;
        Enemy.VelocityX = -Enemy.VelocityX;
    }
}
