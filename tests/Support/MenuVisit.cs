namespace Tessaron.Tests;

using Tessaron.Engine;
using Tessaron.Gallery;
using Tessaron.MainMenu;

/// <summary>Finds the way into the main menu as a player would.</summary>
static class MenuVisit
{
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
