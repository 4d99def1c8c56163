namespace Tessaron.Util;

using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;

// Shows what was won or bought.
public sealed partial class ItemPatternBehaviourManager
{
    /// <param name="isUpdateTextManual">Whether the counters in the head run up now, since they stood still while the gift was given.</param>
    public void OpenRewardDailog(ItemPatternData item, string? title, Action? closeCallBack, bool isUpdateTextManual) => throw new NotImplementedException();

    /// <inheritdoc cref="OpenRewardDailog(ItemPatternData, string?, Action?, bool)"/>
    public void OpenRewardDailog(IList<ItemPatternData> itemList, string? title, Action? closeCallBack, bool isUpdateTextManual) => throw new NotImplementedException();

    /// <inheritdoc cref="OpenRewardDailog(ItemPatternData, string?, Action?, bool)"/>
    public void OpenRewardDailog(List<ItemViewData> itemList, string? title, Action? closeCallBack, bool isUpdateTextManual) => throw new NotImplementedException();

    /// <summary>Each thing stands in the list once.</summary>
    public void OpenRewardMultiDailogToMerger(IList<ItemPatternData> itemList, string? title, Action? closeCallBack, bool isUpdateTextManual) => throw new NotImplementedException();

    /// <summary>A page for each thing. The counters in the head run up with them, so they must have stood still until now.</summary>
    /// <param name="titleList">A title for each page, where there is no common one.</param>
    public void OpenRewardDailogOneByOne(IList<ItemPatternData> itemList, string? title, List<string>? titleList, Action? closeCallBack) => throw new NotImplementedException();

    /// <summary>Shows a list; nothing is given.</summary>
    public void SetReward(ItemViewData[] viewItems, string? title, Action? closeCallBack) => throw new NotImplementedException();

    /// <summary>Gives it and shows it.</summary>
    public void SetReward(ItemPatternData item, string? title, Action? closeCallBack) => throw new NotImplementedException();

    /// <summary>Gives them and shows them.</summary>
    public void SetReward(IList<ItemPatternData> itemList, string? title, Action? closeCallBack) => throw new NotImplementedException();

    /// <summary>Gives them and shows each thing once.</summary>
    public void SetRewardMultiToMerger(IList<ItemPatternData> itemList, string? title, Action? closeCallBack) => throw new NotImplementedException();

    /// <summary>Gives what was bought and shows it.</summary>
    public void SetBuyResult(ItemPatternData item, Sprite itemSprite, PaymentType paymentType, string? title, Action? closeCallBack) => throw new NotImplementedException();

    /// <summary>Gives what was bought and shows it.</summary>
    public void SetBuyResult(IList<ItemPatternData> itemList, PaymentType paymentType, string? title, Action? closeCallBack, SeDefine seType) => throw new NotImplementedException();

    /// <summary>For something that the player has already; the caller opens it.</summary>
    public BuyResultDialog GetBuyResultDailog(ItemPatternData item, Sprite itemSprite, string? title, Action? closeCallBack) => throw new NotImplementedException();

    /// <inheritdoc cref="GetBuyResultDailog(ItemPatternData, Sprite, string?, Action?)"/>
    public BuyResultDialogDailyPack GetBuyResultDailogDailyPack(string title, Sprite itemSprite, Action? closeCallBack) => throw new NotImplementedException();

    /// <inheritdoc cref="GetBuyResultDailog(ItemPatternData, Sprite, string?, Action?)"/>
    public MultiBuyResultDialog GetBuyResultDailog(IList<ItemPatternData> itemList, string? title, Action? closeCallBack, SeDefine seType) => throw new NotImplementedException();

    public void OpenItemDetailDialog(ItemPatternData data) => throw new NotImplementedException();

    public void PlayItemGetSE(ItemType type, Rarity rare) => throw new NotImplementedException();

    /// <summary>The sound of the best one.</summary>
    public void PlayItemGetSE(IList<ItemViewData> items) => throw new NotImplementedException();

    public SeDefine GetItemSE(ItemType type, Rarity rare) => throw new NotImplementedException();

    /// <summary>Lets the counters in the head run up by what is shown.</summary>
    public void SetGoldGemText(ItemViewData item) => throw new NotImplementedException();

    /// <inheritdoc cref="SetGoldGemText(ItemViewData)"/>
    public void SetGoldGemText(IList<ItemViewData> items) => throw new NotImplementedException();

    /// <inheritdoc cref="SetGoldGemText(ItemViewData)"/>
    public void SetGoldGemText(ItemPatternData item) => throw new NotImplementedException();

    /// <inheritdoc cref="SetGoldGemText(ItemViewData)"/>
    public void SetGoldGemText(IList<ItemPatternData> items) => throw new NotImplementedException();
}
