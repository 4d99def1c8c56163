namespace Tessaron.Gacha;

using Tessaron.Data;
using Tessaron.Data.Network;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Network;
using Tessaron.Util;

// What hangs on the tree just now, and what of it is free or cheap.
public sealed partial class GachaCommonManager
{
    /// <summary>Said when the server holds no banner for this scene.</summary>
    [Field] SceneObject noneTips;

    /// <summary>Counts down to the next free shake.</summary>
    [Field] FreeGachaTimerCounter freeGachaCounter;

    readonly BannerDownloader bannerDownloader = new();
    readonly Dictionary<string, Sprite> bannerDic = [];

    List<GachaShopData> gachaShopDataList = [];
    long shopDataGetTiming;
    bool isCanFreeGacha;

    public GachaShopData GetGachaShopData(int index) => gachaShopDataList[index];

    /// <summary>The picture; null if there is none.</summary>
    public Sprite? GetGachaShopData(string gachaId) => bannerDic.TryGetValue(gachaId, out var picture) ? picture : null;

    /// <summary>Asks the server anew and begins with the first banner.</summary>
    public void ServerLoadData()
    {
        Director.I.Dialog.ShowLoadingDialogManual();
        Director.I.Dialog.IsLoadingManual = true;
        AppRestClient.GetGachaEventHeld(TakeEvents, OnError, isBackGround: false);
    }

    /// <summary>Only when no ticket pays.</summary>
    public bool GetUserHalfPriceData(string gachaId, out UserHalfPriceGachaData data)
    {
        data = (IsTicketMode ? null : DataStore.HalfPriceGacha.GetHalfPriceGachaData(gachaId))!;
        return data != null;
    }

    /// <summary>Whether the next shake costs half.</summary>
    public bool CheckIsHalf(string gachaId, GachaMode mode) =>
        GetUserHalfPriceData(gachaId, out var half) && (mode == GachaMode.Multi ? half.IsMultiple : half.IsSingle && !GetFreeGachaFlag());

    /// <summary>Each first shake costs half only once.</summary>
    public void SaveUserHalfPriceData(string gachaId, GachaMode mode)
    {
        if (!GetUserHalfPriceData(gachaId, out var half))
            return;
        if (mode == GachaMode.Multi)
            half.IsMultiple = false;
        else if (mode == GachaMode.Single)
            half.IsSingle = false;
        else
            Log.Warning("GachaModeが間違っている");
        DataStore.HalfPriceGacha.SaveHalfPriceGachaData(half);
    }

    /// <summary>Whether the next single shake is free, on whatever banner.</summary>
    public bool GetFreeGachaFlag() => isCanFreeGacha && !IsTicketMode;

    public void SetFreeGachaFalse() => isCanFreeGacha = false;

    /// <summary>The next one comes at midnight, also for whoever stays here.</summary>
    public void AwaitFreeGacha() => UserRestClient.GetFreeGachaCountDown(
        seconds =>
        {
            if (freeGachaCounter.IsAlive())
                freeGachaCounter.Init(seconds, OnFreeGachaCountDownOver);
        }, null, isBackGround: true);

    /// <param name="remainingTime">Seconds that were left when the list came.</param>
    public long GetNowRemainingTime(long remainingTime) => remainingTime + shopDataGetTiming - Status.GetNowTime();

    /// <summary>Whether a banner has ended; then the player is told, and all is asked for anew.</summary>
    public bool CheckGachaShopTimeOver(int index)
    {
        if (GetNowRemainingTime(gachaShopDataList[index].RemainingTime) > 0)
            return false;
        TellTimeOver();
        ServerLoadData();
        return true;
    }

    /// <summary>Without its banners there is nothing to do here.</summary>
    public void OnError(int code) => Director.I.Dialog.OpenErrorDialog(code).AddCloseAction(OnClose);

    /// <summary>A newer offer gives both halves again.</summary>
    static void UpdateHalfPrices(List<HalfPriceGachaData> offers)
    {
        var known = DataStore.HalfPriceGacha.GetUserHalfPriceGachaList();
        DataStore.HalfPriceGacha.SaveHalfPriceGachaDataList([.. offers.DistinctBy(offer => offer.GachaId).Select(offer =>
        {
            var half = known.Find(half => half.GachaId == offer.GachaId) ?? new() { GachaId = offer.GachaId, Version = int.MinValue };
            if (half.Version < offer.Version)
                (half.IsSingle, half.IsMultiple, half.Version) = (true, true, offer.Version);
            else if (offer.Version < half.Version)
            {
                half.IsSingle = half.IsMultiple = false;
                Log.Warning("初回半額ガチャでバージョンに異常値が入っています。");
            }
            return half;
        })]);
    }

    void TakeEvents(GachaEventHeldData events)
    {
        isCanFreeGacha = false;
        UpdateHalfPrices(events.HalfPriceGachaDatas);
        if (events.IsFreeGacha && !IsTicketMode)
            UserRestClient.GetFreeGachaCountDown(TakeFreeDraw, OnError, isBackGround: false);
        else
            AskForBanners();
    }

    void TakeFreeDraw(long seconds)
    {
        isCanFreeGacha = seconds == 0;
        if (seconds > 0)
            freeGachaCounter.Init(seconds, OnFreeGachaCountDownOver);
        AskForBanners();
    }

    void OnFreeGachaCountDownOver()
    {
        isCanFreeGacha = true;
        if (GetFreeGachaFlag())
            UpdatePageView();
    }

    void AskForBanners() => ShopRestClient.GetGachaShopData(TakeBanners, OnError, isBackGround: false);

    void TakeBanners(List<GachaShopData> banners)
    {
        gachaShopDataList = banners;
        shopDataGetTiming = Status.GetNowTime();
        int left = banners.Count;
        if (left == 0)
            OnAllDataCompleted();
        foreach (var banner in banners)
            bannerDownloader.UpdateGachaBanner(banner.GachaId, banner.ImageName.NowText, picture =>
            {
                if (picture is { } sprite)
                    bannerDic.TryAdd(banner.GachaId, sprite);
                if (--left == 0)
                    OnAllDataCompleted();
            });
    }

    void OnAllDataCompleted()
    {
        Director.I.Dialog.EndLoading();
        if (!scroll.IsAlive())
            return;
        var held = gachaShopDataList.Where(banner => banner.RemainingTime > 0);
        if (GachaTutorialManager.I.CheckGachaTutorial())
            held = held.OrderBy(banner => banner.GachaType != GachaType.Weapon).ThenBy(banner => banner.Priority);
        else
            held = held.OrderBy(banner => banner.Priority);
        gachaShopDataList = [.. held];
        DataStore.User.DeleteGachaSeedByAvailabilityId([.. gachaShopDataList.Select(banner => banner.GachaId)]);
        if (sceneType != GachaType.All)
            gachaShopDataList.RemoveAll(banner => banner.GachaType != sceneType);
        if (IsTicketMode)
            foreach (var banner in gachaShopDataList)
                (banner.SinglePayType, banner.SinglePrice, banner.MultiPayType, banner.MultiPrice) = (GachaPayType.Ticket, 1, GachaPayType.Ticket, banner.MultiCount);
        ShowPages();
    }
}
