namespace Tessaron.Gacha;

using Tessaron.Data;
using Tessaron.Data.Network;
using Tessaron.Define;
using Tessaron.Engine;

// What a shake costs, and what comes on top of it.
public sealed partial class GachaCommonManager
{
    /// <summary>Given already, and shown when the finds were seen.</summary>
    List<ItemPatternData> presentsItemList = [];

    public int GetPrice(bool isHalf, int price) => isHalf ? price / 2 : price;

    public bool CheckPayment(GachaPayType payType, int cost) => payType switch
    {
        GachaPayType.Gem => DataStore.User.GetTotalGem() >= cost,
        GachaPayType.Gold => DataStore.User.GetTotalGold() >= cost,
        GachaPayType.Ticket => Road.GetStockCount(ItemType.Ticket, nowGahcaTicketId) >= cost,
        _ => false,
    };

    public void GachaPayment(GachaPayType payType, int cost)
    {
        if (payType == GachaPayType.Gem)
            Status.UseGem(cost);
        else if (payType == GachaPayType.Gold)
            Status.UseGold(cost);
        else if (payType == GachaPayType.Ticket)
            Road.RemoveItemToUser(ItemType.Ticket, nowGahcaTicketId, cost);
    }

    /// <summary>Gives them. The head counts them only when the player sees them.</summary>
    public void SavePresent(List<ItemPatternData> presents)
    {
        if (presents.Count == 0)
            return;
        Status.SetAllEventEnabled(false);
        try
        {
            Road.AddItemToUser(presents);
        }
        finally
        {
            Status.SetAllEventEnabled(true);
        }
    }

    /// <summary>Notes what has been given, so that it is shown after the finds.</summary>
    public void RememberPresents(List<ItemPatternData> presents) => presentsItemList = Road.ItemListToMerger([.. presents, .. presentsItemList]);

    /// <summary>In the frame after the finds were saved, which takes long enough.</summary>
    public void CountCombatPoint() => StartRoutine(CountLater());

    /// <summary>Shows all gifts since the last time, one by one.</summary>
    public void CheckPresentToOpenDialog()
    {
        if (presentsItemList.Count == 0)
            return;
        Road.OpenRewardDailogOneByOne(presentsItemList, null, null, null);
        presentsItemList = [];
        SetTicketButton();
    }

    static IEnumerator<Wait> CountLater()
    {
        yield return Wait.NextFrame;
        Status.SetCombatPoint();
    }
}
