namespace Tessaron.Tests;

using Tessaron.Data;
using Tessaron.Engine;
using Tessaron.Gallery;
using Tessaron.MainMenu;
using Tessaron.Util;

/// <summary>Finds the way into the main menu as a player would.</summary>
static class MenuVisit
{
    /// <summary>Frames between two taps.</summary>
    const int Pause = 30;

    /// <summary>Tries.</summary>
    const int Patience = 100;

    /// <summary>What is tapped on the way, in order.</summary>
    static readonly string[] answers =
    [
        "Next", "Agree", "Random", "Ok", "Message/Foot/Try", "Live/Skip", "Answers/Yes", "Result/Safe/Touch", "Result/Safe/Buttons/Continue", "Buttons/Button",
        "TapAnywhere", "Anywhere", "NewWorld", "Window/Close", "Letters/Back",
    ];

    /// <summary>Until Home takes taps, or a newcomer is led to the boughs.</summary>
    /// <param name="isNewcomer">Begins with the choice of a language and the lesson; others have just had them.</param>
    /// <param name="watch">Called after each frame.</param>
    public static void EnterMenu(this StartedGame game, bool isNewcomer = false, Action? watch = null)
    {
        if (!isNewcomer)
            FirstSteps.Skip();
        if (!Scene.IsChanging)
            _ = Scene.Load("MainMenu");
        game.RunUntil(() => !Scene.IsChanging && Scene.IsLoaded("MainMenu"));
        int next = 0;
        for (int tries = 0; MainMenuAsyncManager.IsUnderWay || (ScriptTarget.Find("Home/Stage/PlayStage/Play") == null && !isNewcomer); tries++)
        {
            if (tries > 300)
                throw new TimeoutException("The menu never came.");
            for (int i = 0; i < answers.Length; i++)
                if (game.Tap(answers[(next + i) % answers.Length]))
                {
                    next += i + 1;
                    break;
                }
            for (int frame = 0; frame < 10; frame++)
            {
                game.Run();
                watch?.Invoke();
            }
        }
    }

    /// <summary>What every newcomer is led through: boughs, basket, and the Little Tree.</summary>
    public static void TakeFirstSteps(this StartedGame game)
    {
        game.EnterMenu(isNewcomer: true);
        game.Follow(
            "Foot/Pages/Shop", "Banners/Shake", "Switch/Ticket", "Multi", "Buttons/Button", "Skip", "Skip", "Collect", "Back",
            "Foot/Pages/Deck", "Right/Edit", "Auto", "BasketFill/Dialog/Window/All", "Save", "BasketDecide/Dialog/Window/OK",
            "Foot/Pages/Home", "Foot/Pages/Shop", "LittleTreeCard/Visit", "Wake", "Foot/Pages/Home");
    }

    /// <summary>As from a climb that was worth it: what opens with the rank is told on the way home.</summary>
    /// <param name="watch">Called after each frame.</param>
    public static void ComeBack(this StartedGame game, int rank, Action? watch = null)
    {
        int missing = DataStore.UserRank.LoadMaster().Find(row => row.Level == rank)!.TotalExperience - DataStore.User.GetUserExperience();
        if (missing > 0)
            Director.I.UserCommon.AddExperience(missing, ItemPatternBehaviourManager.I.AddItemToUser);
        game.EnterMenu(isNewcomer: true, watch);
        game.Run(Pause);
    }

    /// <summary>Taps one thing after another, each as soon as that can be done, and reads what comes between.</summary>
    public static void Follow(this StartedGame game, params ReadOnlySpan<string> way)
    {
        foreach (string path in way)
        {
            game.Run(Pause);
            for (int tries = 0; !game.Tap(path); tries++)
            {
                if (tries > Patience)
                    throw new TimeoutException($"\"{path}\" could never be tapped. {ScriptTarget.Explain(path)}.");
                _ = game.Tap("TapAnywhere") || game.Tap("LessonMessage/Anywhere");
                game.Run(Pause);
            }
        }
        game.Run(Pause);
    }

    /// <summary>False if it can't be tapped now.</summary>
    public static bool Tap(this StartedGame game, string path)
    {
        if (ScriptTarget.Find(path) is not { } place)
            return false;
        InputFeed.Touch(0, place);
        game.Run();
        InputFeed.EndTouch(0, place);
        game.Run();
        return true;
    }
}
