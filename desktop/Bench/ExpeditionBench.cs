/*
 * Measures what a returning expedition costs a player whose weapons MenuBench has already filled
 * up. Lines first settles parties directly through Homecoming.Receive, then opens the expeditions
 * and times whole returns on screen. Wait stores a party that is due at once, and Watch plays one
 * return and leaves the next party at the door. The game must stand at Home, since buttons are
 * found by their path on the screen.
 */
namespace Tessaron.Desktop;

using Tessaron.Data;
using Tessaron.Engine;
using Tessaron.MainMenu;
using Tessaron.Util;

/// <summary>A party comes home to a player who stands at Home and can't keep more weapons.</summary>
static class ExpeditionBench
{
    const int Returns = 4, FramesOfReturn = 480, FramesOfAnswer = 20;

    const string Door = "0/Ready/Open";

    /// <summary>What is tapped until the party has told all.</summary>
    static readonly string[] answers = ["TapAnywhere", "RankUp/Body/Veil", "Anywhere", "OK"];

    static readonly List<int> members = [101, 201, 301, 401, 501];

    public static IEnumerable<string> Lines()
    {
        var quest = DataStore.StageName.LoadEventMaster().Find(row => row.Id == MainMenuTutorialManager.PunitiveForceQuestId)!;
        members.ForEach(hero => DataStore.Character.SaveCharacter(new() { Id = hero, Level = 10 }));
        // Takes the fastest of four runs with seeds 0 to 3; each party is stored before its clock
        // starts.
        double settled = Enumerable.Range(0, Returns).Min(seed =>
        {
            var party = Wait(quest, seed);
            return Frames.Measure(() => Homecoming.Receive(quest, party, price: 0));
        });
        Wait(quest, Returns);
        MainMenuManager.I.PunitiveForceManger.ResetPunitiveList();
        Frames.WaitFor(() => Tap("Parties/Expeditions"));
        yield return Frames.Tell("from a tap to those who are away", Frames.WaitFor(() => ScriptTarget.Find(Door) != null), "s", 0.7);
        yield return Frames.Tell("  a return settled beside 1,800 weapons", settled, "ms", 16);
        yield return Frames.Tell("  the slowest frame of it", Enumerable.Range(0, Returns).Max(_ => Watch(quest)), "ms", 8);
    }

    /// <summary>At the door.</summary>
    static UserPunitiveForceData Wait(EventStageNameData quest, int seed)
    {
        var party = new UserPunitiveForceData
        {
            Id = quest.Id, Difficulty = quest.DifficultyLevel, CharacterList = members, SuccessRate = 1, RandomSeed = seed, ClearTime = 1, IsSortie = true,
            ReturnTime = Director.I.UserCommon.GetNowTime(),
        };
        DataStore.PunitiveForce.AddPunitiveData(party);
        return party;
    }

    /// <summary>From the tap until the chests lie open.</summary>
    static double Watch(EventStageNameData quest)
    {
        Tap(Door);
        double slowest = Frames.Slowest(FramesOfReturn);
        // The next party is stored before the answers are tapped, so that the door can appear
        // again and end the loop.
        Wait(quest, Returns);
        while (ScriptTarget.Find(Door) == null)
        {
            // Exists stops at the first button it finds, so each round taps at most one answer, in
            // the order of the array.
            _ = Array.Exists(answers, Tap);
            Frames.Slowest(FramesOfAnswer);
        }
        return slowest;
    }

    static bool Tap(string button)
    {
        if (ScriptTarget.Find(button) is not { } place)
            return false;
        InputFeed.Touch(0, place);
        InputFeed.EndTouch(0, place);
        return true;
    }
}
