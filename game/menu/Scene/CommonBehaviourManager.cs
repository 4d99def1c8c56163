namespace Tessaron.MainMenu;

using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Util;
using Tessaron.Util.Header;

/// <summary>What all scenes outside battle share: the head, the canvases over the screen, and dialogs about what is new.</summary>
public sealed class CommonBehaviourManager : SingletonComponent<CommonBehaviourManager>
{
    const int StaminaMedal = 48;

    [Field] HeaderManager? headerManager;
    [Field] SceneObject canvasFront, canvasSecond;
    [Field] CommonDialog unLockDialogPfb;
    [Field] UnLockMultiDialog unLockMultiDialogPfb;

    /// <summary>Null in a scene without a head.</summary>
    public HeaderManager? Header => headerManager;

    /// <summary>Takes dialogs that a scene makes while it runs.</summary>
    public SceneObject CanvasFront => canvasFront;

    /// <summary>Lies below the front one.</summary>
    public SceneObject CanvasSecond => canvasSecond;

    /// <summary>Brings the head to life; called once by the scene.</summary>
    public void Init()
    {
        headerManager?.Init(true);
        headerManager?.UserInfoTag.SetExperienceCallBak();
    }

    /// <summary>Makes room before a battle.</summary>
    public void ToBattleAddition() => Director.I.Resource.ReleaseLoadAll();

    /// <summary>Turns spent stamina into medals.</summary>
    /// <param name="getCount">How many medals.</param>
    /// <param name="remainingPoint">What counts towards the next one.</param>
    /// <param name="savePoint">What is left, with the points that expeditions hold.</param>
    public void StaminaMedalDialog(int getCount, int remainingPoint, int savePoint)
    {
        if (getCount < 1)
            return;
        var items = ItemPatternBehaviourManager.I;
        items.Commit(() =>
        {
            DataStore.User.SetStaminaUsePoint(savePoint);
            items.AddItemToUser(ItemType.Material, StaminaMedal, getCount);
        });
        string owned = ItemPatternBehaviourManager.GetOwnedText(items.GetStockCount(ItemType.Material, StaminaMedal));
        string next = string.Format(Localization.GetText(LocalizeSheet.MainMenu, "StaminaMedalGet", 1), remainingPoint, Define.PointChangeConditions);
        Director.I.Dialog.OpenCutInRewardDialog(
            Localization.GetText(LocalizeSheet.MainMenu, "StaminaMedalGet", 0), $"<color=#0F144D>{owned}</color>\n{next}", ItemType.Material, StaminaMedal, getCount);
    }

    /// <summary>Tells of something new; the dialog goes for good when it is closed.</summary>
    public CommonDialog CreateAndOpenUnLockDialog(string body, string title, Action? closeAction)
    {
        var dialog = unLockDialogPfb.Copy(canvasFront);
        dialog.SetContent(body);
        return Open(dialog, title, closeAction);
    }

    /// <summary>The same for texts of any length.</summary>
    public UnLockMultiDialog CreateAndOpenUnLockMultiDialog(string body, string title, Action? closeAction)
    {
        var dialog = unLockMultiDialogPfb.Copy(canvasFront);
        dialog.SetContent(body);
        return Open(dialog, title, closeAction);
    }

    /// <summary>Lets the back key ask whether to leave the game, unless a lesson leads to the button that it stands for.</summary>
    /// <param name="obj">For as long as this object is there.</param>
    public void AddAppQuitBackKey(SceneObject obj)
    {
        Director.I.BackKey.AddKeyCallback(obj, GoBack, true);
        Director.I.BackKey.SetEnabled(true);
    }

    void GoBack()
    {
        StopRoutines();
        StartRoutine(GoBackAtRest());
    }

    /// <summary>While something moves or the menu only comes, fingers are kept off the button that leads back, too.</summary>
    static IEnumerator<Wait> GoBackAtRest()
    {
        while (Director.I.Overlay.IsCovered || MainMenuAsyncManager.IsHidden)
            yield return Wait.NextFrame;
        if (!KeyFocus.PressBack())
            AskToQuit();
    }

    static void AskToQuit() => Director.I.Dialog.OpenDialog(
        null, Localization.GetText(LocalizeSheet.Common, "CommonList", 6),
        Localization.GetText(LocalizeSheet.Common, "CommonList", 8), null,
        Localization.GetText(LocalizeSheet.Common, "CommonList", 7), GameLoop.End).BeginWithNo();

    static T Open<T>(T dialog, string title, Action? closeAction) where T : CommonDialog
    {
        dialog.SetTitle(title);
        dialog.SetCloseAction(() =>
        {
            closeAction?.Invoke();
            dialog.Object.Destroy();
        });
        dialog.OpenDialog();
        return dialog;
    }
}
