namespace Tessaron.Util;

using Tessaron.Define;
using Tessaron.Engine;

public sealed partial class DialogManager
{
    /// <summary>Pages are asked for with the time, so that no old copy is shown.</summary>
    const string Refresh = "?refresh=";

    /// <summary>Queues a page of the web.</summary>
    public void AddWebViewData(WebViewType type, string url) =>
        webViewManager.AddData(type, url.Contains(Refresh) ? url : $"{url}{Refresh}{Time.Date.ToUnixTimeSeconds()}");

    public void ClearWebViewData() => webViewManager.ClearDataList();

    /// <summary>Shows the queued pages one after another.</summary>
    public void OpenWebViewList() => webViewManager.OpenWebViewList();

    /// <summary>Shows this page and no other.</summary>
    public void OpenWebView(string url)
    {
        ClearWebViewData();
        AddWebViewData(WebViewType.Normal, url);
        OpenWebViewList();
    }

    public WebView? GetCurrentWebViewDailog() => webViewManager.CurrentWebView;

    public void SetWebViewLastCloseCallback(Action? action) => webViewManager.SetLastCloseCallback(action);

    public void SetWebViewMoveShopTop(Action action) => webViewManager.SetMoveShopTop(action);

    public void SetWebViewMoveShopItem(Action action) => webViewManager.SetMoveShopItem(action);

    public void SetWebViewMoveShopItemSet(Action action) => webViewManager.SetMoveShopItemSet(action);

    public void SetWebViewMoveEventQuest(Action<int> action) => webViewManager.SetMoveEventQuest(action);
}
