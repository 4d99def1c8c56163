/*
 * Steps through a fixed list of stages, builds each one's tile map and logs its enemies and
 * gimmicks. OnStarted loads the first stage behind a dark screen and fades in; each tap runs GoOn,
 * which fades out, loads the next and fades back in. LoadStage serves both and reports the end
 * through its callback.
 */
namespace Tessaron.Sample;

using System.Text;
using Tessaron.CreateStage;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Util;

/// <summary>Tries the files of floors, one after the other.</summary>
public sealed class Sample4Manager : Component
{
    public static readonly int[] StageNumberArray = [1, 2, 3, 4, 5, 6, 7, 8, 9, 10];

    public StageLoader stageLoader;
    public CommonButton commonButton;
    public Label stageId;

    readonly int worldNumber = 1;
    /// <summary>
    /// An index into StageNumberArray, not a stage number: 0 means stage 1.
    /// </summary>
    int currentStageId;

    protected override void OnCreated()
    {
        Drawing.Background = Color.Parse("BDEDE6");
        // Dark at once, so that nothing is seen before the first stage stands.
        Director.I.Fade.FadeOut(null, 0, isMark: false);
        commonButton.SetClick(GoOn);
    }

    protected override void OnStarted() => LoadStage(() => Director.I.Fade.FadeIn(null, FadeManager.FadeTime));

    void GoOn()
    {
        // After index 9 comes 10 % 10 = 0, so stage 10 leads back to stage 1.
        currentStageId = (currentStageId + 1) % StageNumberArray.Length;
        // The cover stays from the tap until the fade-in has ended.
        Director.I.Overlay.SetEnableCover(true);
        Director.I.Fade.FadeOut(() => LoadStage(Return), FadeManager.FadeTime, isMark: true);

        static void Return() => Director.I.Fade.FadeIn(() => Director.I.Overlay.SetEnableCover(false), FadeManager.FadeTime);
    }

    /// <summary>One that can't be read leaves the last one, and its fault in the log.</summary>
    void LoadStage(Action completed)
    {
        int number = StageNumberArray[currentStageId];
        stageLoader.LoadStageData(worldNumber, number, stage =>
        {
            if (stage == null)
            {
                // Without this call the screen would stay dark, as the fade-in hangs on it.
                completed();
                return;
            }
            // Cleared only once the new stage is known to be readable.
            stageLoader.ClearTileMap();
            stageLoader.CreateStageMap(stage.PictureNumber, stage.TileMapList, completed, isTutorial: false);
            Log.Info(Describe(stage));
        }, StageKind.NormalStage, isResources: false);
        // Names the stage asked for, without waiting for the loader's answer.
        stageId.Text = $"ワールドID:{worldNumber} ステージID:{number}";
    }

    static string Describe(StageData stage)
    {
        var text = new StringBuilder();
        foreach (var enemy in stage.EnemyDataList)
            text.AppendLine($"敵ID : {enemy.Id} ({enemy.PosX}, {enemy.PosY})");
        text.AppendLine();
        foreach (var thing in stage.GimmickDataList)
            text.AppendLine($"ギミックタイプ : {thing.GimmickType} ({thing.PosX}, {thing.PosY})");
        return text.AppendLine().ToString();
    }
}
