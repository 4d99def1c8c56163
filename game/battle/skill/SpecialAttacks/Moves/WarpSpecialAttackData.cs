namespace Tessaron.Battle.SpecialAttack;

using System.Numerics;
using Tessaron.Battle.Effect;
using Tessaron.Battle.Player;
using Tessaron.Battle.Stage;
using Tessaron.Define;
using Tessaron.Define.Battle;
using Tessaron.Engine;

/// <summary>
/// The hero vanishes into an effect and comes out somewhere near after a while, or at once where the player taps. However it
/// ends, the hero is there again.
/// </summary>
/// <param name="warpTimer">Seconds for which it stays away.</param>
public class WarpSpecialAttackData(object? invokeSource, float warpTimer)
    : SpecialAttackData(SpecialAttackType.Warp, invokeSource, InfiniteCount, InfiniteTime, null)
{
    public enum WarpPhase { Start, Hide, End }

    const string AnimationNameLoop = "Roop", AnimationNameEnd = "End", AnimationNameChoose = "Choose", BoneName = "Main";

    /// <summary>Seconds into the effect's end in which the hero settles, and how much larger it is at first.</summary>
    const float ShowScaleStartTime = 1 / 30f, ShowScaleEndTime = 0.5f, LargestScale = 1.1f;

    const float SmallestEffect = 1, LargestEffect = 3;
    const int TryCount = 300;

    /// <summary>How far somebody gets who only names a way.</summary>
    const float LongestWay = 4, WayStep = 0.25f;

    static readonly Vector2 warpRadiusWidth = new(0.5f, 6), warpRadiusHeight = new(0.5f, 2.5f);
    static readonly int[] signs = [-1, 1];

    /// <summary>Players tap where the middle of the hero shall be, or its feet, or its head.</summary>
    static readonly float[] touchedParts = [0, 0.5f, 1, -0.5f, -1];

    /// <summary>Where it will come out.</summary>
    protected Vector2 warpPosition;

    Vector2 defaultBoneScale = Vector2.One;
    WarpPhase warpPhase;
    EffectController? effectController;
    bool isStartWarp;

    /// <summary>A freeze broke it off: it begins again.</summary>
    bool isInterruption;

    /// <summary>Whether the hero is away.</summary>
    public bool IsWarpMove => warpPhase == WarpPhase.Hide;

    /// <summary>Whether the player chooses where it ends.</summary>
    protected virtual bool IsChosen => true;

    PlayerObject? PlayerObject => SoldierUnit as PlayerObject;

    FigureBone? MainBone => PlayerObject?.SkeletonAnimation.GetBone(BoneName);

    public override void Initialize(float attack, Reference<Vector2> position, ISoldierUnit soldierUnit, OpponentSearch searchOpponentLocalMethod)
    {
        base.Initialize(attack, position, soldierUnit, searchOpponentLocalMethod);
        if (PlayerObject == null)
        {
            End();
            return;
        }
        defaultBoneScale = MainBone?.Scale ?? Vector2.One;
        StartWarp(PlayerObject);
    }

    public override void Update(float deltaTime)
    {
        base.Update(deltaTime);
        if (IsImpossibility || PlayerObject is not { } player)
            return;
        if (player.ConditionManager.IsFreeze())
            OnInterruption(player);
        else if (isInterruption)
            StartWarp(player);
        else if (warpPhase == WarpPhase.Hide)
            WaitHidden(player, deltaTime);
        else if (warpPhase == WarpPhase.End)
            Settle(player);
    }

    public override void End()
    {
        base.End();
        if (PlayerObject.Alive() is { } player)
            ComeBack(player);
    }

    public override void Destroy()
    {
        base.Destroy();
        End();
    }

    /// <summary>False where it can't come out.</summary>
    public virtual bool SetWarpPosition(Vector2 position)
    {
        if (warpPhase != WarpPhase.Hide || PlayerObject is not { LocalTimeScale: not 0 } player
            || FindRoom(player, position, new(player.Center)) is not { } center)
            return false;
        (warpPosition, warpTimer) = (center, 0);
        return true;
    }

    /// <summary>The farthest place that way where it can come out; null if there is none.</summary>
    public Vector2? FindPlace(Vector2 way)
    {
        if (PlayerObject is not { } player)
            return null;
        var space = new OpenSpace(player.Center);
        for (float distance = LongestWay; distance > 0; distance -= WayStep)
            if (FindRoom(player, player.Center + way * distance, space) is { } center)
                return center;
        return null;
    }

    /// <summary>Somewhere near; where it is, if there is no room.</summary>
    protected virtual void SetWarpPosition()
    {
        var start = SoldierUnit.Center;
        var space = new OpenSpace(start);
        warpPosition = start;
        for (int i = 0; i < TryCount; i++)
        {
            float x = Random.Range(warpRadiusWidth.X, warpRadiusWidth.Y) * Random.Select<int>(signs);
            float y = Random.Range(warpRadiusHeight.X, warpRadiusHeight.Y) * Random.Select<int>(signs);
            var center = start + new Vector2(x, y);
            if (!HasRoom(PlayerObject!, center) || !space.Contains(center))
                continue;
            warpPosition = center;
            return;
        }
    }

    /// <summary>Where the middle of the hero comes, so that some part of it is at this place; null if it has no room.</summary>
    static Vector2? FindRoom(PlayerObject player, Vector2 place, OpenSpace space)
    {
        foreach (float part in touchedParts)
            if (place + new Vector2(0, part * player.CenterOffset.Y) is var center && HasRoom(player, center) && space.Contains(center))
                return center;
        return null;
    }

    /// <summary>Whether no part of the hero would be in the ground or outside the stage.</summary>
    static bool HasRoom(PlayerObject player, Vector2 center)
    {
        var stage = BattleUtility.I.Stage;
        var origin = center - player.CenterOffset;
        var scale = player.PolygonCollider2D.Object.Place.Scale;
        foreach (var point in player.PolygonCollider2D.Points)
            if (origin + point * scale is var corner && (stage.IsTouchingGroundNonePlatform(corner) || !stage.IsContainsWorldCollider(corner)))
                return false;
        return true;
    }

    void StartWarp(PlayerObject player)
    {
        (warpPhase, isInterruption) = (WarpPhase.Start, false);
        SetWarpPosition();
        var effect = effectController = BattleUtility.I.Effect.GetEffect(
            EffectType.WarpAppearanceEffect, player.SeenCenter, updateKind: AnimationPace.EachStep);
        effect.IsAutoEnd = false;
        effect.SetEffectCallback(() => Vanish(player, effect));
    }

    void Vanish(PlayerObject player, EffectController effect)
    {
        effect.SkeletonAnimation!.SelfDeltaTime = new(() => player.LocalDeltaTime);
        effect.Scale = new(EffectFit.Of(player.PolygonCollider2D, effect.SkeletonAnimation, SmallestEffect, LargestEffect));
        effect.SetAnimation(AnimationNameLoop, isLoop: true);
        if (IsChosen)
            effect.SkeletonAnimation.Player.PlayOver(AnimationNameChoose);
        SetPresence(player, false);
        warpPhase = WarpPhase.Hide;
    }

    void WaitHidden(PlayerObject player, float deltaTime)
    {
        if (!isStartWarp)
            BattleUtility.I.Sound.PlaySe3D(SeDefine.StartWarp, player.Object);
        isStartWarp = true;
        warpTimer -= deltaTime;
        if (warpTimer > 0)
            return;
        warpTimer = 0;
        player.Center = warpPosition;
        player.Object.Place.Jump();
        BattleUtility.I.Sound.PlaySe3D(SeDefine.EndWarp, player.Object);
        SetPresence(player, true);
        warpPhase = WarpPhase.End;
        if (effectController?.SkeletonAnimation is not { } figure)
            return;
        effectController.SetPosition(player.Center);
        figure.SelfDeltaTime = new(() => player.LocalDeltaTime * 2);
        effectController.SetAnimation(AnimationNameEnd, isLoop: false);
    }

    /// <summary>It pops out a little too large.</summary>
    void Settle(PlayerObject player)
    {
        if (effectController?.SkeletonAnimation?.FirstItem is not { Name: AnimationNameEnd } playing || playing.Time >= playing.Length)
        {
            End();
            return;
        }
        float progress = Math.Min((playing.Time - ShowScaleStartTime) / (ShowScaleEndTime - ShowScaleStartTime), 1);
        // Written out: the processor's own way to mix gives other last digits on some machines.
        SetScale(progress >= 0 && !player.IsDeadlyMotion ? LargestScale + (1 - LargestScale) * progress : 1);
    }

    void OnInterruption(PlayerObject player)
    {
        if (isInterruption)
            return;
        ComeBack(player);
        (isInterruption, isStartWarp) = (true, false);
    }

    /// <summary>Nothing of it is left.</summary>
    void ComeBack(PlayerObject player)
    {
        SetScale(1);
        if (warpPhase == WarpPhase.Hide)
            SetPresence(player, true);
        warpPhase = WarpPhase.End;
        var ended = effectController;
        effectController = null;
        ended?.UseEnd();
    }

    void SetScale(float scale)
    {
        if (MainBone is { } bone)
            bone.Scale = scale * defaultBoneScale;
    }

    static void SetPresence(PlayerObject player, bool isPresent)
    {
        if (isPresent)
            player.Show();
        else
            player.Hide();
        player.PolygonCollider2D.Enabled = player.SkeletonAnimation.MeshRenderer.Enabled = isPresent;
    }
}
