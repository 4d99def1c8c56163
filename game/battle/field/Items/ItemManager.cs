namespace Tessaron.Battle.Item;

using Tessaron.Battle.Enemy;
using Tessaron.Battle.Player;
using Tessaron.Engine;

/// <summary>What lies on a floor to be picked up.</summary>
// To come: gold, experience, treasures and hearts.
public class ItemManager : Component
{
    public void Initialize(BattlePlayerObject playerObject, BattleEnemyManager enemyManager) { }

    public virtual void ObjectFixedUpdate() { }

    /// <summary>Pieces that are worth so much together.</summary>
    public List<GatheringItemObject> GenerateMoneyObject(float gold) => [];

    public List<GatheringItemObject> GenerateExperiencePointObject(float experiencePoint) => [];

    public void AllItemReflectOnPlayer(PlayerObject playerObject) { }

    public float GetGold() => 0;

    public float GetExperiencePoint() => 0;

    public List<TreasureData> GetTreasureDataList() => [];
}
