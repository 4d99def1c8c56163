namespace Tessaron.Util.Header;

using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.MainMenu;

/// <summary>The strip over all screens outside battle: who plays, and what they own. It follows the player's status.</summary>
public sealed class HeaderManager : Component
{
    /// <summary>Seconds in which a counter comes to a new value.</summary>
    const float AniDefualtTransTime = 0.5f;

    const string Templete = Thousands.Format, PlainNumber = "{0}";

    [Field] ViewType viewType;
    [Field] ButtonClickStatus clickStatus = ButtonClickStatus.Everything;
    [Field] CommonTextAnim combatPointText, goldText, gemText;
    [Field] SceneObject userInfoObj, staminaObj, goldObj, gemObj;
    [Field] HeaderButton goldBtn, gemBtn;
    [Field] StaminaBar staminaBar;
    [Field] UserInfoTagManager userInfoTag;

    /// <summary>Keeps fingers off until the gold is counted.</summary>
    [Field] SceneObject goldAnimationCoverPfb;

    [Field] ShortShopManager shortShopPfb;

    SceneObject? goldAnimationCover;
    ShortShopManager? shortShop;
    Action? mainMenuGoldClickCallBack, mainMenuGemClickCallBack, shopEnterCallback, shopCloseCallback;
    bool isInitTextEvent;

    public enum ViewType { All, StaminaHide, NameStaminaHide, GemOnly, StaminaOnly }

    [Flags]
    public enum ButtonClickStatus { Nothing = 0, Stamina = 1, Gold = 2, Gem = 4, Everything = 7 }

    /// <summary>The quick shop over this screen has been closed.</summary>
    public event Action? ShopCloseEvent;

    public CommonTextAnim GoldText => goldText;
    public CommonTextAnim GemText => gemText;
    public CommonTextAnim CombatPointText => combatPointText;
    public HeaderButton GoldBtn => goldBtn;
    public HeaderButton GemBtn => gemBtn;
    public StaminaBar StaminaBar => staminaBar;
    public UserInfoTagManager UserInfoTag => userInfoTag;

    /// <summary>Whether taps on gold and gems open the quick shop, not the shop of the main menu.</summary>
    public bool IsClickOpenShortShop { get; private set; }

    /// <summary>Whether the quick shop shows things, too, when gold or gems opened it.</summary>
    public bool IsShowItem { get; private set; }

    public bool IsUserInfoActive { get => userInfoObj.IsActiveSelf; set => userInfoObj.IsActiveSelf = value; }
    public bool IsStaminaActive { get => staminaObj.IsActiveSelf; set => staminaObj.IsActiveSelf = value; }
    public bool IsGoldActive { get => goldObj.IsActiveSelf; set => goldObj.IsActiveSelf = value; }
    public bool IsGemActive { get => gemObj.IsActiveSelf; set => gemObj.IsActiveSelf = value; }

    /// <summary>Where dialogs of the head open; in battle that lies over all scenes.</summary>
    internal static SceneObject Front => CommonBehaviourManager.IsNull ? Director.I.Overlay.Content : CommonBehaviourManager.I.CanvasFront;

    static UserCommonManager Status => Director.I.UserCommon;

    /// <summary>Shows the player's status from now on.</summary>
    /// <param name="isResetCurrentGoldGem">Whether gold and gems that wait for a dialog are shown at once.</param>
    public void Init(bool isResetCurrentGoldGem)
    {
        ChangeViewType(viewType);
        ChangeClickStatus(clickStatus);
        SetHeaderButtonAction();
        if (isResetCurrentGoldGem)
            Status.ResetCurrentGoldGem();
        if (IsStaminaActive)
            staminaBar.InitStamina(this);
        goldText.SetText(Status.CurrentGold, Templete);
        gemText.SetText(Status.CurrentGem, Templete);
        if (IsUserInfoActive)
        {
            userInfoTag.SetInfoView();
            combatPointText.SetText(DataStore.User.GetUserCombatPoint(), PlainNumber);
        }
        InitTextEvent();
    }

    /// <summary>Listens to the player's status; more than once does nothing.</summary>
    public void InitTextEvent()
    {
        if (isInitTextEvent)
            return;
        isInitTextEvent = true;
        Status.OnGoldChanged += OnGoldChanged;
        Status.OnGemChanged += OnGemChanged;
        Status.OnCombatPointChanged += OnCombatPointChanged;
        Status.OnExpChanged += userInfoTag.UpdateExpInfo;
        Director.I.Scene.OnSceneChange += DestroyAction;
    }

    /// <summary>Stops listening, as before a change of scenes.</summary>
    public void DestroyAction()
    {
        if (!isInitTextEvent)
            return;
        isInitTextEvent = false;
        Status.OnGoldChanged -= OnGoldChanged;
        Status.OnGemChanged -= OnGemChanged;
        Status.OnCombatPointChanged -= OnCombatPointChanged;
        Status.OnExpChanged -= userInfoTag.UpdateExpInfo;
        Director.I.Scene.OnSceneChange -= DestroyAction;
        goldAnimationCover?.Destroy();
        ShopCloseEvent = null;
    }

    /// <summary>Moves to a panel over the battle, behind all else there.</summary>
    public void ShowIn(SceneObject panel, ViewType viewType, ButtonClickStatus clickStatus)
    {
        Object.SetParent(panel, keepWorldPlace: false);
        Object.SiblingIndex = 0;
        Object.IsActiveSelf = true;
        ChangeViewType(viewType);
        ChangeClickStatus(clickStatus);
    }

