namespace Tessaron.MainMenu;

using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Util;

// Where the page stands when somebody comes, and what he was sent to.
public sealed partial class ShopManager
{
    [Field] ShopCorners corners;
    [Field] FreeGachaTutorialManager freeGachaTutorialPfb;

    readonly UIVisibilityCheck visibility = new();
    CornerIndex checkInCorner;
    bool isCheckInFreeGacha;

    /// <summary>Whether the player came for one of the other corners, and not just to look.</summary>
    bool isOnErrand;

    /// <summary>It becomes the present page of the menu.</summary>
    public void ResetCorner()
    {
        if (!isInit)
            LoadDataWithDialog();
        gachaTicketNotice.ReLoad();
        corners.Light((int)checkInCorner);
        isOnErrand = checkInCorner != CornerIndex.Gacha;
        checkInCorner = CornerIndex.Gacha;
        if (isInit)
        {
            freeGachaGroup.UpdateView();
            CreateItemSets();
            PurchaseInit();
            PlaceAtCorner();
        }
        var lessons = MainMenuTutorialManager.I;
        if (!lessons.CheckSaleTutorial())
            return;
        lessons.SaveSaleTutorial();
        lessons.SetShopNotice(false);
    }

    /// <summary>The player sees the page. Newcomers are led on to the boughs, and later, once there is time for it, to the Little Tree.</summary>
    public void OnIsView()
    {
        var lessons = MainMenuTutorialManager.I;
        lessons.ToGachaTutorial?.Step4();
        if (!isInit || isOnErrand || !lessons.CheckFreeGachaTutorial() || !FreeGachaTutorialManager.IsNull)
            return;
        var guide = MainMenuTutorialManager.CreateGuide(freeGachaTutorialPfb);
        guide.StartTutorial(freeGachaGroup.Button, () => ToFreeGacha(guide.Step3));
    }

    /// <summary>Something that lay over the page had dealings of its own with the store.</summary>
    public void ContinueSelling()
    {
        if (isInit && IsNowPage)
            PurchaseInit();
    }

    public void OffIsView()
    {
        Director.I.Purchase.StopPurchase();
        medalGachaGroup.CacheClear();
    }

    /// <summary>Shows the corner now, or when the page is entered next.</summary>
    public void SetCheckInCorner(CornerIndex corner)
    {
        LoadMissing();
        if (IsNowPage)
            corners.Click((int)corner);
        else
            checkInCorner = corner;
    }

    /// <summary>Shows the Little Tree now, or when the page is entered next.</summary>
    public void SetCheckInFreeGacha()
    {
        LoadMissing();
        if (IsNowPage)
            ToFreeGacha(null);
        else
            SetCheckInFreeGachaWhenInit();
    }

    /// <summary>The page may have stayed empty when the player came to it.</summary>
    void LoadMissing()
    {
        if (!isInit && IsNowPage)
            LoadDataWithDialog();
    }

    /// <summary>The page isn't built yet, and will begin at the Little Tree.</summary>
    public void SetCheckInFreeGachaWhenInit() => (checkInCorner, isCheckInFreeGacha) = (CornerIndex.Gacha, true);

    /// <param name="arrived">Called when it is in the middle of the page.</param>
    public void ToFreeGacha(Action? arrived) => corners.MoveTo(freeGachaGroup.Object.Get<CanvasRect>()!, arrived);

    /// <summary>After a visit to pantry or market the page stands where it was left, unless the player was sent to the Little Tree.</summary>
    IEnumerator<Wait> WaitToMove()
    {
        yield return Wait.EndOfFrame;
        float left = Director.I.TempData.Get(TempKey.ItemShopPositionY, -1f);
        Director.I.TempData.Remove(TempKey.ItemShopPositionY);
        if (left >= 0 && !isCheckInFreeGacha)
            corners.Way = left;
        else
            PlaceAtCorner();
    }

    void PlaceAtCorner()
    {
        if (isCheckInFreeGacha)
            corners.Place(freeGachaGroup.Object.Get<CanvasRect>()!);
        else
            corners.Place(corners.Now);
        isCheckInFreeGacha = false;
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
