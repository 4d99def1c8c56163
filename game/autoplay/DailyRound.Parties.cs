namespace Tessaron.Autoplay;

using Tessaron.Character;
using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.MainMenu;
using Tessaron.MainMenu.Event;
using Tessaron.Util;

// Heroes who have nothing else to do go out by themselves.
public sealed partial class DailyRound
{
    const string Choose = "Window/Choose", Keep = "Frame/Keep";

    static bool IsPartyAway => DataStore.PunitiveForce.GetPunitiveList().Exists(party => party.IsSortie);

    static bool IsPartyBack => DataStore.PunitiveForce.GetPunitiveList().Exists(static party => party.IsSortie && party.ReturnTime <= Director.I.UserCommon.GetNowTime());

    /// <summary>Those who lead no basket.</summary>
    static List<UserCharacterData> FreeHeroes =>
        CharacterBehaviourManager.I.GetAllUserChara().FindAll(hero => hero.Id != DataStore.Character.GetSelectedCharacterId() && hero.Id != DataStore.Character.GetSelectedPvpCharacterId());

    static HeldEventController Rope => MainMenuManager.I.EventManager.HeldEventController;

    /// <summary>Parties go only where he has been himself. The first Ripe quest is as hard as the seventh world, the first Overripe one as the tenth.</summary>
    static int HardestDare => DataStore.Stage.GetAllStage(StageKind.NormalStage, 0).Count(world => world.ClearCount > 0) switch { < 7 => 1, < 12 => 2, _ => 3 };

    /// <summary>Lets in who left the day before. Nobody waits up for those who are still out, as after a day that was broken off and begins again.</summary>
    public IEnumerable<bool> MeetParty() =>
        IsPartyBack
            ? Press(() => Scene.IsLoaded(nameof(SceneName.PunitiveForce)), "Parties/Expeditions").Concat(Rest())
                .Concat(Press(() => !IsPartyBack, "Ready/Open"))
                .Concat(Press(() => Scene.IsLoaded("MainMenu"), "Skip", "OK", "Back")).Concat(GoHome())
            : [];

    /// <summary>Sends the strongest of those who are at home to the quest of the day or to the test, wherever they are certain to bring more gold.</summary>
    public IEnumerable<bool> SendParty()
    {
        if (IsPartyAway || !MainMenuTutorialManager.I.CheckPunitiveForceOpen() || FreeHeroes.Count == 0)
            yield break;
        foreach (bool step in Press(() => IsAt(MainMenuManager.PageIndex.Event) && Rope.CenterEventQuestGroupData != null, "Foot/Pages/Event").Concat(Rest()))
            yield return step;
        int[] near = [MainMenuTutorialManager.PunitiveForceQuestId, Rope.CenterEventQuestGroupData!.QuestId];
        var goals = Rope.EventStageNameDataList.Where(quest => near.Contains(quest.Id) && IsCleared(quest.Id, quest.DifficultyLevel) && IsCertain(quest));
        foreach (bool step in (goals.MaxBy(quest => quest.PunitiveForceGold) is { } goal ? GoToQuest(goal.Id, goal.DifficultyLevel) : GoToQuest(near[0], 1))
            .Concat(Press(() => ScriptTarget.Find(Choose) != null, "Sending/Send"))
            .Concat(Press(() => ScriptTarget.Find(Keep) != null, Choose)).Concat(Rest())
            .Concat(TapOnce("Auto")).Concat(Rest())
            .Concat(Press(() => ScriptTarget.Find(Choose) != null, Keep))
            .Concat(Press(() => IsPartyAway, "Window/Send")).Concat(Rest())
            .Concat(GoHome()))
            yield return step;
    }

    static bool IsCleared(int quest, int difficulty) => DataStore.Stage.GetStage(StageKind.EventStage, quest, difficulty) is { ClearCount: > 0 };

    static bool IsCertain(EventStageNameData quest)
    {
        var rules = PunitiveForceDataManager.I;
        var party = FreeHeroes.OrderByDescending(hero => rules.GetCharacterSuccess(quest, hero).Strength).Take(PunitiveForceDataManager.CharacterLimit);
        return !quest.IsNoSortie && rules.GetSuccessRate(quest, [.. party.Select(hero => hero.Id)]).Rate >= 1;
    }

    /// <summary>On the page of quests: to the test if it opens better parties, or else to the quest of the day, as hard as he dares.</summary>
    IEnumerable<bool> Dare()
    {
        const int Test = MainMenuTutorialManager.PunitiveForceQuestId;
        if (Rope.CenterEventQuestGroupData is not { } today)
            return [];
        int quest = MainMenuTutorialManager.I.CheckPunitiveForceOpen() && !IsCleared(Test, HardestDare) ? Test : today.QuestId;
        int difficulty = 1;
        while (difficulty < HardestDare && IsCleared(quest, difficulty))
            difficulty++;
        return GoToQuest(quest, difficulty);
    }

    IEnumerable<bool> GoToQuest(int id, int difficulty) =>
        Press(() => Rope.CenterEventQuestGroupData!.QuestId == id, "QuestPage/Room/Beside/Down").Concat(Rest())
            .Concat(Press(() => Rope.NowEventContent.NowEventQuestData.EventStageNameData.DifficultyLevel == difficulty, "QuestPage/PlayStage/Difficulty"));

    IEnumerable<bool> TapOnce(string button)
    {
        while (!hands.Tap(button))
            yield return true;
    }
}
