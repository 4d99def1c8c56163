/*
 * Opens the address given to SetData as a page over the dialog, keeps the two aligned and turns
 * the tags that the page sends into actions. SetData has to come before OpenWebView, which wires
 * the page's events and the buttons and then opens the dialog. ShowPage, handed over as the open
 * action, is what lets OnFrame make the page visible. Tags go to ExecuteTagAction, which registers
 * a move to another screen as a close action and then calls CloseWebView, so the move hangs on the
 * closing of the dialog.
 */
namespace Tessaron.Util;

using System.Globalization;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.MainMenu;

/// <summary>Shows a page of the web in a dialog. The page can send tags that close it and lead to other screens.</summary>
public sealed class WebView : CommonDialog
{
    const string OpenOutside = "openext-", MoveToEventQuest = "move-eventquest";

    /// <summary>Where the page lies in the dialog.</summary>
    [Field] CanvasRect viewArea;

    /// <summary>
    /// A template may lack either button; the setters below then do nothing.
    /// </summary>
    [Field] CommonButton? commonButton1, commonButton2;

    WebViewData? webViewData;
    IPage? webViewObject;
    /// <summary>
    /// Set by ShowPage and not cleared on closing: once the page is disposed, OnFrame stops at the
    /// missing webViewObject instead.
    /// </summary>
    bool isOpen;
    Action? moveShopTopCallBack, moveShopItemCallBack, moveShopItemSetCallBack;
    Action<int>? moveEventQuestCallBack;

    public void SetData(WebViewData data) => webViewData = data;

    public void OpenWebView()
    {
        if (webViewData == null)
        {
            Log.Error("データが設定されていません。");
            return;
        }
        webViewObject = Services.Pages.Open(webViewData.Url.Replace(" ", "%20"));
        webViewObject.TagSent = tag =>
        {
            Log.Info($"CallFromJS[{tag}]");
            ExecuteTagAction(tag);
        };
        webViewObject.Failed = reason => Log.Warning($"CallOnError[{reason}]");
        webViewObject.Loaded = () => Log.Info($"CallOnLoaded[{webViewData.Url}]");
        SetFirstButton(CloseWebView);
        SetSecondButton(CloseWebView);
        SetOpenAction(ShowPage);
        OpenDialog();
        SetBackKey(CloseWebView);
    }

    public void CloseWebView()
    {
        DestoryWebView();
        CloseDialog();
    }

    /// <summary>
    /// Can run twice, from CloseWebView and again from OnDestroyed. The field is null after the
    /// first time, so the second does nothing.
    /// </summary>
    public void DestoryWebView()
    {
        webViewObject?.Dispose();
        webViewObject = null;
    }

    /// <summary>
    /// Adding null changes nothing, so a shop tag whose callback was not set just closes the
    /// dialog.
    /// </summary>
    public void AddCloseAction(Action? action) => closeCallback += action;

    public void SetFirstButton(Action action) => commonButton1?.SetClick(action);
    public void SetFirstButton(string text) => commonButton1?.SetText(text);
    public void SetFirstButton(Color color) => commonButton1?.SetColor(color);
    public void SetSecondButton(Action action) => commonButton2?.SetClick(action);
    public void SetSecondButton(string text) => commonButton2?.SetText(text);
    public void SetSecondButton(Color color) => commonButton2?.SetColor(color);

    public void SetMoveShopTop(Action? action) => moveShopTopCallBack = action;
    public void SetMoveShopItem(Action? action) => moveShopItemCallBack = action;
    public void SetMoveShopItemSet(Action? action) => moveShopItemSetCallBack = action;
    public void SetMoveEventQuest(Action<int>? action) => moveEventQuestCallBack = action;

    /// <summary>Lays the page over its place in the dialog.</summary>
    public void CalcurateMargins()
    {
        // Screen heights count from the lower edge, while a margin is the distance from its own
        // edge of the window. In a window of 1000 by 800, corners at (100, 700) and (900, 50) give
        // left 100, top 100, right 100 and bottom 50.
        var camera = Camera.Main!;
        var corners = viewArea.GetWorldCorners();
        var (topLeft, bottomRight) = (camera.ToScreen(corners[1]), camera.ToScreen(corners[3]));
        var window = GameLoop.Host.WindowSize;
        webViewObject?.SetMargins((int)topLeft.X, (int)(window.Y - topLeft.Y), (int)(window.X - bottomRight.X), (int)bottomRight.Y);
    }

    protected override void OnDestroyed() => DestoryWebView();

    /// <summary>
    /// The page lies above all else, so it makes room for dialogs over its own one, and for the one about a full disk: nobody could
    /// answer them. Nor is it seen while scenes change.
    /// </summary>
    protected override void OnFrame()
    {
        if (webViewObject == null)
            return;
        // The window may have changed its size.
        if (isOpen)
            CalcurateMargins();
        webViewObject.IsVisible = isOpen && Director.I.BackKey.IsOnTop(obj) && !Time.IsHeld && !Director.I.Fade.IsClosed;
    }

    void ShowPage()
    {
        CalcurateMargins();
        isOpen = true;
    }

    void ExecuteTagAction(string message)
    {
        // The rest of the tag is the address to open. This branch returns early, so the dialog
        // stays open behind it.
        if (message.Contains(OpenOutside))
        {
            Links.Open(message.Replace(OpenOutside, ""));
            return;
        }
        // The event quest tag carries its number: "move-eventquest12" leads to quest 12. If the
        // remainder is no number, the tag falls through to the warning.
        if (message == "move-gacha")
            SetCloseAction(MoveToGacha);
        else if (message == "move-pvp")
            SetCloseAction(() => Leave(SceneName.PvpTop));
        else if (message == "move-shoptop")
            AddCloseAction(moveShopTopCallBack);
        else if (message == "move-shopitem")
            AddCloseAction(moveShopItemCallBack);
        else if (message == "move-shopitemset")
            AddCloseAction(moveShopItemSetCallBack);
        else if (message.Contains(MoveToEventQuest) && int.TryParse(message.Replace(MoveToEventQuest, ""), CultureInfo.InvariantCulture, out int quest))
            AddCloseAction(() => moveEventQuestCallBack?.Invoke(quest));
        else if (message != "close")
            Log.Warning("タグの指定が正しくありません。");
        // Reached by unknown tags too, so they close the page after the warning.
        CloseWebView();
    }

    static void MoveToGacha()
    {
        Director.I.Sound.RegisterBgm(BgmDefine.Gacha);
        Director.I.Sound.LoadSound();
        // Stored before Leave, so that the entry is in place when the scene changes.
        Director.I.TempData.Add(TempKey.ToGacha, (GachaType.All, 0, SceneName.MainMenu, MainMenuManager.PageIndex.Home));
        Leave(SceneName.Gacha);
    }

    static void Leave(SceneName scene) => Director.I.Fade.FadeOut(() => Director.I.Scene.ChangeScene(scene, true), FadeManager.FadeTime, true);
}
