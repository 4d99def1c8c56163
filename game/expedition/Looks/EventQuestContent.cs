/*
 * Fills the banner, name and difficulty of one event stage whenever SetBanner is called, as the
 * member dialog does on opening.
 */
namespace Tessaron.MainMenu;

using Tessaron.Data;
using Tessaron.Engine;
using Tessaron.MainMenu.BattleConfirmation;
using Tessaron.Util;

/// <summary>Tells by its sign and its name which quest is meant, and how hard it is.</summary>
public sealed class EventQuestContent : Component
{
    [Field] Image bannerImage;
    [Field] SceneObject? loading;
    [Field] Label nameText;
    [Field] Difficulty? difficulty;

    readonly LatePicture picture = new();

    public void SetBanner(EventStageNameData stage)
    {
        var resources = Director.I.Resource;
        picture.Show(
            stage.ImageName, bannerImage, loading, (name, arrive, _) => resources.LoadStageEvent(name, arrive), (name, pivot, _) => resources.GetStageEvent(name, pivot));
        nameText.Text = stage.NowTextStageName;
        // The difficulty is optional: without one, or once it is gone, only the banner and the
        // name are filled.
        difficulty.Alive()?.SetData(stage.NowTextDifficulty, stage.DifficultyColorOne, stage.DifficultyColorTwo, stage.DifficultyColorThree);
    }
}
