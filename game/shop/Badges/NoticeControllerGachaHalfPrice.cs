namespace Tessaron.MainMenu;

using System.Globalization;
using Tessaron.Data;
using Tessaron.Data.Network;
using Tessaron.Engine;
using Tessaron.Util;

/// <summary>Counts down to the end of the first gacha that the player can still draw at half its price. One that stays only tells of it.</summary>
public sealed class NoticeControllerGachaHalfPrice : NoticeController
{
    [Field] Label timeText;

    long end, shownLeft;

    /// <param name="dataGetTiming">When the list arrived: its times count from then.</param>
    public void Init(long dataGetTiming, IReadOnlyList<GachaShopData>? gachaShopDataList)
    {
        SetActive(false);
        var usedUp = DataStore.HalfPriceGacha.GetUserHalfPriceGachaList()
            .Where(gacha => !gacha.IsSingle && !gacha.IsMultiple).Select(gacha => gacha.GachaId).ToHashSet();
        long remaining = (gachaShopDataList ?? [])
            .Where(gacha => gacha.IsHalfPrice && gacha.RemainingTime > 0 && !usedUp.Contains(gacha.GachaId))
            .Select(gacha => gacha.RemainingTime).DefaultIfEmpty().Min();
        if (remaining > 0)
            SetTimer(remaining, dataGetTiming);
    }

    /// <summary>Once the time is over, the last text stays until the offers are loaded anew.</summary>
    public void SetTimer(long remainingTime, long dataGetTiming)
    {
        (end, shownLeft) = (remainingTime + dataGetTiming, 0);
        SetActive(true);
        OnFrame();
    }

    protected override void OnFrame()
    {
        long left = end - Director.I.UserCommon.GetNowTime();
        if (left < 1 || left == shownLeft)
            return;
        shownLeft = left;
        timeText.Text = left >= ShopManager.RemainingTimeViewLimit ? "-50%" : string.Create(CultureInfo.InvariantCulture,
            $"{left / UserCommonManager.UnitHour}:{left % UserCommonManager.UnitHour / UserCommonManager.UnitMinute:00}:{left % UserCommonManager.UnitMinute:00}");
    }
}
