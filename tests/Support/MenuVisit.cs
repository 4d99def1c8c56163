namespace Tessaron.Tests;

using Tessaron.Engine;
using Tessaron.MainMenu;

/// <summary>Finds the way into the main menu as a new player would.</summary>
static class MenuVisit
{
    /// <summary>Answers each question that comes.</summary>
    static readonly string[] answers = ["Agree", "Buttons/Button"];

    /// <summary>Until Home takes taps.</summary>
    public static void EnterMenu(this StartedGame game)
    {
        if (!Scene.IsChanging)
            _ = Scene.Load("MainMenu");
        game.RunUntil(() => !Scene.IsChanging && Scene.IsLoaded("MainMenu"));
        for (int frame = 0; ScriptTarget.Find("Home/Stage/Play") == null; frame += 20)
        {
            if (frame > 3000)
                throw new TimeoutException("The menu never came.");
            foreach (string answer in answers)
                game.Tap(answer);
            game.Run(20);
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

    public static MainMenuManager Menu => MainMenuManager.I;
}
