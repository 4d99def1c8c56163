namespace Tessaron.MainMenu;

using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Util;

/// <summary>The first page of the main menu: one button leads into the next battle.</summary>
public sealed class HomeManager : Component
{
    const int FirstWorld = 1, FirstDifficulty = 1;

    [Field] CommonButton startButton, optionButton;
    [Field] HomeHero hero;
    [Field] CommonDialog soundDialogPfb;
    [Field] Label stageNameText;

    static StageNameData? FirstStage => DataStore.StageName.LoadNormalMaster().Find(world => world is { Id: FirstWorld, DifficultyLevel: FirstDifficulty });

    /// <summary>Called once, when the page has heard from the server.</summary>
    public Action? serverInfoUpdateCallback { get; set; }

    /// <summary>Opens the first world.</summary>
    public static void CreateDefaultStage()
    {
        var world = FirstStage;
        DataStore.Stage.SaveStage(new()
        {
            Id = FirstWorld,
            Difficulty = FirstDifficulty,
            StageKind = StageKind.NormalStage,
            ResetNumber = world?.ResetNumber ?? 0,
            TimeResetNumber = world?.TimeResetNumber ?? 0,
        });
        DataStore.Stage.SaveSelectStage(FirstWorld);
        DataStore.Stage.SaveSelectDifficulty(FirstDifficulty);
    }

    /// <summary>The player's files are there.</summary>
    public void Init()
    {
        startButton.SetClick(Play);
        // To come: the scene of all settings.
        optionButton.SetClick(OpenSounds);
        stageNameText.Text = FirstStage is { } world ? $"{world.Id}. {world.NowTextStageName}" : "";
    }

    // To come: the worlds, what waits for the player at the server, and the questions before a battle.
    public void InfoUpdate()
    {
        hero.Show();
        var callback = serverInfoUpdateCallback;
        serverInfoUpdateCallback = null;
        callback?.Invoke();
    }

    void OpenSounds()
    {
        var dialog = soundDialogPfb.Copy(CommonBehaviourManager.I.CanvasFront);
        dialog.SetCloseAction(dialog.Object.Destroy);
        dialog.OpenDialog();
    }

    static void Play() => Director.I.Fade.FadeOut(() =>
    {
        NewPlayer.FillEmptyDeck();
        CommonBehaviourManager.I.ToBattleAddition();
        Director.I.TempData.Add(TempKey.MainMenuToBattle, (FirstWorld, FirstDifficulty, StageKind.NormalStage));
        Director.I.Scene.ChangeScene(SceneName.Battle, true);
    }, FadeManager.FadeTime, true);
}
