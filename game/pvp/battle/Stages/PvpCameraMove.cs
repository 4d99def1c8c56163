namespace Tessaron.Pvp;

using System.Numerics;
using Tessaron.Battle;
using Tessaron.Battle.UI;
using Tessaron.Define.Battle;
using Tessaron.Define.Pvp;
using Tessaron.Engine;
using Tessaron.Pvp.Input;

/// <summary>The eye of a match. It follows either hero, goes to the one who falls, and in a replay wherever it is dragged.</summary>
public sealed class PvpCameraMove : CameraMove
{
    const string OwnNumber = "1", OtherNumber = "2";

    [Field] BattleButton? focusChangeButton;
    [Field] Label? focusNumberText;

    PvpPlayerObject ownPlayerObject = null!, matchPlayerObject = null!;
    bool isFreeMove, isCameraLock;

    public WatchPlayerType WatchPlayer { get; private set; }

    public PvpPlayerObject? FocusPlayer => playerObject as PvpPlayerObject;

    /// <summary>Nobody can turn it elsewhere.</summary>
    public bool IsCameraLock => isCameraLock;

    public void Initialize(
        PvpPlayerObject ownPlayerObject, PvpPlayerObject matchPlayerObject, PvpInputController pvpInputController, BackgroundScroll backgroundScroll, bool isReplay,
        WatchPlayerType watchPlayer)
    {
        (this.ownPlayerObject, this.matchPlayerObject, WatchPlayer) = (ownPlayerObject, matchPlayerObject, watchPlayer);
        focusChangeButton?.SetClick(ChangeFocus);
        focusNumberText?.Text = OwnNumber;
        bool isMatchWatched = isReplay && watchPlayer == WatchPlayerType.MatchPlayer;
        var first = isMatchWatched ? matchPlayerObject : ownPlayerObject;
        Initialize(first, isMatchWatched ? CameraFocusTarget.PlayerNoneAssist : CameraFocusTarget.Player);
        // If it followed the hero, who runs ahead of the eye, the scenery would leap whenever the eye is dragged or goes to the other one.
        backgroundScroll.ChangeTargetPosition(new(() => Object.Place.Drawn.Origin));
        SetListener();
        ownPlayerObject.HitPointRate += (_, _) => PlayerHitPointCheckDeadlyCameraMove(ownPlayerObject);
        matchPlayerObject.HitPointRate += (_, _) => PlayerHitPointCheckDeadlyCameraMove(matchPlayerObject);
        pvpInputController.OnDrag += DragCamera;
    }

    /// <summary>Whoever is looked at is heard, and left free by all that is written.</summary>
    public void SetListener()
    {
        BattleUtility.I.HeroRoom.Hero = FocusPlayer;
        ownPlayerObject.IsListener = FocusPlayer == ownPlayerObject;
        matchPlayerObject.IsListener = FocusPlayer == matchPlayerObject;
    }

    /// <summary>Nobody misses a hero's last moment.</summary>
    public void PlayerHitPointCheckDeadlyCameraMove(PvpPlayerObject player)
    {
        if (player.NowHitPoint > 0 || player.IsPossibleRevival || !isFreeMove && FocusPlayer == player)
            return;
        ChangeFocusToPlayer(player, CameraFocusTarget.Player, null);
        SetListener();
        (isFreeMove, isCameraLock) = (false, true);
    }

    public void ChangeFocus() => ChangeCameraFocus(FocusPlayer?.MemberType == MemberType.Player ? MemberType.MatchPlayer : MemberType.Player);

    public void ChangeCameraFocus(MemberType memberType)
    {
        if (isCameraLock)
            return;
        bool isMatchPlayer = memberType == MemberType.MatchPlayer;
        var next = isMatchPlayer ? matchPlayerObject : ownPlayerObject;
        focusNumberText?.Text = PvpDefine.IsWatchMember(WatchPlayer, memberType) ? OwnNumber : OtherNumber;
        ChangeFocusToPlayer(next, isMatchPlayer ? CameraFocusTarget.PlayerNoneAssist : CameraFocusTarget.Player, null);
        isFreeMove = false;
        SetListener();
    }

    public void DragCamera(Vector2 delta)
    {
        if (isCameraLock)
            return;
        isFreeMove = true;
        SetCameraPosition(Object.Position - delta);
        Object.Place.Jump();
    }

    public void SetLockCamera(bool isLock) => isCameraLock = isLock;

    protected override void OnFrame()
    {
        if (isFreeMove)
            StayHere();
        else
            base.OnFrame();
    }
}
