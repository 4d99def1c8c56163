namespace Tessaron.Util;

using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Weapon;

// Shows what was won or bought. Each dialog is made when it is first needed, and lies above the scene for as long as that lasts.
public sealed partial class ItemPatternBehaviourManager
{
    [Field] BonusResultDialog resultDialogPfb;
    [Field] OneItemBonusResultDialog oneItemResultDialogPfb;
    [Field] BuyResultDialog buyResultDialogPfb;
    [Field] BuyResultDialogDailyPack buyResultDialogDailyPackPfb;
    [Field] MultiBuyResultDialog multiBuyResultDialogPfb;
    [Field] ItemDetailDialog itemDetailDialogPfb;

    BonusResultDialog? resultDialog;
    OneItemBonusResultDialog? oneItemResultDialog;
    BuyResultDialog? buyResultDialog;
    BuyResultDialogDailyPack? buyResultDialogDailyPack;
    MultiBuyResultDialog? multiBuyResultDialog;
    ItemDetailDialog? itemDetailDialog;

    public BonusResultDialog ResultDialog => Get(ref resultDialog, resultDialogPfb);
    public OneItemBonusResultDialog OneItemResultDialog => Get(ref oneItemResultDialog, oneItemResultDialogPfb);
    public BuyResultDialog BuyResultDialog => Get(ref buyResultDialog, buyResultDialogPfb);
    public BuyResultDialogDailyPack BuyResultDialogDailyPack => Get(ref buyResultDialogDailyPack, buyResultDialogDailyPackPfb);
    public MultiBuyResultDialog MultiBuyResultDialog => Get(ref multiBuyResultDialog, multiBuyResultDialogPfb);
    public ItemDetailDialog ItemDetailDialog => Get(ref itemDetailDialog, itemDetailDialogPfb);

    /// <param name="isUpdateTextManual">Whether the counters in the head run up now, since they stood still while the gift was given.</param>
    public void OpenRewardDailog(ItemPatternData item, string? title, Action? closeCallBack, bool isUpdateTextManual)
    {
        var view = GetBonusResultViewData(item);
        UpdateCombatPoint([view]);
        OneItemResultDialog.SetCloseAction(closeCallBack);
        OneItemResultDialog.SetDataAndOpen(view, title, isUpdateTextManual);
    }

    /// <inheritdoc cref="OpenRewardDailog(ItemPatternData, string?, Action?, bool)"/>
    public void OpenRewardDailog(IList<ItemPatternData> itemList, string? title, Action? closeCallBack, bool isUpdateTextManual) =>
        OpenList(GetBonusResultViewData(itemList), title, closeCallBack, isUpdateTextManual);

    /// <inheritdoc cref="OpenRewardDailog(ItemPatternData, string?, Action?, bool)"/>
    public void OpenRewardDailog(List<ItemViewData> itemList, string? title, Action? closeCallBack, bool isUpdateTextManual) =>
        OpenList([.. itemList], title, closeCallBack, isUpdateTextManual);

    /// <summary>Shows once more what the player has just seen elsewhere. It goes by itself unless it has to be scrolled.</summary>
    public void OpenKnownReward(IList<ItemPatternData> itemList, string? title, Action? closeCallBack, bool isUpdateTextManual) =>
        OpenKnownReward([.. GetBonusResultViewData(itemList)], title, closeCallBack, isUpdateTextManual);

    /// <inheritdoc cref="OpenKnownReward(IList{ItemPatternData}, string?, Action?, bool)"/>
    public void OpenKnownReward(List<ItemViewData> itemList, string? title, Action? closeCallBack, bool isUpdateTextManual)
    {
        OpenRewardDailog(itemList, title, closeCallBack, isUpdateTextManual);
        ResultDialog.ShowInPassing();
    }

    /// <summary>Each thing stands in the list once.</summary>
    public void OpenRewardMultiDailogToMerger(IList<ItemPatternData> itemList, string? title, Action? closeCallBack, bool isUpdateTextManual) =>
        OpenRewardDailog(ItemListToMerger(itemList), title, closeCallBack, isUpdateTextManual);

    /// <summary>A page for each thing. The counters in the head run up with them, so they must have stood still until now.</summary>
    /// <param name="titleList">A title for each page, where there is no common one.</param>
    public void OpenRewardDailogOneByOne(IList<ItemPatternData> itemList, string? title, List<string>? titleList, Action? closeCallBack)
    {
        if (itemList.Count == 0)
            return;
        var views = GetBonusResultViewData(itemList);
        UpdateCombatPoint(views);
        OneItemResultDialog.SetDataAndOpenOneByOne(views, title, titleList, closeCallBack);
    }

    /// <summary>Shows a list; nothing is given.</summary>
    public void SetReward(ItemViewData[] viewItems, string? title, Action? closeCallBack) => OpenList(viewItems, title, closeCallBack, isUpdateTextManual: false);

    /// <summary>Gives it and shows it.</summary>
    public void SetReward(ItemPatternData item, string? title, Action? closeCallBack)
    {
        AddItemToUser(item);
        OpenRewardDailog(item, title, closeCallBack, isUpdateTextManual: false);
    }

