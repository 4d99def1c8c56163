namespace Tessaron.Battle.Enemy;

using Tessaron.Battle.Gimmick;
using Tessaron.Battle.Item;
using Tessaron.Battle.Npc;
using Tessaron.Battle.Player;
using Tessaron.Battle.UI;
using Tessaron.CreateStage;

/// <summary>The enemies of stories and events.</summary>
// To come: placing them, waking them, what they drop and how bosses die.
public class BattleEnemyManager : EnemyManager
{
    public void Initialize(
        BattlePlayerObject playerObject, GimmickManager gimmickManager, ItemManager itemManager, UIManager uIManager, NpcManager npcManager,
        CameraMove cameraMove, Reference<bool> isPlayBattle)
    { }

    public void GenerateEnemy(IReadOnlyList<SetEnemyData> setEnemyDatas) { }

    /// <summary>A floor stands.</summary>
    public void OnEndLoadStage() { }

    /// <summary>Wakes those that the camera sees.</summary>
    public void ResettingActivity() { }
}
