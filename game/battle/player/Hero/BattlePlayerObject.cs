namespace Tessaron.Battle.Player;

using Tessaron.Battle.Item;

/// <summary>The hero of stories and events, who collects gold and treasures.</summary>
// To come: treasures, their rates, and taking up a battle again.
public class BattlePlayerObject : PlayerObject
{
    readonly List<TreasureData> gettingTreasureDataList = [];

    public float GettingGold { get; protected set; }
    public IReadOnlyList<TreasureData> GettingTreasureDataList => gettingTreasureDataList;

    public float TreasureAppearanceRate => 1;
    public float TreasureHighRareRate => 1;
    public float DropMoneyPotentialBoost => PotentialBoostData.DropMoneyPotentialBoost;

    public void AddMoney(float money) => GettingGold += money;

    public void AddTreasureData(TreasureData treasureData) => gettingTreasureDataList.Add(treasureData);

    /// <summary>What was found is now really the player's.</summary>
    public void TreasureAllGetting() { }

    public List<TreasureData> GetResultTreasureData() => [.. gettingTreasureDataList];
}
