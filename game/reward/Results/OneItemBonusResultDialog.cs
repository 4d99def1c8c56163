namespace Tessaron.Util;

using Tessaron.Define;
using Tessaron.Engine;

/// <summary>One thing that was won, or several after each other. A tap anywhere leads on.</summary>
public sealed class OneItemBonusResultDialog : CommonDialog
{
    [Field] CommonItemIcon itemIcon;
    [Field] Label nameAndCountText;

    /// <summary>Those that come one by one.</summary>
    ItemViewData[] bonusDatas = [];
    int nowIndex;

    string? title;
    List<string>? titleList;
    Action? lastCloseCallBack;

    public static string DefaultTitle => Localization.GetText(LocalizeSheet.MainMenu, "CommonList", 32);

    public SceneObject Obj => obj;

    /// <param name="isUpdateTextManual">Whether the counters in the head run up, too.</param>
    public void SetDataAndOpen(ItemViewData data, string? title, bool isUpdateTextManual)
    {
        bonusDatas = [];
        Open(data, title, () =>
        {
            if (isUpdateTextManual)
                ItemPatternBehaviourManager.I.SetGoldGemText(data);
        });
    }

    /// <summary>With each page that closes, the counters in the head run up.</summary>
    /// <param name="titleList">A title for each page, where there is no common one.</param>
    public void SetDataAndOpenOneByOne(ItemViewData[] bonusDatas, string? title, List<string>? titleList, Action? lastCloseCallBack)
    {
        (this.bonusDatas, this.title, this.lastCloseCallBack) = (bonusDatas, title, lastCloseCallBack);
        this.titleList = title == null ? titleList : null;
        nowIndex = 0;
        SetCloseAction(GoOn);
        OpenPage();
    }

    void GoOn()
    {
        ItemPatternBehaviourManager.I.SetGoldGemText(bonusDatas[nowIndex]);
        if (++nowIndex < bonusDatas.Length)
        {
            OpenPage();
            return;
        }
        bonusDatas = [];
        lastCloseCallBack?.Invoke();
    }

    void OpenPage() => Open(bonusDatas[nowIndex], titleList?.ElementAtOrDefault(nowIndex) is { Length: > 0 } own ? own : title, null);

    void Open(ItemViewData data, string? pageTitle, Action? opened)
    {
        SetTitle(pageTitle ?? DefaultTitle);
        itemIcon.SetData(data);
        nameAndCountText.Text = $"{data.name}　×{Thousands.Write(data.count)}";
        SetOpenAction(() =>
        {
            ItemPatternBehaviourManager.I.PlayItemGetSE(data.type, data.rare);
            opened?.Invoke();
        });
        OpenDialog();
    }
}
