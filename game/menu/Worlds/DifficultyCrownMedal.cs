namespace Tessaron.MainMenu;

using Tessaron.Data;
using Tessaron.Engine;
using Tessaron.Util;
using Define = Tessaron.Define.Define;

/// <summary>How the player has done in a world at one difficulty. A tap opens the times to beat.</summary>
public sealed class DifficultyCrownMedal : Component
{
    [Field] SceneObject obj, crown;
    [Field] Medal medal;
    [Field] NoticeController notice;
    [Field] Label difficultyText, bestTimeText;
    [Field] Image difficultyBackGround, difficultyFrame;
    [Field] CommonScrollButton button;

    public SceneObject Obj => obj;
    public CommonScrollButton Button => button;
    public NoticeController Notice => notice;

    /// <summary>Seen once the world was cleared.</summary>
    public SceneObject Crown => crown;

    /// <param name="bestTime">In seconds; −1 for none.</param>
    public void SetImage(float bestTime, StageNameData stage)
    {
        difficultyText.Color = stage.DifficultyColorOne;
        difficultyBackGround.Color = stage.DifficultyColorTwo;
        difficultyFrame.Color = stage.DifficultyColorThree;
        difficultyText.Text = stage.NowTextDifficulty;
        bestTimeText.Text = Define.PlayTimeRecord(bestTime);
        medal.SetImage(bestTime, stage);
    }
}
