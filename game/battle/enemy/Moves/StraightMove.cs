namespace Tessaron.Battle.Enemy;

using Tessaron.Engine;

/// <summary>Keeps its direction, whoever is near, but may turn where it runs into something.</summary>
public abstract class StraightMove : EnemyMove
{
    /// <summary>Whoever has just turned passes others for so long: between two of them it would turn in every other step.</summary>
    const float PassTime = 0.5f;

    protected readonly EnemyRun run;
    protected bool isHitReturn;

    readonly Action<Collider> onStay;
    float passTimer;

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
        passTimer -= LocalDeltaTime;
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
        if (passTimer > 0 && other.Object.Tag == "Enemy" || !Enemy.IsWallOrEnemy(other))
            return;
        passTimer = PassTime;
        run.TurnBack();
        Enemy.VelocityX = -Enemy.VelocityX;
    }
}
