/*
 * Holds a queue of pages and works through it with one live WebView at a time. AddData fills the
 * queue, and OpenWebViewList takes one entry, copies the template for its type and hands the copy
 * its data and callbacks. When that page closes, GoOn removes it and opens the next one, or calls
 * the last close callback once the queue is empty. Init and the setters have to run before
 * OpenWebViewList, because each page gets its parent and its move callbacks at that moment.
 */
namespace Tessaron.Util;

using Tessaron.Define;
using Tessaron.Engine;

/// <summary>Shows queued pages of the web one after another, each in a dialog.</summary>
public sealed class WebViewManager : Component
{
    /// <summary>Of the button that leads to the next page.</summary>
    public static readonly ByteColor NextColor = ColorDefine.NextPageButton;

    [Field] WebView standardWebViewTemplate, fullScreenWebViewTemplate, termsOfServiceTemplate;

    readonly List<WebViewData> webViewDataList = [];
    SceneObject webViewRoot;
    Action<CommonDialog>? addDialogListCallback, removeDialogListCallback;
    Action? lastCloseCallback;
    Action? moveShopTopCallBack, moveShopItemCallBack, moveShopItemSetCallBack;
    Action<int>? moveEventQuestCallBack;

    /// <summary>The page that is shown now.</summary>
    public WebView? CurrentWebView { get; private set; }

    public void Init(SceneObject dialogRoot) => webViewRoot = dialogRoot;

    /// <summary>
    /// Only queues the page; nothing is shown until OpenWebViewList runs.
    /// </summary>
    public void AddData(WebViewType type, string url) => webViewDataList.Add(new(type, url));

    public void ClearDataList() => webViewDataList.Clear();

    public void SetLastCloseCallback(Action? callback) => lastCloseCallback = callback;

    public void SetAddDialogListCallback(Action<CommonDialog> callback) => addDialogListCallback = callback;

    public void SetRemoveDialogListCallback(Action<CommonDialog> callback) => removeDialogListCallback = callback;

    public void SetMoveShopTop(Action action) => moveShopTopCallBack = RemoveBefore(action);

    public void SetMoveShopItem(Action action) => moveShopItemCallBack = RemoveBefore(action);

    public void SetMoveShopItemSet(Action action) => moveShopItemSetCallBack = RemoveBefore(action);

    public void SetMoveEventQuest(Action<int> action) => moveEventQuestCallBack = quest =>
    {
        RemoveWebView();
        action(quest);
    };

    public void OpenWebViewList()
    {
        // With an empty queue this returns before anything is removed, so a page that is still
        // shown stays, and the last close callback is not called.
        if (webViewDataList.Pop() is not { } data)
            return;
        RemoveWebView();
        var page = CurrentWebView = TemplateOf(data.Type).Copy(webViewRoot);
        page.SetData(data);
        page.SetMoveShopTop(moveShopTopCallBack);
        page.SetMoveShopItem(moveShopItemCallBack);
        page.SetMoveShopItemSet(moveShopItemSetCallBack);
        page.SetMoveEventQuest(moveEventQuestCallBack);
        page.OpenWebView();
        page.SetCloseAction(GoOn);
        addDialogListCallback?.Invoke(page);
        if (data.Type == WebViewType.FullScreen)
            NameFirstButton(page);
    }

    public void RemoveWebView()
    {
        // Also covers a page whose object was destroyed elsewhere, for which neither the callback
        // nor Destroy must run.
        if (!CurrentWebView.IsAlive())
            return;
        // The listener is told while the dialog still exists, and CurrentWebView is cleared only
        // afterwards.
        removeDialogListCallback?.Invoke(CurrentWebView);
        CurrentWebView.Object.Destroy();
        CurrentWebView = null;
    }

    /// <summary>
    /// Drops the waiting pages as well and does not go through GoOn, so the last close callback
    /// stays silent.
    /// </summary>
    public void RemoveAllWebView()
    {
        RemoveWebView();
        ClearDataList();
    }

    /// <summary>
    /// The page is looked up when the action runs, not when it is set, so whichever page is current
    /// by then is removed before the move.
    /// </summary>
    Action RemoveBefore(Action action) => () =>
    {
        RemoveWebView();
        action();
    };

    WebView TemplateOf(WebViewType type) => type switch
    {
        WebViewType.TermsOfService => termsOfServiceTemplate,
        WebViewType.FullScreen => fullScreenWebViewTemplate,
        _ => standardWebViewTemplate,
    };

    void GoOn()
    {
        RemoveWebView();
        if (webViewDataList.Count > 0)
            OpenWebViewList();
        else
            lastCloseCallback?.Invoke();
    }

    void NameFirstButton(WebView page)
    {
        // The page being shown has already left the queue, so a count of 0 means that it is the
        // last. With two pages queued, the first gets the "next" look and the second the closing
        // one.
        bool isLast = webViewDataList.Count == 0;
        page.SetFirstButton(isLast ? ColorDefine.YesButton : NextColor);
        page.SetFirstButton(isLast
            ? Localization.GetText(LocalizeSheet.Common, "CommonList", 13)
            : Localization.GetText(LocalizeSheet.MainMenu, "WebViewDialog_Next", -1));
    }
}
