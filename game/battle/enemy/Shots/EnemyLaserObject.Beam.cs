/*
 * Aims the beam, measures how far it gets and fits its pictures and hit box to that. Each fixed
 * step calls Turn and then SetLaserRange, so the length belongs to the new direction; OnAfterFrame
 * then stretches the lines between the places where they are drawn. SetObjectStatusByLaserType
 * follows the state instead, when a beam is set up or Change moves it on.
 */
namespace Tessaron.Battle.BattleUnit;

using System.Numerics;
using Tessaron.Engine;

// Where it points, how far it gets and how it looks.
public partial class EnemyLaserObject
{
    int Grounds(Vector2 direction) =>
        isWallIgnore ? Layer.NotIgnoreGroundLayerMask
        // Platforms carry from above.
        : direction.Y < 0 ? Layer.GroundPlatformLayerMask
        : Layer.GroundLayerMask;

    public override void SetColor(Color color)
    {
        // Keeps the alpha that SetPortAlpha has set, so a new colour doesn't undo the fading.
        foreach (var figure in (ReadOnlySpan<EnlargementSkeletonAnimation>)[firingPortAnimation, laserWallHitAnimation])
            figure.MeshRenderer.Color = color.WithAlpha(figure.MeshRenderer.Color.A);
        laserLineRenderer.Color = predictionLineRenderer.Color = color;
    }

    public override void SetGrayScale(float grayScale)
    {
        base.SetGrayScale(grayScale);
        firingPortAnimation.GrayAmount = laserWallHitAnimation.GrayAmount = grayScale;
        laserLineRenderer.GrayAmount = frontLaserLineRenderer.GrayAmount = predictionLineRenderer.GrayAmount = grayScale;
    }

    /// <summary>Shows what belongs to what it is doing; only a burning beam hurts.</summary>
    protected virtual void SetObjectStatusByLaserType()
    {
        // Hide and Effect both show none of these, so BeginEffect can set the type without coming
        // through here.
        bool isBeam = Type is LaserType.Attack or LaserType.Convergence;
        boxCollider2D.Enabled = Type == LaserType.Attack;
        laserWallHitAnimation.MeshRenderer.Enabled = isBeam;
        Show(laserLineRenderer, laserSpriteList, isBeam);
        Show(frontLaserLineRenderer, frontLaserSpriteList, isBeam);
        Show(predictionLineRenderer, predictionSpriteList, Type == LaserType.Prediction);
    }

    static void Show(EnlargementSpriteRenderer line, List<Sprite> sprites, bool isShown)
    {
        line.Enabled = isShown;
        if (isShown)
            line.SwitchSprite(flickerClock, SpriteChangeSpan, sprites);
    }

    void ShowPort(bool isShown) => firingPortAnimation.Enabled = firingPortAnimation.MeshRenderer.Enabled = isShown;

    void SetPortAlpha(float alpha)
    {
        firingPortAnimation.MeshRenderer.Color = firingPortAnimation.MeshRenderer.Color.WithAlpha(alpha);
        laserWallHitAnimation.MeshRenderer.Color = laserWallHitAnimation.MeshRenderer.Color.WithAlpha(alpha);
    }

    void Turn()
    {
        // A pursuing beam also turns while it is announced, about to come out or fading; a
        // sweeping one only while it burns.
        if (isPursuing && Type != LaserType.Hide)
            Pursue();
        else if (!isPursuing && Type == LaserType.Attack)
            Object.Rotation += rotationSpeed * EnemyAttackSpeedDeltaTime;
    }

    void SetLaserRange()
    {
        var direction = BattleUtility.GetVector(Object.Rotation);
        // The range is in world units, but lines and box lie inside the scaled object: 6 units at
        // scale 2 give a length of 3, with the middle at 1.5.
        float length = reach.Measure(Position, direction, Grounds(direction), height) / scale;
        foreach (var line in lines)
            line.Object.LocalPosition = new(length / 2, 0);
        (boxCollider2D.Size, boxCollider2D.Offset) = (new(length, height), new(length / 2, 0));
        ShowEnd(reach.Stop);
    }

    /// <summary>Each line lies around its middle, which glides from step to step: drawn twice as far, it ends where the sparks are.</summary>
    protected override void OnAfterFrame()
    {
        foreach (var line in lines)
            line.Size = new(2 * Vector2.Distance(line.Object.Place.Drawn.Origin, Object.Place.Drawn.Origin) / scale, height);
    }

    /// <summary>All beams of a fan turn as the first one does.</summary>
    void Pursue()
    {
        // Without its own gap each beam reckons with the first one's angle, so all get the same
        // turn and the fan keeps its shape.
        float angle = Object.Rotation - gapAngle;
        float gap = Math.Abs(BattleUtility.GetAngle(targetPosition, Position) - angle) % 360;
        // Takes the shorter way round, 10 degrees for a gap of 350, and never more than is left,
        // so it doesn't swing past the target.
        float turn = Math.Min(rotationSpeed * EnemyAttackSpeedDeltaTime, Math.Min(gap, 360 - gap));
        Object.Rotation -= turn * Math.Sign(BattleUtility.GetVectorCross(targetPosition - Position, BattleUtility.GetVector(angle)));
    }

    void ShowEnd(Hit? stop)
    {
        var end = laserWallHitAnimation.Object;
        if (stop is { } hit)
            end.Position = hit.Point;
        // Goes on only when the end appears or vanishes; otherwise the sparks would start anew at
        // each step.
        if (end.IsActiveSelf == stop.HasValue)
            return;
        end.IsActiveSelf = stop.HasValue;
        if (!stop.HasValue)
            return;
        laserWallHitAnimation.Play(AnimationNameLoop, isLoop: true);
        // Without the jump they would glide here from where they were last shown.
        end.Place.Jump();
    }
}
