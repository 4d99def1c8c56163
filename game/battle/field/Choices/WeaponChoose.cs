/*
 * Runs the weapon choice from the first pair offered to the closing of the panel.
 * NormalChooseStart and MaxChooseStart get a pair from the deck and pass it through Surprise to
 * ChooseStart, which opens the panel and resets the choice. Choose marks a weapon, and ChooseEnd
 * hands it over, then either offers another pair or closes. WeaponResetting swaps the pair on show
 * through the same ChooseStart. Initialize must come first, since it sets the deck and the
 * buttons.
 */
namespace Tessaron.Battle;

using Tessaron.Battle.UI;
using Tessaron.Battle.Weapon;
using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Util;

/// <summary>Stops the battle and lets the player take one of two weapons.</summary>
public sealed class WeaponChoose : Component, IHitPointEvent, IWeaponCountGroupEvent
{
    public const int RedrawGemCount = 100;

    const string FadeIn = "WeaponChooseFadeIn", WeaponOnlyFadeIn = "WeaponOnlyFadeIn", FadeOut = "WeaponChooseFadeOut";

    [Field] Animator animator;
    [Field] WeaponDetailSimpleDialog weaponDetailSimpleDialog;
    [Field] WeaponDetailDialog weaponDetailDialog;
    [Field] List<WeaponSlotData> weaponSlotDataList;
    [Field] SceneObject getWeaponChooseFrame, chooseCursor, background;
    [Field] BattleButton okButton, advertisementButton, gemButton, helpButton;

    readonly BattleRandom battleRandom = new();
    PlayerWeaponDeckManager playerWeaponDeckManager = null!;
    /// <summary>
    /// Read anew after each weapon taken, so it must follow the hero's ring and not hold a value
    /// from the start.
    /// </summary>
    Reference<bool> isWeaponMax = new();
    ChooseType chooseType;
    /// <summary>
    /// Null while nothing is marked; the OK button is usable only while this is set.
    /// </summary>
    WeaponSlotData? chosen;
    WeaponCountGroup? weaponCountGroup;
    /// <summary>
    /// Whether the next pair may be redrawn for a video, which can differ from what the pair on
    /// show allows; see WeaponResetting.
    /// </summary>
    bool isWeaponChange;
    BattlePanel panel = null!;

    /// <summary>Where it stands beside a button that draws again; alone it stands in the middle.</summary>
    float okPlace;

    enum ChooseType { NormalChoose, MaxChoose }

    public event Action<PlayerWeaponData>? GetWeaponCallback;

    /// <summary>The player had these drawn in place of the first ones.</summary>
    public event Action<PlayerWeaponData, PlayerWeaponData>? WaeponShuffle;

    /// <summary>The panel has gone.</summary>
    public event Action? ChooseEndCallback;

    public SceneObject Background => background;
    public SceneObject WeaponCountGroupParent => Object;

    /// <summary>One or two weapons, from left to right.</summary>
    public List<PlayerWeaponData> Offers =>
        [.. weaponSlotDataList.Where(place => place.Object.IsActiveSelf).Select(place => place.weaponSlot.PlayerWeaponData).OfType<PlayerWeaponData>()];

    CanvasRect OkRect => okButton.Get<CanvasRect>()!;

    static BattleUtility Hub => BattleUtility.I;

    /// <param name="isWeaponMax">Whether the hero can carry no more.</param>
    public void Initialize(PlayerWeaponDeckManager playerWeaponDeckManager, Reference<bool> isWeaponMax)
    {
        (this.playerWeaponDeckManager, this.isWeaponMax) = (playerWeaponDeckManager, isWeaponMax);
        foreach (var place in weaponSlotDataList)
        {
            place.weaponSlot.battleButton.SetClick(() => Choose(place));
            place.weaponSlot.battleButton.AddPointerPressEvent(() => weaponDetailDialog.Show(place.weaponSlot.PlayerWeaponData!));
        }
        okButton.SetClick(ChooseEnd);
        advertisementButton.SetClick(StartAdvertising);
        gemButton.SetClick(() => GemQuestion.Ask(RedrawGemCount, "WeaponRedraw_UseGemDescript", WeaponResetting));
        helpButton.SetClick(static () => Director.I.Dialog.OpenWebView(UrlDefine.WeaponMoveHelpPage));
    }

