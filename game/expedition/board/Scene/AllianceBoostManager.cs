/*
 * Sets up the alliance board scene, keeps its buttons and counters in step with the strip of
 * groups, and leads back to the scene it was entered from. OnStarted wires the buttons first and
 * then checks the tables. With complete ones it creates the board, lets Init lay out the current
 * group and the next choice, and fades in once the sounds are loaded. With incomplete ones an
 * error dialog follows, whose closing leaves through OnClose. From then on the strip reports back:
 * a tap goes to Choose, a new centre to ShowCenter.
 */
namespace Tessaron.AllianceBoost;

using Tessaron.Character;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.MainMenu;
using Tessaron.Util;
using Tessaron.Util.Header;

/// <summary>The board of the alliance. Its rules stand in <see cref="AllianceBoard"/>; here they are seen and touched.</summary>
public sealed partial class AllianceBoostManager : Component
{
    public const BgmDefine Bgm = BgmDefine.AllianceBoost;

    /// <summary>
    /// Registered in OnStarted and cleared in OnDestroyed from this same list, so a sound added
    /// here is also released.
    /// </summary>
    public static readonly IReadOnlyList<SeDefine> SeList =
    [
        SeDefine.AllianceBoostGetS, SeDefine.AllianceBoostGetM, SeDefine.AllianceBoostGetL, SeDefine.AllianceBoostResetL, SeDefine.AllianceBoostGroupChange,
        SeDefine.AllianceBoostGauge, SeDefine.GettingRewardSuperRare, SeDefine.GettingRewardSpecialSuperRare, SeDefine.BigButtonOK, SeDefine.AllianceBoostSpwan,
        SeDefine.AllianceBoostComplete, SeDefine.AllianceBoostLockOpen,
    ];

    [Field] CommonButton backButton, okButton, detailButton, charaButton, resetButton, jumpButton;
    [Field] CanvasGroup jumpButtonCanvasGroup;
    [Field] AllianceStrip strip;

    /// <summary>How many blocks were opened in all, and which group is seen.</summary>
    [Field] Label boostCountText;

    [Field] ReleaseRateDialog releaseRateDialog;
    [Field] AllianceParameterDialog parameterDialog;
    [Field] AllianceParameterDialogPerformance parameterDialogPerformance;
    [Field] AllianceResrtLDialog resetDialog;
    [Field] AllianceBoostTutorialManager tutorial;

    /// <summary>
    /// Set in OnStarted once the tables have proved complete; whatever reads it must run after
    /// that.
    /// </summary>
    AllianceBoard board = null!;
    SceneName fromScene;
    /// <summary>
    /// Counts only when the way back leads to the main menu, where it names the page to open.
    /// </summary>
    int pageIndex;

    static HeaderManager Header => CommonBehaviourManager.I.Header!;

    AllianceGroupView View => strip.Current;

    /// <summary>
    /// The whole change of scene waits for the end of the fade, so nobody sees the board being
    /// taken down.
    /// </summary>
    public void OnClose() => Director.I.Fade.FadeOut(() =>
    {
        Director.I.Sound.PlayMainBgm(BgmDefine.MainMenu);
        if (fromScene == SceneName.MainMenu)
            Director.I.TempData.Add(TempKey.ToMainMenu, (MainMenuManager.PageIndex)pageIndex);
        Director.I.Scene.ChangeScene(fromScene, true);
        Director.I.Resource.ReleaseLoadAll();
    }, FadeManager.FadeTime, isMark: true);

    /// <summary>Off while something opens.</summary>
    public void SetButtonEnable(bool isEnable)
    {
        foreach (var button in new[] { resetButton, detailButton, jumpButton, charaButton })
            button.IsEnable = isEnable;
        Header.ChangeClickStatus(isEnable ? HeaderManager.ButtonClickStatus.Everything : HeaderManager.ButtonClickStatus.Nothing);
    }

