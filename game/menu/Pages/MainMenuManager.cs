namespace Tessaron.MainMenu;

using System.Numerics;
using Tessaron.Character;
using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.MainMenu.BattleConfirmation;
using Tessaron.MainMenu.Event;
using Tessaron.Util;

/// <summary>The six pages of the main menu, side by side. A finger or a button at the foot leads from one to another.</summary>
public sealed class MainMenuManager : SingletonComponent<MainMenuManager>
{
    const float MoveTime = 0.2f;

    /// <summary>Pixels at the usual density that a swipe must have.</summary>
    const float DragDistance = 50;

    const int DefaultDpi = 480;

    [Field] ScrollRectListener scroll;
    [Field] BackGround backGround;
    [Field] HomeManager homeManager;
    [Field] DeckManager deckManager;
    [Field] BattleConfirmationManager battleConfirmation;
    [Field] MissionManager missionManager;
    [Field] PotentialManager potentialManager;
    [Field] EventManager eventManager;
    [Field] MainMenuPunitiveForceManger punitiveForceManger;
    [Field] ArrowGroup arrowGroup;

    /// <summary>On the way to the friends.</summary>
    [Field] NoticeControllerFriend friendNoticeIcon;

    /// <summary>In the order of the pages.</summary>
    [Field] FooterButton[] pageButtonList;

    /// <summary>Takes what lies below the head.</summary>
    [Field] SceneObject underHeaderParent;

    bool isInit;
    float shownWidth, dragBegin;
    Routine? move;
    InputPause pause;

    public enum PageIndex { None = -1, Shop, Deck, Home, Potential, Mission, Event }

    public PageIndex NowPage { get; private set; } = PageIndex.None;

    public BackGround BackGround => backGround;
    public HomeManager HomeManager => homeManager;
    public MissionManager MissionManager => missionManager;
    public EventManager EventManager => eventManager;
    public BattleConfirmationManager BattleConfirmation => battleConfirmation;
    public MainMenuPunitiveForceManger PunitiveForceManger => punitiveForceManger;
    public SceneObject UnderHeaderParent => underHeaderParent;

    FooterButton NowButton => pageButtonList[(int)NowPage];
    float PageWidth => scroll.Viewport.Size.X;

    public void HeaderInit()
    {
        CommonBehaviourManager.I.Init();
        MainMenuAsyncManager.NextProgression();
    }

    /// <summary>Shows the first page; the way into the menu goes on as soon as that has its data.</summary>
    public void Init()
    {
        if (isInit)
            return;
        isInit = true;
        CharacterBehaviourManager.I.Init();
        eventManager.Initialzie();
        deckManager.Init();
        missionManager.Init();
        potentialManager.Init();
        battleConfirmation.Init();
        punitiveForceManger.Init();
        friendNoticeIcon.Init(isFriendRequest: true, isFriendList: true);
        CommonBehaviourManager.I.Header!.MainMenuSetClick(ToGoldShop, ToGemShop);
        Director.I.UserCommon.SetCombatPoint();
        var first = Director.I.TempData.Get(TempKey.ToMainMenu, PageIndex.Home);
        Director.I.TempData.Remove(TempKey.ToMainMenu);
        var (kind, id, difficulty) = ReopenConfirmation();
        if (kind != StageKind.None)
            first = kind == StageKind.EventStage ? PageIndex.Event : PageIndex.Home;
        if (homeManager.SuspendData is { StageKind: StageKind.EventStage } battle)
            (first, id, difficulty) = (PageIndex.Event, battle.WorldId, battle.DifficultyLevel);
        if (first == PageIndex.Home)
            homeManager.serverInfoUpdateCallback = MainMenuAsyncManager.NextProgression;
        if (first == PageIndex.Event)
            eventManager.SetLoadEventDataCallback(MainMenuAsyncManager.NextProgression);
        for (int i = 0; i < pageButtonList.Length; i++)
            pageButtonList[i].Init(i, OnClickPageButton, ButtonOff, arrowGroup.Move);
        scroll.SetDragEvent(BeginSwipe, null, EndSwipe, null);
        scroll.Changed = Director.I.Sound.ScrollOnValueChanged;
        // Its refresh may lead on to the next step, so the page has to stand first.
        NowPage = first;
        Place(-PlaceOf(first));
        NowButton.SetOn();
        arrowGroup.Init((int)PageIndex.Shop, (int)PageIndex.Event, NowButton);
        BindWebPages();
        if (first == PageIndex.Shop)
        {
            if (Director.I.TempData.Get(TempKey.ToViedoGacha, false))
                ShopManager.I.SetCheckInFreeGachaWhenInit();
            ShopManager.I.SetLoadCall(MainMenuAsyncManager.NextProgression);
        }
        Director.I.TempData.Remove(TempKey.ToViedoGacha);
        ShopManager.I.LoadData();
        Enter(first, id, difficulty);
        if (first is PageIndex.Deck or PageIndex.Potential or PageIndex.Mission)
            MainMenuAsyncManager.NextProgression();
    }

