namespace Tessaron.Util;

using Tessaron.Engine;

/// <summary>
/// Opens the dialogs that every screen can need: with up to three buttons, for errors, as a tip, for rewards, with pages of the
/// web, and the mark that says that something is loading.
/// </summary>
public sealed partial class DialogManager : Component
{
    [Field] SceneObject dialogRoot;

    /// <summary>Lies above all else.</summary>
    [Field] SceneObject errorDialogRoot;

    [Field] StandardCommonDialog dialogTemplate;
    [Field] SceneObject loadingDialog;
    [Field] WebViewManager webViewManager;
    [Field] TipsDialog tipsDialogTemplate;
    [Field] CutInRewardDialog cutInRewardDialogTemplate;

    readonly List<CommonDialog> dialogList = [];
    TipsDialog? tipsDialog;
    CutInRewardDialog? cutInRewardDialog;

    /// <summary>Whether somebody keeps the loading mark up over several requests, which then don't switch it.</summary>
    public bool IsLoadingManual { get; set; }

    public bool IsActiveLoadingDialog => loadingDialog.IsActiveSelf;

    public void ShowLoadingDialog() => SetLoading(true);

    public void HideLoadingDialog() => SetLoading(false);

    public void ShowLoadingDialogManual() => loadingDialog.IsActiveSelf = true;

    public void HideLoadingDialogManual() => loadingDialog.IsActiveSelf = false;

    /// <param name="message">Null for the usual one.</param>
    /// <param name="color">Of the letters; the empty colour for the usual one.</param>
    public void OpenTipsDialog(string? message = null, Color color = default)
    {
        if (!tipsDialog.IsAlive())
            tipsDialog = tipsDialogTemplate.Copy(dialogRoot);
        tipsDialog.SetDataAndOpenDialog(message, color);
    }

    /// <summary>Those that a change of scenes takes with it.</summary>
    public void AddDialogList(CommonDialog dialog) => dialogList.Add(dialog);

    public void RemoveDialogList(CommonDialog dialog) => dialogList.Remove(dialog);

    /// <summary>Whether it lies above all others, also above those that open later.</summary>
    public bool IsError(SceneObject dialog) => dialog.IsWithin(errorDialogRoot);

    public void RemoveAllDialog()
    {
        foreach (var dialog in dialogList.ToArray())
            if (dialog.IsAlive())
            {
                Director.I.BackKey.RemoveKeyCallback(dialog.Object);
                dialog.Object.Destroy();
            }
        dialogList.Clear();
        webViewManager.RemoveAllWebView();
    }

    protected override void OnCreated()
    {
        HideLoadingDialog();
        webViewManager.Init(dialogRoot);
        webViewManager.SetAddDialogListCallback(AddDialogList);
        webViewManager.SetRemoveDialogListCallback(RemoveDialogList);
        Links.Unopened += TellAddress;
    }

    void SetLoading(bool isShown)
    {
        if (!IsLoadingManual)
            loadingDialog.IsActiveSelf = isShown;
    }
}
