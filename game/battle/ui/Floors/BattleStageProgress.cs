namespace Tessaron.Battle;

using Tessaron.Define;
using Tessaron.Engine;

/// <summary>The floor on which the hero is, and what kinds of floors come next.</summary>
public sealed class BattleStageProgress : Component
{
    [Field] Sprite normalIconSprite, angelIconSprite, bossIconSprite, lastBossIconSprite;

    /// <summary>The first one is always the floor that is played.</summary>
    [Field] List<Image> iconImageList = [];

    /// <summary>Each leads from an icon to the next one.</summary>
    [Field] List<Image> lineImageList = [];

    [Field] UI.Number floorNumber, floorCount;

    Reference<IReadOnlyList<FloorData>> floorDataList = new(static () => []);
    Reference<int> stageId = new();

    /// <param name="stageId">The floor that is played; the first one is 1.</param>
    public void Initialize(Reference<IReadOnlyList<FloorData>> floorDataList, Reference<int> stageId)
    {
        (this.floorDataList, this.stageId) = (floorDataList, stageId);
        SetStageIcon();
    }

    /// <summary>To be called on each new floor.</summary>
    public void SetStageIcon()
    {
        var floors = floorDataList.Value;
        int left = floors.Count - stageId;
        for (int i = 0; i < iconImageList.Count; i++)
        {
            iconImageList[i].Object.IsActiveSelf = i <= left;
            lineImageList[i].Object.IsActiveSelf = i < left;
            if (i <= left && stageId > 0)
                iconImageList[i].Sprite = GetStageIcon(floors[stageId - 1 + i].StageFloorType);
        }
        floorNumber.SetNumber(stageId);
        floorCount.SetNumber(floors.Count);
    }

    public Sprite GetStageIcon(StageFloorType floorType) => floorType switch
    {
        StageFloorType.Angel => angelIconSprite,
        StageFloorType.Boss => bossIconSprite,
        StageFloorType.LastBoss => lastBossIconSprite,
        _ => normalIconSprite,
    };
}