    /// <summary>Makes it the present page and tells its place.</summary>
    /// <param name="eventWorldId">An event to show there.</param>
    public Vector2 GetPage(int index, int eventWorldId, int eventWorldDiff)
    {
        var page = (PageIndex)index;
        if (page != NowPage)
        {
            if (NowPage == PageIndex.Shop)
                ShopManager.I.OffIsView();
            NowPage = page;
            Enter(page, eventWorldId, eventWorldDiff);
        }
        return new(PlaceOf(page), 0);
    }

    /// <summary>The player sees the present page and can use it: what it has to explain begins.</summary>
    public void SetPageViewOn()
    {
        if (NowPage == PageIndex.Shop)
            ShopManager.I.OnIsView();
        if (NowPage == PageIndex.Deck)
            deckManager.OnIsView();
        if (NowPage == PageIndex.Potential)
            potentialManager.OnIsView();
    }

    public void OnClickPageButton(int buttonIndex, int eventWorldId)
    {
        move?.Stop();
        bool isNew = buttonIndex != (int)NowPage;
        float place = GetPage(buttonIndex, eventWorldId, 0).X;
        move = StartRoutine(Slide(-place, isNew));
        NowButton.SetOn();
        Director.I.Sound.PlaySe(SeDefine.ScrollMove);
    }

    /// <summary>Takes the mark from the present page.</summary>
    public void ButtonOff() => NowButton.SetOff();

    public void ToShop() => GoToShop(ShopManager.CornerIndex.Gacha);
    public void ToItemSetShop() => GoToShop(ShopManager.CornerIndex.Sale);
    public void ToItemShop() => GoToShop(ShopManager.CornerIndex.Item);
    public void ToGemShop() => GoToShop(ShopManager.CornerIndex.Gem);
    public void ToGoldShop() => GoToShop(ShopManager.CornerIndex.Gold);

    public void ToGachaShop() => ToShop();

    public void ToFreeGachaShop()
    {
        ShopManager.I.SetCheckInFreeGacha();
        GoTo(PageIndex.Shop);
    }

    public void ToMission() => pageButtonList[(int)PageIndex.Mission].ClickAction(FooterButton.NoneEventId);

    public void ToEventPage(int eventWorldId)
    {
        if (NowPage == PageIndex.Event)
            eventManager.FocusEnabled(eventWorldId, 0);
        else
            pageButtonList[(int)PageIndex.Event].ClickAction(eventWorldId);
    }

    /// <summary>False keeps all fingers off.</summary>
    public void SetEventSystemEnabled(bool isEnabled) => Director.I.Overlay.SetEnableCover(!isEnabled);

    /// <summary>Pages are as wide as the window, and the present one stays where it is.</summary>
    protected override void OnFrame()
    {
        if (NowPage != PageIndex.None && shownWidth != PageWidth && move is not { IsRunning: true })
            Place(-PlaceOf(NowPage));
    }

    protected override void OnDisabled() => pause.End();