    /// <summary>Offers what an orb holds.</summary>
    /// <param name="isWeaponChange">Whether a video lets the player draw again.</param>
    public void NormalChooseStart(PlayerWeaponData first, PlayerWeaponData second, Action endCallBack, bool isWeaponChange)
    {
        chooseType = ChooseType.NormalChoose;
        // Renew may give back other weapons than those passed in, and what it gives back is shown.
        // With no pair to offer, the panel stays shut and the caller goes on at once.
        if (playerWeaponDeckManager.Renew(first, second) is var (newFirst, newSecond))
            Surprise(newFirst, newSecond, endCallBack, isWeaponChange);
        else
            endCallBack();
    }

    /// <summary>Offers one pair after another until the ring is full.</summary>
    public void MaxChooseStart(int seed, bool isWeaponChange, Action endCallBack)
    {
        chooseType = ChooseType.MaxChoose;
        // Later pairs and redraws of this run go on with the same generator, so an extra draw
        // anywhere shifts those after it.
        battleRandom.SetSeed(seed);
        if (playerWeaponDeckManager.DrawPair([], battleRandom) is var (first, second))
            Surprise(first, second, endCallBack, isWeaponChange);
        else
            endCallBack();
    }

    public void SetCharacterHitPoint(UIPlayerHitPoint uIPlayerHitPoint) => uIPlayerHitPoint.SetOutlineActivity(false);

    public void SetWeaponCountGroup(WeaponCountGroup weaponCountGroup)
    {
        weaponCountGroup.SetOutlineActivity(false);
        this.weaponCountGroup = weaponCountGroup;
    }

    /// <summary>
    /// The place must be read here, before ChooseStart first moves the button to 0.
    /// </summary>
    protected override void OnCreated() => (panel, okPlace) = (new(this, animator), OkRect.Offset.X);

    protected override void OnDestroyed()
    {
        panel.Clear();
        ChooseEndCallback = null;
        GetWeaponCallback = null;
        WaeponShuffle = null;
    }

    /// <summary>The hero has run into the orb: whoever still strikes as in the fight takes nothing unread.</summary>
    void Surprise(PlayerWeaponData first, PlayerWeaponData second, Action endCallBack, bool isWeaponChange)
    {
        ChooseStart(first, second, endCallBack, isWeaponChange, FadeIn);
        // Only the first pair gets this pause; those that follow come straight through
        // ChooseStart.
        StartRoutine(InputPause.OutlastSurprise());
    }

    void ChooseStart(PlayerWeaponData first, PlayerWeaponData second, Action? endCallBack, bool isWeaponChange, string animation)
    {
        this.isWeaponChange = isWeaponChange;
        // Keys still stand where they were for the last pair, and would choose nothing of this one.
        panel.Open(animation, Object.IsActiveSelf ? () => KeyFocus.GoTo(weaponSlotDataList[0].weaponSlot.battleButton.Object) : null);
        Show(first, second);
        // Replaces the callback instead of adding to it. Follow-up pairs pass in the current one,
        // so it still runs once, when the panel closes at the end.
        ChooseEndCallback = endCallBack;
        advertisementButton.Object.IsActiveSelf = isWeaponChange;
        gemButton.Object.IsActiveSelf = false;
        OkRect.Offset = OkRect.Offset with { X = isWeaponChange ? okPlace : 0 };
        weaponCountGroup?.Open();
        // A mark from the last pair would otherwise let OK take a weapon that the player has not
        // picked from this one.
        Forget();
        gemButton.SetUsable(DataStore.User.GetTotalGem() >= RedrawGemCount, ColorDefine.NoButton);
    }

    /// <summary>Where the deck has only one weapon left, there is only one place.</summary>
    void Show(PlayerWeaponData first, PlayerWeaponData second)
    {
        weaponSlotDataList[0].SetWeaponData(first);
        first.AppearCount++;
        // The same weapon twice means that only one is left; it is shown once and its AppearCount
        // rises by one, not two.
        weaponSlotDataList[1].Object.IsActiveSelf = second != first;
        if (second == first)
            return;
        weaponSlotDataList[1].SetWeaponData(second);
        second.AppearCount++;
    }

