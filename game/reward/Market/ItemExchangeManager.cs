/*
 * Runs the market scene: it prepares the shared managers, loads the trades sorted by id and shows
 * them in an endless scroll whose rows are filled by index. That index is a place in
 * ExchangeItemDataList, not an id, and the confirmation and result dialogs receive the same one.
 * Both dialogs are made on first use and kept. After a trade the confirmation dialog calls
 * UpdateView, so that the rows follow the new stock, and closing leads back to the shop page of
 * the main menu.
 */
namespace Tessaron.Item.ItemExchange;

using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.MainMenu;
using Tessaron.Util;
using Tessaron.Weapon;

/// <summary>The market: things for other things, at fixed rates.</summary>
public sealed class ItemExchangeManager : SingletonComponent<ItemExchangeManager>
{
    /// <summary>Of the list, in canvas units.</summary>
    public const float ScrollMaxHeight = 880;

    public const BgmDefine Bgm = BgmDefine.ItemExchange;

    [Field] CommonInfiniteScroll scroll;
    [Field] CanvasRect pfbRow;

    /// <summary>The list, and how far down it may reach.</summary>
    [Field] CanvasRect trsScroll, trsScrollButtom;

    [Field] BackButton backButton;
    [Field] ItemExchangeConfirmationDialog itemExchangeConfirmationDialogPfb;
    [Field] ItemExchangeResultDialog itemExchangeResultDialogPfb;

    ItemExchangeConfirmationDialog? itemExchangeConfirmationDialog;
    ItemExchangeResultDialog? itemExchangeResultDialog;

    public IReadOnlyList<ExchangeItemData> ExchangeItemDataList { get; private set; } = [];

    /// <summary>Judges all rows anew, as after a visit to the shop.</summary>
    public void UpdateView() => scroll.ResetInfo();

    /// <summary>Fits the list into the window.</summary>
    public void AutoSetSize()
    {
        // The height is the distance from the list down to the marker, up to the maximum: from 300
        // down to -700 would be 1000, so 880 is taken.
        float height = Math.Min(trsScroll.Object.LocalPosition.Y - trsScrollButtom.Object.LocalPosition.Y, ScrollMaxHeight);
        // Resizing makes the scroll set up its rows again, so an unchanged height ends here.
        if (height == trsScroll.Size.Y)
            return;
        trsScroll.Size = trsScroll.Size with { Y = height };
        scroll.ResetCount(ExchangeItemDataList.Count);
    }

    public void OpenItemExchangeConfirmationDialog(int index)
    {
        // The copy is made once; later calls only give it a new index.
        itemExchangeConfirmationDialog ??= itemExchangeConfirmationDialogPfb.Copy(CommonBehaviourManager.I.CanvasSecond);
        itemExchangeConfirmationDialog.SetData(index);
        itemExchangeConfirmationDialog.OpenDialog();
    }

    public void OpenItemExchangeResultDialog(int index, int multiple)
    {
        itemExchangeResultDialog ??= itemExchangeResultDialogPfb.Copy(CommonBehaviourManager.I.CanvasSecond);
        itemExchangeResultDialog.SetDataAndOpen(index, multiple);
    }

    /// <summary>Back to the shop.</summary>
    public void OnClose() => Director.I.Fade.FadeOut(() =>
    {
        Director.I.Sound.PlayMainBgm(BgmDefine.MainMenu);
        // The main menu is told which page to open before the scene changes.
        Director.I.TempData.Add(TempKey.ToMainMenu, MainMenuManager.PageIndex.Shop);
        Director.I.Scene.ChangeScene(SceneName.MainMenu, true);
        Director.I.Resource.ReleaseLoadAll();
    }, FadeManager.FadeTime, true);

    protected override void OnCreated()
    {
        base.OnCreated();
        CommonBehaviourManager.I.Init();
        WeaponBehaviourManager.I.Init();
        // Rows ask this manager for names, icons and stock, so its tables have to be read before
        // OnStarted builds the list.
        ItemPatternBehaviourManager.I.Init();
        ExchangeItemDataList = [.. DataStore.ExchangeItem.LoadMaster().OrderBy(row => row.Id)];
        backButton.SetClick(OnClose);
        Director.I.BackKey.AddKeyCallback(Object, OnClose, true);
        // Things bought in the shop can change what the player is able to pay for, so the rows are
        // judged again when it closes.
        CommonBehaviourManager.I.Header!.SetShopCloseCallback(UpdateView);
        Director.I.Sound.PlayMainBgmSoon(Bgm, this);
        NoteVisit();
        Director.I.Fade.FadeIn(null, FadeManager.FadeTime);
    }

    protected override void OnStarted()
    {
        scroll.Init(pfbRow, InfoChange, ExchangeItemDataList.Count, OnScrollInit);
        // This may call ResetCount, so the scroll has to be initialised before it. From then on
        // each resize of the parent fits the list again.
        AutoSetSize();
        trsScroll.Parent!.Resized += AutoSetSize;
    }

    protected override void OnDestroyed()
    {
        // When the game shuts down, the Director may be gone before this object.
        if (!Director.IsNull)
            Director.I.Sound.ClearBgm(Bgm);
    }

    /// <summary>Whoever was told of the market has seen it now.</summary>
    static void NoteVisit()
    {
        var lessons = DataStore.Tutorial.GetTutorialData();
        // Writes only on the first visit after the announcement; without the announcement, or once
        // noted, nothing is saved.
        if (!lessons.ItemExchangeOpenDialog || lessons.ItemExchangeTutorial)
            return;
        lessons.ItemExchangeTutorial = true;
        DataStore.Tutorial.SetTutorialData(lessons);
    }

    void OnScrollInit(List<CanvasRect> rows)
    {
        // Each row gets the scroll view, so that a drag that begins on one of its icons can still
        // move the list.
        foreach (var row in rows)
            row.Get<ItemExchangeRow>()!.SetScroll(scroll.Scroll);
    }

    static void InfoChange(CanvasRect row, int index) => row.Get<ItemExchangeRow>()!.SetData(index);
}