    protected override void OnStarted()
    {
        ItemPatternBehaviourManager.I.Init();
        CharacterBehaviourManager.I.Init();
        CommonBehaviourManager.I.Init();
        // Comes before the check of the tables, so the back button and the back key also work
        // beside the error dialog.
        Connect();
        var hand = Director.I.TempData;
        (fromScene, pageIndex) = hand.Get(TempKey.ToAlliance, (SceneName.MainMenu, (int)MainMenuManager.PageIndex.Potential));
        // Taken out once read: a later entry that hands over nothing falls back to the main menu's
        // Potential page instead of finding this old origin.
        hand.Remove(TempKey.ToAlliance);
        var tables = new AllianceTables();
        if (!tables.IsComplete)
        {
            Director.I.Fade.FadeIn(null, FadeManager.FadeTime);
            Director.I.Dialog.OpenDialog(
                null, Localization.GetText(LocalizeSheet.ErrorMessageList, "AllianceBoostErrorList", 0), Localization.GetText(LocalizeSheet.Common, "CommonList", 13), OnClose);
            return;
        }
        board = new(tables);
        // Lays out everything while the picture is still dark; the fade in starts only in the
        // callback of LoadSound.
        Init();
        var sound = Director.I.Sound;
        sound.PlayMainBgmSoon(Bgm, this);
        sound.RegisterSe(SeList);
        sound.LoadSound(() =>
        {
            Director.I.Fade.FadeIn(tutorial.Initialize, FadeManager.FadeTime);
            strip.Scroll.Changed += sound.ScrollOnValueChanged;
            // Whoever comes from the duels hears it next.
            sound.RegisterBgm(BgmDefine.MainMenu);
            // A second load for the menu music alone, begun after the fade was started, so that
            // the opening doesn't wait for it.
            sound.LoadSound();
        });
    }

    /// <summary>Whoever left in the very moment before something opened isn't kept waiting elsewhere.</summary>
    protected override void OnDisabled() => pause.End();

    protected override void OnDestroyed()
    {
        if (Director.I.IsAlive())
            Director.I.Sound.ClearSe(SeList);
    }

    /// <summary>Below a dialog lies what pays for the next fruit: whoever goes on clicking where it has gone pays for none.</summary>
    void OutlastClosing() => StartRoutine(InputPause.OutlastClosing());

    void Connect()
    {
        backButton.SetClick(OnClose);
        Director.I.BackKey.AddKeyCallback(Object, OnClose, true);
        okButton.SetClick(GetBoostAction);
        detailButton.SetClick(parameterDialog.OpenParameterDialog);
        charaButton.SetClick(releaseRateDialog.OpenDialog);
        // Draws the same choice again, which reads the stock and the offer anew.
        releaseRateDialog.SetResetAction(() => SetParameterRow(selectIndex, scrollGroup));
        releaseRateDialog.SetCloseAction(OutlastClosing);
        parameterDialog.SetCloseAction(OutlastClosing);
        resetButton.SetClick(OpenResetDialog);
        resetDialog.ResetButton.SetClick(ResetAction);
        // Reads the board at the moment of the tap; while this is wired there is none yet.
        jumpButton.SetClick(() => strip.BlockMove(board.Group.Progress));
        // The dialog stays open under the shop and is merely made invisible, so it needs no
        // reopening afterwards.
        Header.SetShopEnterCallback(() => resetDialog.SetAlpha(false));
        Header.SetShopCloseCallback(() => resetDialog.SetAlpha(true));
    }

    void Init()
    {
        strip.Tapped = Choose;
        strip.CenterChanged = ShowCenter;
        strip.Scroll.Changed += _ => ShowReset();
        strip.Init(board.Tables);
        strip.SetGroup(board.Group);
        strip.SetNext();
        strip.MoveTo(board.Group.Progress);
        ShowCenter();
        SetResetActive();
        // Written outright, so the number already stands there when SetParameterRow passes the
        // same stock to ChangeValue.
        stockCountText.SetText(AllianceBoard.StockAp, PointFormat);
        SetParameterRow(NextChoice(board.Group), null);
        panel.PlayOpen();
        // Does nothing if a fork comes next: NextChoice then gave NoneIndex, and there is no block
        // to frame.
        PalyTargetPlayZoomIn(selectIndex);
    }

    /// <summary>The text follows what is seen, and from far back one can jump to the block that comes next.</summary>
    void ShowCenter()
    {
        UpdateCounText(board.Group);
        // With the current group 7, seeing group 5 gives 2 and shows the button; seeing group 6
        // gives 1 and hides it. Alpha and taps change together, so an invisible button takes none.
        bool isFar = board.Group.Number - strip.CenterGroup.Number >= 2;
        (jumpButtonCanvasGroup.Alpha, jumpButtonCanvasGroup.TakesTaps) = (isFar ? 1 : 0, isFar);
    }

    static string Text(string key, int index) => Localization.GetText(LocalizeSheet.MainMenu, key, index);
}
