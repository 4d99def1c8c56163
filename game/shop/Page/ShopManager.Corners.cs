namespace Tessaron.MainMenu;

using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Util;

// Where the page stands when somebody comes, and what he was sent to.
public sealed partial class ShopManager
{
    [Field] ShopCorners corners;

    readonly UIVisibilityCheck visibility = new();
    CornerIndex checkInCorner;

    /// <summary>It becomes the present page of the menu.</summary>
    public void ResetCorner()
    {
        if (!isInit)
            LoadDataWithDialog();
        corners.Light((int)checkInCorner);
        checkInCorner = CornerIndex.Gacha;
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
        if (isInit)
            corners.Place(corners.Now);
    }

    /// <summary>Something that lay over the page had dealings of its own with the store.</summary>
    public void ContinueSelling()
    {
        if (isInit && IsNowPage)
            PurchaseInit();
    }

    public void OffIsView() => Director.I.Purchase.StopPurchase();

    /// <summary>Shows the corner now, or when the page is entered next.</summary>
    public void SetCheckInCorner(CornerIndex corner)
    {
        if (IsNowPage)
            corners.Click((int)corner);
        else
            checkInCorner = corner;
    }

    /// <summary>After a visit to pantry or market the page stands where it was left.</summary>
    IEnumerator<Wait> WaitToMove()
    {
        yield return Wait.EndOfFrame;
        float left = Director.I.TempData.Get(TempKey.ItemShopPositionY, -1f);
        Director.I.TempData.Remove(TempKey.ItemShopPositionY);
        if (left >= 0)
            corners.Way = left;
        else
            corners.Place(corners.Now);
    }

    /// <summary>A pack is new until it was wholly on the screen.</summary>
    void RemoveSeenMarks()
    {
        if (!isInit || !itemSetNotice.IsActive())
            return;
        foreach (var row in itemSetButtonDic.Values)
            if (row.ItemShopData.IsNotice && visibility.IsVisible(Camera.Main!, row.Trs.GetWorldCorners()))
            {
                row.RemoveNewMark();
                DataStore.Item.SaveShopData(row.ItemShopData);
            }
    }
}
