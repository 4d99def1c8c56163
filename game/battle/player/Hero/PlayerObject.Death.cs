namespace Tessaron.Battle.Player;

using System.Numerics;
using Tessaron.Define;
using Tessaron.Define.Battle;
using Tessaron.Engine;

// It dies in slow motion, and may come back.
public partial class PlayerObject
{
    const float RevivalInvincibleTime = 3, LastChanceRecoveryRate = 0.5f;

    /// <summary>The whole gauge of great moves.</summary>
    const int TechnicalAttackMaxPoint = 150;

    /// <summary>How high it flies by how much of its death is over. The last value is a factor of all others.</summary>
    public Curve deadlyMotionMove;

    Vector2 deadlyMotionStartPosition;

    /// <summary>It lies dead, or stands again.</summary>
    public event Action? OnDeathCallback, OnRevivalCallback;

    /// <summary>It is falling.</summary>
    public bool IsDeadlyMotion { get; protected set; }

    /// <summary>It has fallen.</summary>
    public bool IsDeath { get; protected set; }

    /// <summary>How fast the battle goes on meanwhile.</summary>
    public virtual float PlayerDeadTimeScale => 0.1f;

    public virtual void AfterDeath(PlayingMotion trackEntry)
    {
        if (trackEntry.Name != AnimationDead)
            return;
        IsDeath = true;
        skeletonAnimation.CompleteCallback = null;
        if (!AbilityManager.LastChance())
        {
            OnDeathCallback?.Invoke();
            return;
        }
        BattleUtility.I.Effect.GetEffect(EffectType.LastChanceEffect, SeenFeet);
        PlaySe(SeDefine.LastChance);
        Revival(LastChanceRecoveryRate, false);
    }

    public void Revival(float hitPointRate, bool isTechnicalMax)
    {
        SetFighting(true);
        ResettingIgnoreCollision();
        Object.Rotation = 0;
        IsDeath = IsDeadlyMotion = false;
        enemyAttackInvincibleTimer = flashingTimer = RevivalInvincibleTime;
        receiveDamage = (int)((1 - Math.Max(hitPointRate, 0.01f)) * MaxHitPoint);
        deadlyMotionStartPosition = Vector2.Zero;
        SetStartPoint(startPosition);
        sortingGroup.SortingLayer = SortingLayers.Player;
        StopLowHitPointSe();
        OnRevivalCallback?.Invoke();
        ChangeAnimationFromBegin(AnimationWait, true);
        BattleUtility.I.Time.ResetTimeScale(Object);
        if (!isTechnicalMax)
            return;
        TechnicalAttackManager.AddPoint(TechnicalAttackMaxPoint);
        TechnicalAttackManager.ResetCoolTime();
    }

    void PlayerDeath()
    {
        IsDeadlyMotion = true;
        RaiseHitPointRate();
        ConditionManager.Clear();
        // The blow may have landed just before the hero vanished.
        SpecialAttackManager!.EnforceEnd(SpecialAttackType.Warp);
        SetFighting(false);
        ChangeAnimation(AnimationDead, false);
        skeletonAnimation.Player.StopOver();
        StopMoving();
        sortingGroup.SortingLayer = SortingLayers.DeadlyPlayer;
        skeletonAnimation.MeshRenderer.Enabled = true;
        paleFigure?.Enabled = false;
        deadlyMotionStartPosition = Center;
        (enemyAttackInvincibleTimer, gimmickInvincibleTimer, flashingTimer) = (0, 0, 0);
        PlaySe(CharacterData.CharacterVoiceDead);
        BattleUtility.I.Time.SetTimeScale(Object, PlayerDeadTimeScale);
    }

    /// <summary>Whether it and its weapons take part.</summary>
    void SetFighting(bool isFighting)
    {
        characterWeaponManager.Enabled = playerWeaponManager.Enabled = isFighting;
        PolygonCollider2D.Enabled = isFighting;
        wallCollider.Object.IsActiveSelf = isFighting;
    }

    /// <summary>Flies backwards while it dies.</summary>
    void DeadlyMotion()
    {
        if (skeletonAnimation.FirstItem is not { } dying)
            return;
        float width = 1, height = 1;
        foreach (var point in PolygonCollider2D.Points)
            (width, height) = (Math.Max(width, 2 * Math.Abs(point.X)), Math.Max(height, point.Y));
        float progress = dying.Time / dying.Length;
        var last = deadlyMotionMove.Keys[^1];
        Center = deadlyMotionStartPosition
            + new Vector2(width * -Direction * progress / last.Time, height * last.Value * deadlyMotionMove.At(progress));
        if (progress >= last.Time)
            AfterDeath(dying);
    }
}
