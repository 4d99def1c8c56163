namespace Tessaron.MainMenu;

using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Util;

/// <summary>What the medal machine gives. One turn and ten have a seed each, so that nobody gets better things by starting again.</summary>
public sealed class MedalDraw
{
    public const int SingleCount = 1, MultiCount = 10;

    /// <summary>Medals for a turn.</summary>
    public const int CostUnit = 5;

    public const int MedalId = 48;

    readonly PrizeTable prizes = new(DataStore.MedalGacha.LoadProbabilityMaster(), DataStore.MedalGacha.LoadItemMaster());

    public static long Medals => ItemPatternBehaviourManager.I.GetStockCount(ItemType.Material, MedalId);

    /// <summary>Takes the medals and gives the prizes; null, and nothing has changed, if there are too few.</summary>
    public Prizes? Turn(int count)
    {
        Prizes? found = null;
        ItemPatternBehaviourManager.I.Pay([new(ItemType.Material, MedalId, CostUnit)], () => found = Prizes.Give(GetGachaItem(count)), count);
        return found;
    }

    /// <summary>Leaves the game's own dice as they were.</summary>
    public List<ItemPatternData> GetGachaItem(int count)
    {
        var dice = RandomGenerator.Global;
        var before = dice.State;
        try
        {
            dice.Seed(DataStore.User.GetMedalGachaSeed(count));
            var found = new List<ItemPatternData>(count);
            while (found.Count < count)
                found.Add(prizes.Draw());
            DataStore.User.SetMedalGachaSeed(count, dice.State.s0);
            return found;
        }
        finally
        {
            dice.State = before;
        }
    }
}
