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

    static bool IsTestInTheMiddle => Rope.CenterEventQuestGroupData?.QuestId == MainMenuTutorialManager.PunitiveForceQuestId;

    /// <summary>Of the quest in the middle, the hardest difficulty that a party is certain to do; 0 for none.</summary>
    static int Goal => Rope.CenterEventQuestGroupData!.EventQuestGeneralizeDataList
        .Where(difficulty => difficulty.UserStageData.ClearCount > 0 && IsCertain(difficulty.EventStageNameData)).Select(difficulty => difficulty.EventStageNameData.DifficultyLevel).LastOrDefault();

    /// <summary>Lets in who left the day before. Nobody waits up for those who are still out, as after a day that was broken off and begins again.</summary>
    public IEnumerable<bool> MeetParty() =>
        IsPartyBack
            ? Press(() => Scene.IsLoaded(nameof(SceneName.PunitiveForce)), "Parties/Expeditions").Concat(Rest())
                .Concat(Press(() => !IsPartyBack, "Ready/Open"))
                .Concat(Press(() => Scene.IsLoaded("MainMenu"), "Skip", "OK", "Back")).Concat(GoHome())
            : [];

    /// <summary>Sends the strongest of those who are at home to the quest of the day, or to the easier test if that is too hard for them.</summary>
    public IEnumerable<bool> SendParty()
    {
        if (IsPartyAway || !MainMenuTutorialManager.I.CheckPunitiveForceOpen() || FreeHeroes.Count == 0)
            return [];
        return Press(() => IsAt(MainMenuManager.PageIndex.Event), "Foot/Pages/Event").Concat(Rest())
            .Concat(Press(() => Goal > 0 || IsTestInTheMiddle, "QuestPage/Room/Beside/Down")).Concat(Rest())
            .Concat(Press(() => Rope.NowEventContent.NowEventQuestData.EventStageNameData.DifficultyLevel == Math.Max(1, Goal), "QuestPage/PlayStage/Difficulty"))
            .Concat(Press(() => ScriptTarget.Find(Choose) != null, "Sending/Send"))
            .Concat(Press(() => ScriptTarget.Find(Keep) != null, Choose)).Concat(Rest())
            .Concat(TapOnce("Auto")).Concat(Rest())
            .Concat(Press(() => ScriptTarget.Find(Choose) != null, Keep))
            .Concat(Press(() => IsPartyAway, "Window/Send")).Concat(Rest())
            .Concat(GoHome());
    }

    static bool IsCertain(EventStageNameData quest)
    {
        var rules = PunitiveForceDataManager.I;
        var party = FreeHeroes.OrderByDescending(hero => rules.GetCharacterSuccess(quest, hero).Strength).Take(PunitiveForceDataManager.CharacterLimit);
        return !quest.IsNoSortie && rules.GetSuccessRate(quest, [.. party.Select(hero => hero.Id)]).Rate >= 1;
    }

    IEnumerable<bool> TapOnce(string button)
    {
        while (!hands.Tap(button))
            yield return true;
    }
}
