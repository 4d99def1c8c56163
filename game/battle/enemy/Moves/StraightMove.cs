namespace Tessaron.Battle.Enemy;

using Tessaron.Engine;

/// <summary>Keeps its direction, whoever is near, but may turn where it runs into something.</summary>
public abstract class StraightMove : EnemyMove
{
    protected readonly EnemyRun run;
    protected bool isHitReturn;

    readonly Action<Collider> onStay;

    protected StraightMove() => (run, onStay) = (new(this), OnStay);

    public override void StartMoveSetting()
    {
        IsEnd = false;
        run.Start();
        if (isHitReturn)
            Enemy.SideNotice.PutOnTriggerStay(onStay);
    }

    public override void Movement()
    {
        run.Update();
        if (run.IsOver)
        {
            End();
            return;
        }
        Velocity = run.MoveSpeedRate * run.GetVelocity();
        if (IsRunning())
            Enemy.SetDirection(Velocity.X);
    }

    public override void StatusReset()
    {
        base.StatusReset();
        run.Reset();
        isHitReturn = false;
    }

    void End()
    {
        IsEnd = true;
        Stop();
        Enemy.SideNotice.Clear();
    }

    void OnStay(Collider other)
    {
        if (!Enemy.IsWallOrEnemy(other))
            return;
        run.TurnBack();
        Enemy.VelocityX = -Enemy.VelocityX;
    }
}
