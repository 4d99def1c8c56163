namespace Tessaron.MainMenu;

using Tessaron.Data;
using Tessaron.Engine;
using Tessaron.Util;

/// <summary>Tells by its sign and its name which quest is meant, and how hard it is.</summary>
public sealed class EventQuestContent : Component
{
    [Field] Image bannerImage;
    [Field] SceneObject? loading;
    [Field] Label nameText;
    [Field] Label? difficultyText;

    readonly LatePicture picture = new();

    public void SetBanner(EventStageNameData stage)
    {
        var resources = Director.I.Resource;
        picture.Show(
            stage.ImageName, bannerImage, loading, (name, arrive, _) => resources.LoadStageEvent(name, arrive), (name, pivot, _) => resources.GetStageEvent(name, pivot));
        nameText.Text = stage.NowTextStageName;
        if (!difficultyText.IsAlive())
            return;
        difficultyText.Text = stage.NowTextDifficulty;
        difficultyText.Color = stage.DifficultyColorOne;
    }
}
