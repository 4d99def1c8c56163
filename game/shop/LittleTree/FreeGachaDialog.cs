namespace Tessaron.MainMenu;

using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Util;
using Tessaron.Util.Header;
using Tessaron.Weapon;

/// <summary>A visit to the Little Tree: it drops five gifts for a clip, for a ticket, or for somebody whom it doesn't know yet.</summary>
public sealed class FreeGachaDialog : VideoRewardDialog
{
    public const ItemKind TicketId = ItemKind.VideoGachaTicket;
    public const string WaitClosedAnimationName = "WaitClosed", WaitShineAnimationName = "WaitShine";

    /// <summary>How many of each class fall at once.</summary>
    public static readonly IReadOnlyDictionary<GachaItemType, int> LimitDic = new Dictionary<GachaItemType, int>
    {
        [GachaItemType.Character] = 1, [GachaItemType.Weapon] = 2, [GachaItemType.Gold] = 1, [GachaItemType.Item] = 1,
    };

    static readonly ItemPatternData ticket = new(ItemType.Ticket, (int)TicketId, 1);

    /// <summary>On the button: what one pays with.</summary>
    [Field] Image okButtonIcon;

    [Field] Figure skeleton;

    /// <summary>Seen while it is awake, and while it sleeps.</summary>
    [Field] SceneObject[] awake, asleep;

    [Field] HeaderManager head;
    [Field] VideoRewardGroup videoRewardGroup;
    [Field] FreeGachaResultDialog resultDialogPfb;

    PrizeTable prizes = null!;
    Action? rewardRefrshCallBack, updateViewCallBack;
    bool isIgnoreCoolTime, isFirst;

    /// <summary>Whether a clip counts that was watched for the tree.</summary>
    public bool IsPlayingAnimation { get; private set; }

    static ItemPatternBehaviourManager Road => ItemPatternBehaviourManager.I;

    protected override long RemainingTime => isIgnoreCoolTime ? 0 : Director.I.Ad.GetFreeGachaIntervalTime();

    /// <param name="action">Called when the player has seen all gifts.</param>
    public void SetRewardRefrshCallBack(Action? action) => rewardRefrshCallBack = action;

    /// <param name="action">Called when gifts have fallen.</param>
    public void SetUpdateViewCallBack(Action? action) => updateViewCallBack = action;

    /// <param name="body">What the tree says.</param>
    /// <param name="icon">What one pays with; null for nothing.</param>
    /// <param name="isIgnoreCoolTime">Whether it doesn't matter when it was visited last.</param>
    public void OpenDialogAndSetData(string body, Sprite? icon, bool isIgnoreCoolTime)
    {
        this.isIgnoreCoolTime = isIgnoreCoolTime;
        isFirst = MainMenuTutorialManager.I.CheckFreeGachaFirst();
        SetContent(body);
        okButtonIcon.Sprite = icon;
        videoRewardGroup.Refrsh(false);
        head.Init(false);
        IsBakckey = FreeGachaTutorialManager.IsNull;
        SetOpenAction(IsBakckey ? null : () => FreeGachaTutorialManager.I.Step5(okButton));
        OpenDialog();
    }

    public override void VideoActivity(bool isActive)
    {
        base.VideoActivity(isActive);
        foreach (var part in awake)
            part.IsActiveSelf = isActive;
        foreach (var part in asleep)
            part.IsActiveSelf = !isActive;
        okButtonIcon.Object.IsActiveSelf = isActive && okButtonIcon.Sprite != null;
        skeleton.Player.Set(isActive ? WaitShineAnimationName : WaitClosedAnimationName, true);
    }

    public override void OnClickVideoButton()
    {
        CloseDialog();
        if (!isFirst && WeaponBehaviourManager.I.CheckWeaponOverAndOpenDialog())
            return;
        if (isIgnoreCoolTime)
            Drop();
        else
            Director.I.Ad.PlayVideo(Drop, null);
    }

    /// <summary>Five gifts in any order.</summary>
    public List<ItemPatternData> GetGachaItem()
    {
        var taken = LimitDic.Keys.ToDictionary(type => type, _ => 0);
        var gifts = new List<ItemPatternData>();
        while (gifts.Count < LimitDic.Values.Sum())
        {
            var gift = prizes.Draw(type => taken[type] < LimitDic[type]);
            taken[gift.Type.ChangeType()]++;
            gifts.Add(gift);
        }
        return gifts;
    }

    protected override string Format(long seconds) => FreeGachaGroup.Format(seconds);

    protected override void OnCreated()
    {
        base.OnCreated();
        IEnumerable<GachaItemData> items = DataStore.FreeGacha.LoadItemMaster();
        if (MainMenuTutorialManager.I.CheckFreeGachaFirst())
            items = items.Where(IsGoodForBeginners);
        prizes = new(DataStore.FreeGacha.LoadProbabilityMaster(), items);
    }

    /// <summary>The first ones are no mere fillers.</summary>
    static bool IsGoodForBeginners(GachaItemData item) =>
        item.Type != ItemType.Weapon || WeaponBehaviourManager.I.GetWeapon(item.Id) is { MaxLevel: > 1 } or { WeaponType: WeaponType.Shield };

    void Drop()
    {
        if (Pay() is not { } found)
            return;
        // The player knows the tree now. A guide has seen to the mark on the shop already.
        if (isFirst && FreeGachaTutorialManager.IsNull)
            MainMenuTutorialManager.I.SetShopNotice(false);
        if (!isIgnoreCoolTime || isFirst)
            Director.I.Ad.SetPushGetFreeGacha();
        if (found.Views.Any(view => view.type is ItemType.Weapon or ItemType.Character))
            Director.I.UserCommon.SetCombatPoint();
        resultDialogPfb.Copy(CommonBehaviourManager.I.CanvasFront).SetDataAndOpen(found, rewardRefrshCallBack);
        updateViewCallBack?.Invoke();
    }

    /// <summary>Null, and nothing has changed, if it can't be paid any more.</summary>
    Prizes? Pay()
    {
        Prizes? found = null;
        var ads = Director.I.Ad;
        if (isFirst)
            Road.Commit(() =>
            {
                MainMenuTutorialManager.I.SaveFreeGachaTutorial();
                ads.UpdateGetFreeGachaTime();
                Give();
            });
        else if (isIgnoreCoolTime)
            Road.Pay([ticket], Give);
        else if (RemainingTime < 1)
            Road.Commit(() =>
            {
                ads.UpdateGetFreeGachaTime();
                IsPlayingAnimation = true;
                ads.IncrementRewardBonusCount();
                IsPlayingAnimation = false;
                Give();
            });
        return found;

        void Give()
        {
            found = Prizes.Give(GetGachaItem());
            DataStore.UserFlag.SetBackUp(true);
            DataStore.Mission.SaveJudgeData(MissionJudge.DailyFreeGachaCount, 1);
        }
    }
}
