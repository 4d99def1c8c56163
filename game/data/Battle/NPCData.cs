namespace Tessaron.Data;

using Tessaron.Define.Battle;
using Tessaron.Engine;

/// <summary>Who waits on which stage of a saved battle.</summary>
public sealed class NPCData
{
    [JsonKey("id")] public int StageId;
    [JsonKey("type")] public NpcType NpcType;

    public NPCData() { }

    public NPCData(int stageId, NpcType npcType) => (StageId, NpcType) = (stageId, npcType);
}
