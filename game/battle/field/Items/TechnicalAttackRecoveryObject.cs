/*
 * Lets a pickup drift on a random course until a player touches it and gains points. Each fixed
 * update counts down the course timer, brings speed and angle nearer to their targets, then moves
 * the position. SetRandomStatus picks new targets when the timer runs out, on a hit against
 * certain ground tiles, and once in SetStatus.
 */
namespace Tessaron.Battle.Item;

using Tessaron.Battle.Player;
using Tessaron.Define;
using Tessaron.Define.Battle;
using Tessaron.Engine;
using Tessaron.Util;

/// <summary>Strength for great moves that wanders about until somebody catches it.</summary>
public sealed class TechnicalAttackRecoveryObject : ItemObject
{
    public const int Point = 25;

    const float SpeedChangeTime = 0.5f;

    /// <summary>Degrees a second at its usual speed.</summary>
    const float RotateAngle = 90;

    static readonly (float Min, float Max) interval = (2, 4), speedRange = (1, 3);

    static float DefaultSpeed => (speedRange.Min + speedRange.Max) / 2;

    BattleRandom random = new();
    float targetAngle, targetSpeed, startSpeed, angle, speed, courseTimer;

    public void SetStatus(BattleRandom? random = null)
    {
        this.random = random ?? new();
        SetRandomStatus();
        // Must follow SetRandomStatus, which has just copied the current speed into startSpeed and
        // would overwrite this draw.
        startSpeed = this.random.Range(speedRange.Min, speedRange.Max);
    }

    public override void ObjectFixedUpdate()
    {
        float delta = BattleUtility.I.Time.DeltaTime;
        if ((courseTimer -= delta) <= 0)
            SetRandomStatus();
        // Progress is read back from speed itself; equal ends would give 0 / 0. From 1 to 3 at
        // speed 2 the share is 0.5, and a delta of 0.05 adds 0.1: speed becomes 2.2.
        float share = startSpeed == targetSpeed ? 0 : Math.Clamp((speed - startSpeed) / (targetSpeed - startSpeed), 0, 1);
        speed = startSpeed + (targetSpeed - startSpeed) * Math.Clamp(share + delta / SpeedChangeTime, 0, 1);
        // IEEERemainder finds the shorter way round: from 10 to 350 the gap is -20, not 340. The
        // turn grows with speed, 90 degrees a second at 2 and 135 at 3, so curves are equally
        // tight.
        float gap = MathF.IEEERemainder(targetAngle - angle, 360), turn = speed * RotateAngle / DefaultSpeed * delta;
        // A gap smaller than one turn is left alone, or the angle would swing to and fro across
        // its target.
        if (Math.Abs(gap) > Math.Abs(turn))
            angle += MathF.CopySign(turn, gap);
        Position += BattleUtility.GetVector(angle) * (speed * delta);
    }

    public override void ReflectOnPlayer(PlayerObject playerObject)
    {
        playerObject.TechnicalAttackManager.AddPoint(Point);
        BattleUtility.I.Sound.PlaySe3D(SeDefine.GettingGoldAndExp, Object);
        BattleUtility.I.Effect.GetEffect(EffectType.TreasureGettingEffect, playerObject.SeenCenter);
        Destroy();
    }

    protected override void OnTriggerEnter(Collider other)
    {
        if (other.Object.Tag == "Player" && BattleUtility.I.Component.GetSoldierUnit(other.MainObject()) is PlayerObject player)
            ReflectOnPlayer(player);
        else if (other.Object.Tag == "Ground" && BattleUtility.I.Stage.GetTileType(other) is TileType.Normal or TileType.MagicPlatfrom or TileType.NotIgnore)
        {
            SetRandomStatus();
            angle += 180;
        }
    }

    /// <summary>Another way at another speed.</summary>
    void SetRandomStatus()
    {
        startSpeed = speed;
        targetAngle = random.Range(0f, 360);
        targetSpeed = random.Range(speedRange.Min, speedRange.Max);
        courseTimer = random.Range(interval.Min, interval.Max);
    }
}