    /// <summary>Gives them and shows them.</summary>
    public void SetReward(IList<ItemPatternData> itemList, string? title, Action? closeCallBack)
    {
        AddItemToUser(itemList);
        OpenRewardDailog(itemList, title, closeCallBack, isUpdateTextManual: false);
    }

    /// <summary>Gives them and shows each thing once.</summary>
    public void SetRewardMultiToMerger(IList<ItemPatternData> itemList, string? title, Action? closeCallBack)
    {
        AddItemToUser(itemList);
        OpenRewardMultiDailogToMerger(itemList, title, closeCallBack, isUpdateTextManual: false);
    }

    /// <summary>Gives what was bought and shows it.</summary>
    public void SetBuyResult(ItemPatternData item, Sprite itemSprite, PaymentType paymentType, string? title, Action? closeCallBack)
    {
        AddUnseen([item], paymentType);
        GetBuyResultDailog(item, itemSprite, title, closeCallBack).OpenDialog();
    }

    /// <summary>Gives what was bought and shows it.</summary>
    /// <param name="seType">In place of the sound of the best one.</param>
    public void SetBuyResult(IList<ItemPatternData> itemList, PaymentType paymentType, string? title, Action? closeCallBack, SeDefine seType = SeDefine.None)
    {
        AddUnseen(itemList, paymentType);
        GetBuyResultDailog(itemList, title, closeCallBack, seType).OpenDialog();
    }

    /// <summary>For something that the player has already; the caller opens it.</summary>
    public BuyResultDialog GetBuyResultDailog(ItemPatternData item, Sprite itemSprite, string? title, Action? closeCallBack)
    {
        Prepare(BuyResultDialog, title, closeCallBack).SetData(GetBonusResultViewData(item), itemSprite);
        return BuyResultDialog;
    }

    /// <inheritdoc cref="GetBuyResultDailog(ItemPatternData, Sprite, string?, Action?)"/>
    public BuyResultDialogDailyPack GetBuyResultDailogDailyPack(string title, Sprite itemSprite, Action? closeCallBack)
    {
        BuyResultDialogDailyPack.SetCloseAction(closeCallBack);
        BuyResultDialogDailyPack.SetData(title, itemSprite);
        return BuyResultDialogDailyPack;
    }

    /// <inheritdoc cref="GetBuyResultDailog(ItemPatternData, Sprite, string?, Action?)"/>
    /// <param name="seType">In place of the sound of the best one.</param>
    public MultiBuyResultDialog GetBuyResultDailog(IList<ItemPatternData> itemList, string? title, Action? closeCallBack, SeDefine seType = SeDefine.None)
    {
        Prepare(MultiBuyResultDialog, title, closeCallBack).SetData(GetBonusResultViewData(itemList), seType);
        return MultiBuyResultDialog;
    }

    /// <summary>All about a thing; for what has no more to tell, nothing.</summary>
    public void OpenItemDetailDialog(ItemPatternData data)
    {
        if (data.Type is ItemType.None or ItemType.Character)
            return;
        if (data.Type == ItemType.Weapon && !WeaponBehaviourManager.IsNull)
        {
            WeaponBehaviourManager.I.OpenDetailsDialog(data.Id);
            return;
        }
        ItemDetailDialog.SetData(data);
        // It may lie over a price: whoever goes on clicking where it has gone pays nothing.
        ItemDetailDialog.SetCloseAction(() => StartRoutine(InputPause.OutlastClosing()));
        ItemDetailDialog.OpenDialog();
    }

    protected override void OnDestroyed()
    {
        if (Director.IsNull)
            return;
        foreach (var dialog in new CommonDialog?[] { resultDialog, oneItemResultDialog, buyResultDialog, buyResultDialogDailyPack, multiBuyResultDialog, itemDetailDialog })
            dialog.Alive()?.Object.Destroy();
        Director.I.Sound.ClearSe(SeDic.Keys);
    }

    static T Get<T>(ref T? dialog, T template) where T : CommonDialog =>
        dialog = dialog.Alive() ?? template.Copy(Director.I.Overlay.Content);

    /// <param name="title">Null for the usual one.</param>
    static T Prepare<T>(T dialog, string? title, Action? closeCallBack) where T : CommonDialog
    {
        dialog.SetCloseAction(closeCallBack);
        dialog.SetTitle(title ?? OneItemBonusResultDialog.DefaultTitle);
        return dialog;
    }

    /// <summary>Weapons and characters make the player stronger.</summary>
    static void UpdateCombatPoint(ItemViewData[] views)
    {
        if (views.Any(view => view.type is ItemType.Weapon or ItemType.Character))
            Status.SetCombatPoint();
    }

    /// <summary>The counters in the head wait for the dialog, which always moves them.</summary>
    void AddUnseen(IList<ItemPatternData> itemList, PaymentType paymentType)
    {
        Status.SetAllEventEnabled(false);
        try
        {
            AddItemToUser(itemList, paymentType);
        }
        finally
        {
            Status.SetAllEventEnabled(true);
        }
    }

    void OpenList(ItemViewData[] views, string? title, Action? closeCallBack, bool isUpdateTextManual)
    {
        UpdateCombatPoint(views);
        Prepare(ResultDialog, title, closeCallBack).SetDataAndOpen(views, isUpdateTextManual);
    }
}
