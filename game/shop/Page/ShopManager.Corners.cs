namespace Tessaron.MainMenu;

using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Util;

// Where the page stands, and which corner that is.
public sealed partial class ShopManager
{
    const float MoveTime = 0.2f;

    /// <summary>Left free above a corner to which one was led.</summary>
    const float HeaderSpace = 8;

    readonly UIVisibilityCheck visibility = new();
    CornerIndex nowCorner, checkInCorner;
    Routine? moveCoro;

    CanvasRect Content => scroll.Content;
    float ViewHeight => scroll.Viewport.Size.Y;

    /// <summary>It becomes the present page of the menu.</summary>
    public void ResetCorner()
    {
        if (!isInit)
            LoadDataWithDialog();
        Light(checkInCorner);
        checkInCorner = CornerIndex.Gacha;
        scroll.Stop();
        if (isInit)
        {
            CreateItemSets();
            PurchaseInit();
        }
        var lessons = MainMenuTutorialManager.I;
        if (!lessons.CheckSaleTutorial())
            return;
        lessons.SaveSaleTutorial();
        lessons.SetShopNotice(false);
    }

    public void OnIsView()
    {
        if (!isInit)
            return;
        scroll.Stop();
        Place(PlaceOf(nowCorner));
    }

    public void OffIsView() => Director.I.Purchase.StopPurchase();

    /// <summary>Shows the corner now, or when the page is entered next.</summary>
    public void SetCheckInCorner(CornerIndex corner)
    {
        if (IsNowPage)
            cornerButtonList[(int)corner].ClickAction();
        else
            checkInCorner = corner;
    }

    public void OnClickCornerButton(int buttonIndex)
    {
        moveCoro?.Stop();
        Light((CornerIndex)buttonIndex);
        moveCoro = StartRoutine(MoveEnumerator(nowCorner));
    }

    void Light(CornerIndex corner)
    {
        cornerButtonList[(int)nowCorner].SetOff();
        nowCorner = corner;
        cornerButtonList[(int)nowCorner].SetOn();
    }

    IEnumerator<Wait> MoveEnumerator(CornerIndex corner)
    {
        scroll.Stop();
        float start = Content.Offset.Y, target = PlaceOf(corner);
        for (float elapsed = 0; elapsed < MoveTime; elapsed += Time.UnscaledDelta)
        {
            Place(start + (target - start) * Math.Clamp(elapsed / MoveTime, 0, 1));
            yield return Wait.NextFrame;
        }
        Place(target);
        moveCoro = null;
    }

    /// <summary>After a visit to pantry or market the page stands where it was left.</summary>
    IEnumerator<Wait> WaitToMove()
    {
        yield return Wait.NextFrame;
        float left = Director.I.TempData.Get(TempKey.ItemShopPositionY, -1f);
        Director.I.TempData.Remove(TempKey.ItemShopPositionY);
        Place(left >= 0 ? left : PlaceOf(nowCorner));
    }

    void Place(float y) => Content.Offset = Content.Offset with { Y = Math.Clamp(y, 0, Math.Max(0, Content.Size.Y - ViewHeight)) };

    /// <summary>How far the page is scrolled when the corner is shown. The exchange is shown in the middle.</summary>
    float PlaceOf(CornerIndex corner) => corner == CornerIndex.Exchange
        ? StartOf(corner) + cornerTrsList[(int)corner].Size.Y / 2 - ViewHeight / 2
        : StartOf(corner) - HeaderSpace;

    /// <summary>From the top of the page to that of the corner.</summary>
    float StartOf(CornerIndex corner)
    {
        var rect = cornerTrsList[(int)corner];
        float top = -(rect.Object.LocalPosition.Y + rect.Rect.Top);
        return corner == CornerIndex.Exchange ? StartOf(CornerIndex.Item) + cornerTrsList[(int)CornerIndex.Item].Size.Y - rect.Size.Y : top;
    }

    /// <summary>That corner is lit which has reached the middle of the view.</summary>
    void OnScrollMove(ScrollView view)
    {
        Director.I.Sound.ScrollOnValueChanged(view);
        float y = Content.Offset.Y;
        if (!isInit || moveCoro != null || y < 0)
            return;
        var corner = CornerIndex.Gacha;
        foreach (var next in Enum.GetValues<CornerIndex>())
            if (cornerTrsList[(int)next].Object.IsActive && StartOf(next) < y + ViewHeight / 2)
                corner = next;
        if (corner != nowCorner)
            Light(corner);
        if (itemSetNotice.IsActive())
            RemoveSeenMarks();
    }

    /// <summary>A pack is new until it was wholly on the screen.</summary>
    void RemoveSeenMarks()
    {
        foreach (var row in itemSetButtonDic.Values)
            if (row.ItemShopData.IsNotice && visibility.IsVisible(Camera.Main!, row.Trs.GetWorldCorners()))
            {
                row.RemoveNewMark();
                DataStore.Item.SaveShopData(row.ItemShopData);
            }
    }
}
