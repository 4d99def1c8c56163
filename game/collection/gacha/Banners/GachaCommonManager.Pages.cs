namespace Tessaron.Gacha;

using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.MainMenu;
using Tessaron.Util;

// The banners side by side. One stands in the middle, and only its buttons can be pressed.
public sealed partial class GachaCommonManager
{
    /// <summary>A drag at least this fast, in canvas units a second, turns a page; each further unit of speed one more.</summary>
    public const float DragMinSpeed = 300, DragSpeedUnit = 1500;

    /// <summary>Seconds from one page to another.</summary>
    public const float MoveTimeNormal = 0.5f, MoveTimeFast = 0.2f;

    [Field] FocusPickUpScroll scroll;
    [Field] ScrollRectListener scrollListener;
    [Field] DotPageTagGroup tagGroup;
    [Field] CanvasRect cornerPfb;

    Dictionary<CanvasRect, GachaCorner> gachaCornerDic = [];
    int nowCornerIndex;

    int LastCorner => gachaShopDataList.Count - 1;

    /// <summary>Prices may have changed, also for a shake that is offered beside a find.</summary>
    public event Action? PageViewUpdated;

    /// <summary>Shows all prices and counts as they are now.</summary>
    public void UpdatePageView()
    {
        if (gachaShopDataList.Count > 0)
            scroll.ResetInfo();
        SetGachaTicketStockCount();
        PageViewUpdated?.Invoke();
    }

    public void OnClickLeftJump() => Jump(nowCornerIndex > 0 ? nowCornerIndex - 1 : LastCorner);

    public void OnClickRightJump() => Jump(nowCornerIndex < LastCorner ? nowCornerIndex + 1 : 0);

    public void OnStartDrag() => GachaTutorialManager.I.SetArrow2Active(false);

    public void OnEndDrag()
    {
        float speed = scroll.Scroll.Velocity.X;
        int pages = (int)(-speed / DragSpeedUnit);
        int target = MathF.Abs(speed) < DragMinSpeed ? scroll.FocusIndex
            : speed < 0 ? Math.Min(LastCorner, nowCornerIndex + pages + 1)
            : Math.Max(0, nowCornerIndex + pages - 1);
        GoTo(target, MoveTimeNormal);
    }

    public void SetNowCornerIndex(int index)
    {
        nowCornerIndex = index;
        if (LastCorner > 0)
            tagGroup.SetNowPage(index);
        ListenToDrags(LastCorner > 0);
        foreach (var corner in gachaCornerDic.Values)
            corner.SetButtonEnable(nowCornerIndex);
    }

    /// <summary>Whoever takes out a ticket, or puts it away, means the banner that he sees.</summary>
    public void ComeBackHere() => Director.I.TempData.Add(TempKey.GachaBanner, gachaShopDataList[nowCornerIndex].GachaId);

    void BindPages()
    {
        scrollLeftButton.SetClick(OnClickLeftJump);
        scrollRightButton.SetClick(OnClickRightJump);
        scrollLeftButton.Object.IsActiveSelf = scrollRightButton.Object.IsActiveSelf = noneTips.IsActiveSelf = false;
    }

    void ShowPages()
    {
        string left = Director.I.TempData.Get(TempKey.GachaBanner, "");
        Director.I.TempData.Remove(TempKey.GachaBanner);
        nowCornerIndex = Math.Max(0, gachaShopDataList.FindIndex(banner => banner.GachaId == left));
        int count = gachaShopDataList.Count;
        scroll.Object.IsActiveSelf = count > 0;
        noneTips.IsActiveSelf = count == 0;
        scrollLeftButton.Object.IsActiveSelf = scrollRightButton.Object.IsActiveSelf = scroll.Scroll.IsHorizontal = count > 1;
        tagGroup.SetCount(count);
        if (count == 0)
            return;
        SetGachaTicketStockCount();
        scroll.Init(cornerPfb, InfoChange, count, InitItem);
        StartRoutine(ShowFirst());
    }

    IEnumerator<Wait> ShowFirst()
    {
        yield return Wait.NextFrame;
        scroll.SetFocusPos(nowCornerIndex);
        SetNowCornerIndex(nowCornerIndex);
    }

    void InitItem(List<CanvasRect> items)
    {
        gachaCornerDic = items.ToDictionary(item => item, item => item.Get<GachaCorner>()!);
        foreach (var corner in gachaCornerDic.Values)
            corner.Init(scroll.Scroll);
    }

    void InfoChange(CanvasRect item, int index)
    {
        gachaCornerDic[item].ChangeInfo(index);
        gachaCornerDic[item].SetButtonEnable(nowCornerIndex);
    }

    /// <summary>Round the end it takes longer, for it passes all others.</summary>
    void Jump(int target)
    {
        GachaTutorialManager.I.SetArrow2Active(false);
        GoTo(target, Math.Abs(target - nowCornerIndex) > 1 ? MoveTimeNormal : MoveTimeFast);
    }

    void GoTo(int target, float time)
    {
        nowCornerIndex = target;
        ListenToDrags(false);
        scroll.SetFocusPosUseCoro(target, SetNowCornerIndex, time);
    }

    void ListenToDrags(bool isOn)
    {
        if (isOn)
            scrollListener.SetDragEvent(_ => OnStartDrag(), null, _ => OnEndDrag(), null);
        else
            scrollListener.SetDragEvent(null, null, null, null);
    }
}
