namespace Tessaron.Autoplay;

using Tessaron.Character;
using Tessaron.Data;
using Tessaron.Engine;
using Tessaron.MainMenu;
using Tessaron.Util;

// Heroes who have nothing else to do go out by themselves.
public sealed partial class DailyRound
{
    const string Party = "Sending/Send", Choose = "Window/Choose", Keep = "Frame/Keep";

    static bool IsPartyAway => DataStore.PunitiveForce.GetPunitiveList().Exists(party => party.IsSortie);

    static bool IsPartyBack => DataStore.PunitiveForce.GetPunitiveList().Exists(static party => party.IsSortie && party.ReturnTime <= Director.I.UserCommon.GetNowTime());

    /// <summary>Whether somebody can go who leads no basket.</summary>
    static bool IsAnybodyFree =>
        CharacterBehaviourManager.I.GetAllUserChara().Exists(hero => hero.Id != DataStore.Character.GetSelectedCharacterId() && hero.Id != DataStore.Character.GetSelectedPvpCharacterId());

    static bool IsTestInTheMiddle =>
        MainMenuManager.I.EventManager.HeldEventController.CenterEventQuestGroupData?.QuestId == MainMenuTutorialManager.PunitiveForceQuestId;

    /// <summary>Lets in who left the day before. Nobody waits up for those who are still out, as after a day that was broken off and begins again.</summary>
    public IEnumerable<bool> MeetParty() =>
        IsPartyBack
            ? GoToTest().Concat(Press(() => !IsPartyAway, Party)).Concat(Press(() => IsAt(MainMenuManager.PageIndex.Home), "Skip", "OK", Home)).Concat(Enter())
            : [];

    /// <summary>Sends the strongest of those who are at home.</summary>
    public IEnumerable<bool> SendParty()
    {
        if (IsPartyAway || !MainMenuTutorialManager.I.CheckPunitiveForceOpen() || !IsAnybodyFree)
            return [];
        return GoToTest()
            .Concat(Press(() => ScriptTarget.Find(Choose) != null, "Skip", "OK", Party))
            .Concat(Press(() => ScriptTarget.Find(Keep) != null, Choose)).Concat(Rest())
            .Concat(TapOnce("Auto")).Concat(Rest())
            .Concat(Press(() => ScriptTarget.Find(Choose) != null, Keep))
            .Concat(Press(() => IsPartyAway, "Window/Send")).Concat(Rest())
            .Concat(GoHome());
    }

    IEnumerable<bool> GoToTest() =>
        Press(() => IsAt(MainMenuManager.PageIndex.Event), "Foot/Pages/Event").Concat(Rest())
            .Concat(Press(() => IsTestInTheMiddle, "QuestPage/Room/Beside/Down")).Concat(Rest());

    IEnumerable<bool> TapOnce(string button)
    {
        while (!hands.Tap(button))
            yield return true;
    }
}