    /// <summary>A second tap takes the choice back.</summary>
    void Choose(WeaponSlotData place)
    {
        if (chosen == place)
        {
            Forget();
            return;
        }
        // The mark pops up anew.
        chooseCursor.IsActiveSelf = false;
        chosen = place;
        // Only X follows the chosen card; the dialog keeps its height.
        weaponDetailSimpleDialog.Object.Position = new(place.Position.X, weaponDetailSimpleDialog.Position.Y);
        weaponDetailSimpleDialog.ReOpenDialog(place.weaponSlot.PlayerWeaponData!);
        getWeaponChooseFrame.Position = place.weaponSlot.Position;
        chooseCursor.Position = place.cursorPosition.Position;
        getWeaponChooseFrame.IsActiveSelf = chooseCursor.IsActiveSelf = true;
        okButton.SetUsable(true);
    }

    void Forget()
    {
        chosen = null;
        weaponDetailSimpleDialog.CloseDialog();
        getWeaponChooseFrame.IsActiveSelf = chooseCursor.IsActiveSelf = false;
        okButton.SetUsable(false);
    }

    void ChooseEnd()
    {
        // Without a marked weapon a click does nothing, and the panel stays open.
        if (chosen?.weaponSlot.PlayerWeaponData is not { } weapon)
            return;
        // Must come before the test of isWeaponMax, because this very weapon may fill the ring.
        GetWeaponCallback?.Invoke(weapon);
        // The order matters: the deck is asked for a new pair only in MaxChoose and while there is
        // room, so no draw is spent for nothing. An empty deck ends the choice too.
        if (chooseType == ChooseType.NormalChoose || isWeaponMax || playerWeaponDeckManager.DrawPair([], battleRandom) is not var (first, second))
        {
            EndMove();
            return;
        }
        Hub.Sound.PlaySe(SeDefine.WeaponOrb);
        ChooseStart(first, second, ChooseEndCallback, isWeaponChange, FadeIn);
    }

    void EndMove()
    {
        chooseCursor.IsActiveSelf = false;
        weaponDetailSimpleDialog.CloseDialog();
        // The callback waits for the panel to close, and is looked up only then.
        panel.Close(FadeOut, () => ChooseEndCallback?.Invoke());
    }

    void StartAdvertising()
    {
        weaponDetailSimpleDialog.CloseDialog();
        // The panel is hidden during the video. Both outcomes bring it back, but only the first
        // draws again; after the other the old pair is still there.
        Object.IsActiveSelf = false;
        Hub.PlayVideo(
            () =>
            {
                Object.IsActiveSelf = true;
                WeaponResetting();
            },
            () => Object.IsActiveSelf = true);
    }

    /// <summary>Offers others than these.</summary>
    void WeaponResetting()
    {
        Hub.Sound.PlaySe(SeDefine.WeaponOrb);
        // Taken from the active places, so a hidden second place with an older weapon does not
        // count.
        var offered = weaponSlotDataList.Where(place => place.Object.IsActiveSelf).Select(place => place.weaponSlot.PlayerWeaponData!).ToList();
        // With nothing else to draw, the present pair stays and no event is raised.
        if (playerWeaponDeckManager.DrawPair(offered, battleRandom) is not var (first, second))
            return;
        WaeponShuffle?.Invoke(first, second);
        // Must be worked out before ChooseStart, which overwrites isWeaponChange with false to
        // hide the video button for the redrawn pair.
        bool isOfferedAgain = isWeaponChange && chooseType == ChooseType.MaxChoose;
        ChooseStart(first, second, ChooseEndCallback, isWeaponChange: false, chooseType == ChooseType.MaxChoose ? FadeIn : WeaponOnlyFadeIn);
        // In MaxChoose the next pair may be redrawn again: a run begun with true shows the button,
        // hides it after a redraw and shows it once more after OK. In NormalChoose it stays false.
        isWeaponChange = isOfferedAgain;
    }
}
