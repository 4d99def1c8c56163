namespace Tessaron.MainMenu;

using Tessaron.Data;
using Tessaron.Engine;

/// <summary>What the best time of a world has earned; hidden if that is nothing.</summary>
public sealed class Medal : Component
{
    [Field] SceneObject obj;
    [Field] Image image;
    [Field] Sprite goldRecordIconSprite, silverRecordIconSprite, bronzeRecordIconSprite;

    /// <param name="bestTime">In seconds; −1 for none.</param>
    public void SetImage(float bestTime, StageNameData stage)
    {
        var medal = new ClearTimes(stage).MedalFor(bestTime);
        obj.IsActiveSelf = medal != ClearMedal.None;
        if (medal != ClearMedal.None)
            image.Sprite = medal switch
            {
                ClearMedal.Gold => goldRecordIconSprite,
                ClearMedal.Silver => silverRecordIconSprite,
                _ => bronzeRecordIconSprite,
            };
    }
}
