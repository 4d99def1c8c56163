/*
 * Pushes the hero along its own direction when he enters its trigger. SetStatus takes place, turn
 * and speed from the floor's record. OnTriggerEnter throws the hero and plays the Move animation,
 * and the callback from OnCreated returns to the loop afterwards.
 */
namespace Tessaron.Battle.Gimmick;

using System.Numerics;
using Tessaron.Battle.Player;
using Tessaron.CreateStage;
using Tessaron.Define.Battle;
using Tessaron.Engine;
using Tessaron.Util;

/// <summary>Throws the hero the way that it looks.</summary>
public sealed class Jumppad : GimmickObject
{
    const string MoveAnimation = "Move", LoopAnimation = "Roop";

    public float jumpSpeed = 100;
    public EnlargementSkeletonAnimation skeletonAnimation;

    public override GimmickType GimmickType => GimmickType.JumpPad;

    /// <summary>The way that it looks.</summary>
    public Vector2 Direction => BattleUtility.GetVector(Object.Rotation + 90);

    public void SetStatus(SetGimmickData gimmickData)
    {
        Position = new(gimmickData.PosX, gimmickData.PosY);
        Object.Rotation = gimmickData.RotateZ;
        jumpSpeed = gimmickData.CommonOne;
    }

    protected override void OnCreated() => skeletonAnimation.CompleteCallback = _ =>
    {
        // The name is checked so that just the end of Move starts the loop.
        if (skeletonAnimation.FirstItem?.Name == MoveAnimation)
            skeletonAnimation.Play(LoopAnimation, isLoop: true);
    };

    protected override void OnTriggerEnter(Collider other)
    {
        if (other.Object.Tag != "Player" || BattleUtility.I.Component.GetSoldierUnit(other.MainObject()) is not PlayerObject player)
            return;
        // The hitback starts from a point behind the hero, seen along Direction, so he flies the
        // way the pad looks from whichever side he steps on.
        player.ReceiveHitback(jumpSpeed * BattleUtility.DistanceSpeedRate, player.Center - Direction, isKeepForceVector: true);
        player.ChangeAnimationByMandatory("Jump", isLoop: false);
        skeletonAnimation.Play(MoveAnimation);
    }
}
