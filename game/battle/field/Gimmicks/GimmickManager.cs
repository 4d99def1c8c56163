namespace Tessaron.Battle.Gimmick;

using System.Numerics;
using Tessaron.Battle.Enemy;
using Tessaron.Battle.Item;
using Tessaron.Battle.Npc;
using Tessaron.Battle.Player;
using Tessaron.Battle.UI;
using Tessaron.Battle.Weapon;

/// <summary>The same for stories and events, with chests, orbs and the gate.</summary>
// To come: chests, orbs and opening the gate.
public class GimmickManager : BaseGimmickManager
{
    public StageGate StageGateObject;

    public BattleRandom Random { get; } = new();

    public virtual void Initialize(
        BattlePlayerObject playerObject, BattleEnemyManager enemyManager, ItemManager itemManager, UIManager uIManager, NpcManager npcManager,
        PlayerWeaponDeckManager playerWeaponDeckManager)
    { }

    /// <summary>Opens the gate if nothing stands against it.</summary>
    public bool GateOpenCheck() => false;

    public Vector2 GetGatePosition() => StageGateObject?.Position ?? Vector2.Zero;
}
