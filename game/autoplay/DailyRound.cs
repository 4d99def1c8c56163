namespace Tessaron.Autoplay;

using Tessaron.Data;
using Tessaron.Engine;
using Tessaron.MainMenu;

/// <summary>What players do in the menu each day: they see what is new, claim missions, read letters, and leave for a chore or a climb.</summary>
public sealed partial class DailyRound
{
    const string Climb = "Home/Stage/PlayStage/Play", Home = "Foot/Pages/Home";

    readonly Hands hands = new();

    /// <summary>Nothing is left to be told, and Home takes taps.</summary>
    static bool IsAtHome => Scene.IsLoaded("MainMenu") && !Scene.IsChanging && !MainMenuAsyncManager.IsUnderWay && ScriptTarget.Find(Climb) != null;

    static bool IsAt(MainMenuManager.PageIndex page) => !MainMenuManager.IsNull && MainMenuManager.I.NowPage == page;

    /// <summary>Each step runs for a frame. The game is at Home afterwards.</summary>
    public IEnumerable<bool> Enter()
    {
        while (!IsAtHome)
        {
            hands.ComeHome();
            yield return true;
        }
    }

    public IEnumerable<bool> ClaimMissions()
    {
        if (!DataStore.Tutorial.GetTutorialData().MissionDialog)
            yield break;
        foreach (bool step in Press(() => IsAt(MainMenuManager.PageIndex.Mission), "Foot/Pages/Mission").Concat(Rest()))
            yield return step;
        if (MainMenuManager.I.MissionManager.CheckAbleAccept())
            foreach (bool step in Press(() => !MainMenuManager.I.MissionManager.CheckAbleAccept(), "Missions/ClaimAll"))
                yield return step;
        foreach (bool step in GoHome())
            yield return step;
    }

    public IEnumerable<bool> ReadLetters()
    {
        var box = MainMenuManager.I.HomeManager.MessageBoxManager;
        foreach (bool step in Press(() => box.IsOpen, "Home/Mail").Concat(Rest()))
            yield return step;
        while (box.LetterCount > 0)
        {
            _ = hands.Tap("MailBox/Letter/TapAnywhere") || hands.Tap("Present/TapAnywhere") || hands.Tap("TapAnywhere") || hands.Tap("Board/List/Content/0");
            yield return true;
        }
        foreach (bool step in Press(() => !box.IsOpen, "Letters/Back").Concat(GoHome()))
            yield return step;
    }

    /// <summary>To the page of quests, if there is one to play.</summary>
    public IEnumerable<bool> FindChore()
    {
        if (!DataStore.Tutorial.GetTutorialData().EventQuestDialog)
            yield break;
        // Once there is a test that opens the expeditions, a button at Home leads to it.
        string way = MainMenuTutorialManager.I.CheckPunitiveForceQuestClear() ? "Parties/Expeditions" : "Foot/Pages/Event";
        foreach (bool step in Press(() => IsAt(MainMenuManager.PageIndex.Event), way).Concat(Rest()))
            yield return step;
        foreach (bool step in Dare())
            yield return step;
    }

    public IEnumerable<bool> GoHome()
    {
        foreach (bool step in Press(() => IsAt(MainMenuManager.PageIndex.Home), Home).Concat(Enter()))
            yield return step;
    }

    /// <summary>Until the taps have done their work; what lies in the way is closed.</summary>
    /// <param name="buttons">Of several that can be tapped, the first one is.</param>
    IEnumerable<bool> Press(Func<bool> isDone, params string[] buttons)
    {
        while (!isDone())
        {
            if (!Array.Exists(buttons, hands.Tap))
                hands.Greet();
            yield return true;
        }
    }

    /// <summary>Until taps on a row have done their work; it may still be further down in its list.</summary>
    IEnumerable<bool> PressIn(string list, string row, Func<bool> isDone)
    {
        while (!isDone())
        {
            _ = hands.Tap(row) || hands.ScrollDown(list) || hands.Greet();
            yield return true;
        }
    }

    /// <summary>Lists and pages arrive a little later.</summary>
    static IEnumerable<bool> Rest()
    {
        const double Moment = 1;
        for (double end = Time.RealNow + Moment; Time.RealNow < end;)
            yield return true;
    }
}