    /// <summary>For a player who left it to change the hero or the basket. A new day has much to tell before, which would lie over and behind it.</summary>
    (StageKind Kind, int Id, int Difficulty) ReopenConfirmation()
    {
        var left = Director.I.TempData.Get(TempKey.BattleConfirmationToDeckEdit, (Kind: StageKind.None, Id: 0, Difficulty: 0));
        Director.I.TempData.Remove(TempKey.BattleConfirmationToDeckEdit);
        if (DataStore.Login.GetLogin())
            return left;
        if (left.Kind == StageKind.EventStage)
            eventManager.HeldEventController.BattleConfirmationPlayback(left.Id, left.Difficulty);
        else if (left.Kind != StageKind.None)
            homeManager.BattleConfirmationPlayback(left.Id, left.Difficulty);
        return left;
    }

    float PlaceOf(PageIndex page) => (int)page * PageWidth;

    void Place(float x)
    {
        shownWidth = PageWidth;
        scroll.Content.Offset = scroll.Content.Offset with { X = x };
    }

    void GoTo(PageIndex page)
    {
        if (NowPage != page)
            pageButtonList[(int)page].ClickAction(FooterButton.NoneEventId);
    }

    void GoToShop(ShopManager.CornerIndex corner)
    {
        ShopManager.I.SetCheckInCorner(corner);
        GoTo(PageIndex.Shop);
    }

    /// <summary>Each page brings up to date what it shows.</summary>
    void Enter(PageIndex page, int eventWorldId, int eventWorldDiff)
    {
        if (page == PageIndex.Home)
        {
            homeManager.SetBackGroundColor();
            homeManager.ShowHero();
            homeManager.InfoUpdate();
        }
        else
            backGround.SetDefaultColor();
        if (page == PageIndex.Mission)
            DataStore.Mission.SaveJudgeData(MissionJudge.DailyCheckMission, 1);
        if (page is PageIndex.Home or PageIndex.Mission)
            missionManager.UpdateData();
        if (page == PageIndex.Deck)
            deckManager.UpdateDeckView();
        if (page == PageIndex.Potential)
            potentialManager.CheckIn();
        if (page == PageIndex.Event)
            eventManager.FocusEnabled(eventWorldId, eventWorldDiff);
        if (page == PageIndex.Shop)
            ShopManager.I.ResetCorner();
    }

    void BindWebPages()
    {
        var dialogs = Director.I.Dialog;
        dialogs.SetWebViewMoveShopTop(ToShop);
        dialogs.SetWebViewMoveShopItem(ToItemShop);
        dialogs.SetWebViewMoveShopItemSet(ToItemSetShop);
        dialogs.SetWebViewMoveEventQuest(ToEventPage);
    }

    IEnumerator<Wait> Slide(float target, bool isNew)
    {
        pause.HoldCover();
        pause.HoldBackKey();
        scroll.Stop();
        float start = scroll.Content.Offset.X;
        for (float elapsed = 0; elapsed < MoveTime; elapsed += Time.UnscaledDelta)
        {
            Place(start + (target - start) * Ease.Out.Apply(elapsed / MoveTime));
            yield return Wait.NextFrame;
        }
        // The window may have changed its size on the way.
        Place(-PlaceOf(NowPage));
        pause.End();
        // On the way into the menu there is more to tell before the pages begin.
        if (isNew && !MainMenuAsyncManager.IsUnderWay)
            SetPageViewOn();
    }

    void BeginSwipe(PointerEvent pointer)
    {
        pause.HoldCover();
        pause.HoldBackKey();
        dragBegin = scroll.Content.Offset.X;
    }

    /// <summary>A short swipe, or one beyond the last page, slides back.</summary>
    void EndSwipe(PointerEvent pointer)
    {
        pause.End();
        float way = (scroll.Content.Offset.X - dragBegin) * Canvas.PixelsPerUnit, least = DragDistance * Input.Density / DefaultDpi;
        int page = (int)NowPage + (way > least ? -1 : way < -least ? 1 : 0);
        pageButtonList[Math.Clamp(page, 0, pageButtonList.Length - 1)].ClickAction(FooterButton.NoneEventId);
    }
}
