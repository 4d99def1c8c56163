/*
 * Blocks the way with a collider and counts down hit points as blows land. ReceiveAttack either
 * starts a short shake that OnFrame plays out, or calls Break once the points run out. Break
 * switches the collider's object off, which is also what IsWhole reads.
 */
namespace Tessaron.Battle.Gimmick;

using System.Numerics;
using Tessaron.Define;
using Tessaron.Define.Battle;
using Tessaron.Engine;

/// <summary>Stands in the way until enemies have struck it to pieces.</summary>
public sealed class Stone : GimmickObject
{
    const string MoveAnimation = "Move", ThickAnimation = "Thick", WornAnimation = "Worn";

    /// <summary>From so many on it can be seen that one blow won't do.</summary>
    const int ThickHitPoint = 60;

    const float ShakeTime = 0.2f, ShakePace = 100, ShakeSize = 0.05f;

    public int hitPoint = 10;
    public EnlargementSkeletonAnimation skeletonAnimation;
    public BoxCollider boxCollider2D;

    float boundingTimer;

    public bool IsWhole => boxCollider2D.Object.IsActiveSelf;

    public override GimmickType GimmickType => GimmickType.Stone;
    public override bool IsObstacle => true;

    public void SetStatus(int hitPoint)
    {
        this.hitPoint = hitPoint;
        if (hitPoint >= ThickHitPoint)
            Show(ThickAnimation);
    }

    public override void ReceiveAttack(float damage)
    {
        if (!boxCollider2D.Object.IsActiveSelf)
            return;
        // The cast drops fractions, so a blow of 0.9 takes no points but still shakes the stone
        // and shows it worn.
        hitPoint -= (int)damage;
        boundingTimer = hitPoint < 1 ? 0 : ShakeTime;
        BattleUtility.I.Sound.PlaySe3D(hitPoint < 1 ? SeDefine.HighSpeedDropLandingSound : SeDefine.LandingSound, Object);
        if (hitPoint < 1)
            Break();
        else
            Show(WornAnimation);
    }

    protected override void OnFrame()
    {
        boundingTimer = Math.Max(0, boundingTimer - LocalDeltaTime);
        // At 0 the sine is 0 and the scale exactly 1, so the shake always ends at normal size.
        skeletonAnimation.Object.LocalScale = new Vector2(1 + MathF.Sin(ShakePace * boundingTimer) * ShakeSize);
    }

    /// <summary>Also once the picture of its world comes late.</summary>
    void Show(string motion)
    {
        skeletonAnimation.Motion = motion;
        skeletonAnimation.Play(motion, isLoop: true);
    }

    void Break()
    {
        // Goes first, since ReceiveAttack ignores blows from then on; the object itself lives
        // until the animation completes.
        boxCollider2D.Object.IsActiveSelf = false;
        skeletonAnimation.Play(MoveAnimation);
        skeletonAnimation.CompleteCallback = _ => Destroy();
    }
}
