namespace Tessaron.Battle.Npc;

using Tessaron.Battle.Gimmick;
using Tessaron.Battle.Player;
using Tessaron.Battle.Skill;
using Tessaron.Battle.Stage;
using Tessaron.Battle.UI;
using Tessaron.Battle.Weapon;
using Tessaron.Data;
using Tessaron.Define.Battle;
using Tessaron.Engine;

/// <summary>Whom the hero meets between two floors.</summary>
// To come: planning and meeting them.
public class NpcManager : Component
{
    readonly Dictionary<int, NpcType> npcTypeAppearanceList = [];

    /// <summary>Nobody keeps the hero on this floor any longer.</summary>
    public event Action? OnEventEndCallback;

    /// <summary>Who still waits for the hero on this floor.</summary>
    public NpcType AppearanceNPCType { get; private set; }

    public bool IsNPCAppearance => false;

    /// <summary>By floor.</summary>
    public IReadOnlyDictionary<int, NpcType> NpcTypeAppearanceList => npcTypeAppearanceList;

    public void Initialize(
        BattlePlayerObject playerObject, GimmickManager gimmickManager, UIManager uIManager, WorldData? worldData,
        PlayerWeaponDeckManager playerWeaponDeckManager, SpecialSkillManager specialSkillManager, Reference<bool> isPossibleAppearanceNpc)
    { }

    /// <summary>Takes up whom a saved battle had planned.</summary>
    public void SetSuspendData(SuspendBattleData suspendBattleData)
    {
        foreach (var planned in suspendBattleData.NpcDataList)
            npcTypeAppearanceList[planned.StageId] = planned.NpcType;
    }

    public void InactiveNpc() { }

    /// <summary>No enemy is left: whoever waits on this floor shows up.</summary>
    public void NpcAppearance() => OnEventEndCallback?.Invoke();

    public void OnEndLoadStage(FloorData floorData) { }

    protected override void OnDestroyed() => OnEventEndCallback = null;
}
