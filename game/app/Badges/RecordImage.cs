namespace Tessaron.MainMenu;

using Tessaron.Data;
using Tessaron.Engine;

/// <summary>The medal for the best time, or the place for one.</summary>
public sealed class RecordImage : Component
{
    [Field] Image image;
    [Field] Sprite normalRecordIconSprite, goldRecordIconSprite, silverRecordIconSprite, bronzeRecordIconSprite;

    public void Show(ClearMedal medal) => image.Sprite = medal switch
    {
        ClearMedal.Gold => goldRecordIconSprite,
        ClearMedal.Silver => silverRecordIconSprite,
        ClearMedal.Bronze => bronzeRecordIconSprite,
        _ => normalRecordIconSprite,
    };
}
