/*
 * Opens a reward window, plays its sounds and closes it after LifeTime. A caller gives the item
 * with SetData, and texts or callbacks if wanted, then calls OpenDialog, which starts two
 * routines: one waits for the opening animation, the other for the time to close. CloseDialog
 * starts a third, which hides obj when the closing animation is over.
 */
namespace Tessaron.Util;

using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;

/// <summary>Shows in passing what the player has won, and goes by itself. It keeps nobody off.</summary>
public sealed class CutInRewardDialog : Component
{
    /// <summary>Seconds for which it stays.</summary>
    public const float LifeTime = 2.5f;

    const string IsOpenAnimationName = "isOpen", IsCloseAnimationName = "None";
    const string NoneAnimationState = "Base Layer.None", StayAnimationState = "Base Layer.Stay";

    [Field] SeDefine dialogOpenSe = SeDefine.OpenDialog;
    [Field] Animator dialogAnimator;
    [Field] Label? titleText, contentText;
    [Field] UtilCommonItemIcon commonItemIcon;
    [Field] SceneObject obj;

    Action? openCallback, closeCallback;
    ItemType itemType;
    int itemId;

    public UtilCommonItemIcon CommonItemIcon => commonItemIcon;
    public SceneObject Obj => obj;
    /// <summary>
    /// Governs the sounds of opening, item and closing alike, as all three go through PlaySound.
    /// </summary>
    public bool IsSound { get; set; } = true;

    public void Initialize(IReadOnlyList<WeaponData>? weaponDataList, IReadOnlyList<CharacterData>? characterDataList, IReadOnlyList<ItemData>? itemDataList, bool isRegistar) =>
        commonItemIcon.Initialize(weaponDataList, characterDataList, itemDataList, isRegistar);

    public void SetData(ItemPatternData item) => SetData(item.Type, item.Id, item.Quantity);

    public void SetData(ItemViewData item) => SetData(item.type, item.id, item.count);

    /// <summary>
    /// Type and id are kept because GetItemSE needs them again when the opening is over, so SetData
    /// must come before OpenDialog.
    /// </summary>
    public void SetData(ItemType itemType, int itemId, int quantity)
    {
        (this.itemType, this.itemId) = (itemType, itemId);
        commonItemIcon.SetData(itemType, itemId, quantity, true);
    }

    public void SetTitle(string text)
    {
        if (titleText.IsAlive())
            titleText.Text = text;
    }

    public void SetContent(string text)
    {
        if (contentText.IsAlive())
            contentText.Text = text;
    }

    public void SetOpenDialogSe(SeDefine se) => dialogOpenSe = se;

    public void SetOpenAction(Action? action) => openCallback = action;

    public void SetCloseAction(Action? action) => closeCallback = action;

    /// <summary>One that is open begins anew.</summary>
    public void OpenDialog()
    {
        // Routines of an earlier showing must end first: an old Live would close the new one too
        // early, and an old OnCloseRoutine would hide it.
        StopRoutines();
        obj.IsActiveSelf = true;
        dialogAnimator.Play(IsCloseAnimationName, 1, 0);
        dialogAnimator.SetBool(IsOpenAnimationName, true);
        StartRoutine(OnOpenRoutine());
        StartRoutine(Live());
    }

    public void CloseDialog()
    {
        // With obj already hidden there is no animation to wait for, so the callback comes at
        // once, without a sound.
        if (!obj.IsActive)
        {
            closeCallback?.Invoke();
            return;
        }
        dialogAnimator.SetBool(IsOpenAnimationName, false);
        StartRoutine(OnCloseRoutine());
    }

    public SeDefine GetItemSE() => commonItemIcon.GetItemSE(itemType, itemId);

    IEnumerator<Wait> OnOpenRoutine()
    {
        PlaySound(dialogOpenSe);
        // The callback and the item's own sound wait until the animator has reached its Stay
        // state.
        while (!dialogAnimator.Current.Is(StayAnimationState))
            yield return Wait.NextFrame;
        openCallback?.Invoke();
        PlaySound(GetItemSE());
    }

    IEnumerator<Wait> Live()
    {
        yield return Wait.NextFrame;
        yield return Wait.RealSeconds(LifeTime);
        CloseDialog();
    }

    IEnumerator<Wait> OnCloseRoutine()
    {
        PlaySound(SeDefine.CloseDialog);
        while (!dialogAnimator.Current.Is(NoneAnimationState))
            yield return Wait.NextFrame;
        // Hidden before the callback runs, which so finds the window gone.
        obj.IsActiveSelf = false;
        closeCallback?.Invoke();
    }

    void PlaySound(SeDefine se)
    {
        if (IsSound)
            Director.I.Sound.PlaySe(se);
    }
}