    public void ChangeViewType(ViewType viewType)
    {
        this.viewType = viewType;
        if (!Enum.IsDefined(viewType))
            return;
        IsUserInfoActive = viewType is ViewType.All or ViewType.StaminaHide;
        IsStaminaActive = viewType is ViewType.All or ViewType.StaminaOnly;
        IsGoldActive = viewType is ViewType.All or ViewType.StaminaHide or ViewType.NameStaminaHide;
        IsGemActive = viewType != ViewType.StaminaOnly;
    }

    /// <summary>Says what can be tapped. The stamina decides again at its next change.</summary>
    public void ChangeClickStatus(ButtonClickStatus clickStatus)
    {
        ChangeClickStatusExclusionStamina(clickStatus);
        staminaBar.SetClickAble(clickStatus.HasFlag(ButtonClickStatus.Stamina));
    }

    public void ChangeClickStatusExclusionStamina(ButtonClickStatus clickStatus)
    {
        this.clickStatus = clickStatus;
        goldBtn.SetClickAble(clickStatus.HasFlag(ButtonClickStatus.Gold));
        gemBtn.SetClickAble(clickStatus.HasFlag(ButtonClickStatus.Gem));
    }

    /// <summary>Taps on gold and gems open the quick shop.</summary>
    public void SetHeaderButtonAction()
    {
        goldBtn.SetClick(() => OpenGoldShop(null));
        gemBtn.SetClick(() => OpenGemShop(null));
        IsClickOpenShortShop = true;
    }

    /// <summary>In the main menu, gold and gems lead to its own shop. Elsewhere this does nothing.</summary>
    public void MainMenuSetClick(Action goldAction, Action gemAction)
    {
        if (!Director.I.Scene.CheckScene(SceneName.MainMenu))
            return;
        (mainMenuGoldClickCallBack, mainMenuGemClickCallBack) = (goldAction, gemAction);
        SetMainMenuButtonAction();
    }

    /// <summary>Goes back to the shop of the main menu, if this is its head.</summary>
    public void SetMainMenuButtonAction()
    {
        if (mainMenuGoldClickCallBack == null || mainMenuGemClickCallBack == null)
            return;
        goldBtn.SetClick(mainMenuGoldClickCallBack);
        gemBtn.SetClick(mainMenuGemClickCallBack);
        IsClickOpenShortShop = false;
    }

    public void OpenGoldShop(Action? enterAction) => OpenShortShop(ShortShopManager.CornerIndex.Gold, IsShowItem, enterAction);
    public void OpenGemShop(Action? enterAction) => OpenShortShop(ShortShopManager.CornerIndex.Gem, IsShowItem, enterAction);
    public void OpenItemShop(Action? enterAction) => OpenShortShop(ShortShopManager.CornerIndex.Item, isShowItem: true, enterAction);

    public void SetShopHideItem(bool isShowItem) => IsShowItem = isShowItem;
    public void SetShopEnterCallback(Action? action) => shopEnterCallback = action;
    public void SetShopCloseCallback(Action? action) => shopCloseCallback = action;

    public void OnGoldChanged(long value) => Count(goldText, value, Templete);
    public void OnGemChanged(long value) => Count(gemText, value, Templete);
    public void OnCombatPointChanged(int value) => Count(combatPointText, value, PlainNumber);

    /// <summary>Counts up gold that a dialog has just handed out.</summary>
    public void UpdateGoldWaitToStartAnimation(long addGold, float waitTime, float animationTime)
    {
        StopRoutines();
        StartRoutine(CountGold(addGold, waitTime, animationTime));
    }

    protected override void OnCreated() => InitTextEvent();

    /// <summary>The shop may lie over all scenes, but it belongs to this one.</summary>
    protected override void OnDestroyed()
    {
        DestroyAction();
        shortShop.Alive()?.Object.Destroy();
    }

    static void Count(CommonTextAnim text, long value, string format)
    {
        if (text.IsRunning)
            text.ChangeValue(value, time: AniDefualtTransTime, format: format);
        else
            text.SetText(value, format);
    }

    IEnumerator<Wait> CountGold(long addGold, float waitTime, float animationTime)
    {
        if (!goldAnimationCover.IsAlive())
            goldAnimationCover = goldAnimationCoverPfb.Copy(Director.I.Overlay.Content);
        yield return Wait.RealSeconds(waitTime);
        long start = Status.CurrentGold;
        Status.SetGoldEventValue(addGold);
        goldText.ChangeValue(Status.CurrentGold, start, animationTime, Templete);
        goldAnimationCover.Destroy();
    }

    void OpenShortShop(ShortShopManager.CornerIndex corner, bool isShowItem, Action? enterAction)
    {
        if (!shortShop.IsAlive())
            shortShop = shortShopPfb.Copy(Front);
        shortShop.OnOpen(corner, isShowItem, isShowGold: IsGoldActive && goldBtn.IsEnable,
            () =>
            {
                enterAction?.Invoke();
                shopEnterCallback?.Invoke();
            },
            () =>
            {
                ShopCloseEvent?.Invoke();
                shopCloseCallback?.Invoke();
            });
    }
}
