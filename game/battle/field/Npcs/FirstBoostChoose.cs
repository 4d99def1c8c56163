/*
 * Offers the hero a fifth more maximum hit points in return for a video. Initialize has to run
 * before ChooseStart, which shows the expected gain and opens the panel. From there the player
 * either cancels through EndMove or watches the video, after which SetHitPointBuff sets the buff,
 * saves and leaves through EndMove as well. EndMove hands endCallback to the closing panel.
 */
namespace Tessaron.Battle;

using System.Globalization;
using Tessaron.Battle.Player;
using Tessaron.Battle.UI;
using Tessaron.Define;
using Tessaron.Define.Battle;
using Tessaron.Engine;
using Tessaron.Util;

/// <summary>Somebody cooks a soup that makes the hero tougher till the end of the climb, for a video.</summary>
public sealed class FirstBoostChoose : Component, IHitPointEvent
{
    const float UpHitPointRate = 0.2f;

    [Field] Animator animator;
    [Field] Label heartCenterText, descriptText;
    [Field] BattleButton cancelButton, advertisementButton;
    [Field] SceneObject background;

    PlayerObject playerObject = null!;
    BattlePanel panel = null!;
    Action? endCallback;

    /// <summary>Hears how many hit points the hero has won.</summary>
    public event Action<int>? OnBuffCallback;

    public SceneObject Background => background;

    public void Initialize(PlayerObject playerObject, Action endCallback)
    {
        (this.playerObject, this.endCallback) = (playerObject, endCallback);
        advertisementButton.SetClick(StartAdvertising);
        cancelButton.SetClick(EndMove);
    }

    public void ChooseStart()
    {
        int rise = (int)(playerObject.UnFloorMaxHitPoint * UpHitPointRate);
        heartCenterText.Text = $"+{Thousands.Write(rise)}";
        // The first number would be its price in gems.
        descriptText.Text = string.Format(CultureInfo.InvariantCulture, Localization.GetText(LocalizeSheet.Battle, "FirstBoost_Bonus", -1), 0, rise);
        panel.Open(BattlePanel.FadeIn);
    }

    /// <summary>
    /// Nothing here reacts to a video that fails, so the offer stays as it is and can still be
    /// cancelled.
    /// </summary>
    public void StartAdvertising() => BattleUtility.I.PlayVideo(SetHitPointBuff, failed: null);

    public void EndMove() => panel.Close(BattlePanel.FadeOut, endCallback);

    public void SetCharacterHitPoint(UIPlayerHitPoint uIPlayerHitPoint) => uIPlayerHitPoint.SetOutlineActivity(false);

    protected override void OnCreated() => panel = new(this, animator);

    protected override void OnDestroyed()
    {
        panel.Clear();
        endCallback = null;
        OnBuffCallback = null;
    }

    void SetHitPointBuff()
    {
        // Read before SetBuff, so that listeners hear the rise that really came about rather than
        // the rounded-down figure from ChooseStart.
        int before = playerObject.MaxHitPoint;
        BattleUtility.I.Sound.PlaySe(SeDefine.GettingTreasureChest);
        playerObject.SetBuff(BuffType.MaxHitPointUp, 1 + UpHitPointRate, this);
        OnBuffCallback?.Invoke(playerObject.MaxHitPoint - before);
        // Comes after SetBuff, or the battle would be saved without the buff.
        BattleUtility.I.SaveSuspendData();
        EndMove();
    }
}
