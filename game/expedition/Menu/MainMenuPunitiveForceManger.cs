namespace Tessaron.MainMenu;

using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Util;

/// <summary>Knows in the main menu which heroes are away and where, and leads to them.</summary>
public sealed partial class MainMenuPunitiveForceManger : Component
{
    const int NoneId = PunitiveForceDataManager.NoneId;

    /// <summary>Leads to all who are away; it is only there while somebody is.</summary>
    [Field] CommonButton punitiveForceListButton;
    [Field] NoticeController punitiveListNotice;

    List<UserPunitiveForceData>? punitiveList;
    List<int>? canNotSortieCharacterList, sortieingEventQuestIdLsit;

    /// <summary>All parties that were ever put together.</summary>
    public IReadOnlyList<UserPunitiveForceData> PunitiveList => Read(ref punitiveList);

    /// <summary>The heroes who are away.</summary>
    public IReadOnlyList<int> CanNotSortieCharacterList => Read(ref canNotSortieCharacterList);

    /// <summary>The quests where somebody is, at whatever difficulty.</summary>
    public IReadOnlyList<int> SortieingEventQuestIdLsit => Read(ref sortieingEventQuestIdLsit);

    static long Now => Director.I.UserCommon.GetNowTime();

    public void Init()
    {
        PunitiveForceRecords.Mend(DataStore.StageName.LoadEventMaster());
        SetPunitiveList();
        playButtonManager.SetQuestChangeCallback(OnQuestChange);
        StartRoutine(WatchReturns());
    }

    /// <summary>Reads the player's files anew.</summary>
    public void SetData()
    {
        punitiveList = DataStore.PunitiveForce.GetPunitiveList();
        var away = punitiveList.FindAll(party => party.IsSortie);
        canNotSortieCharacterList = [.. away.SelectMany(party => party.CharacterList).Where(id => id != NoneId)];
        sortieingEventQuestIdLsit = [.. away.Select(party => party.Id)];
    }

    /// <summary>After any change of a saved party.</summary>
    public void ResetPunitiveList()
    {
        SetPunitiveList();
        heldEventController.SetPlayButton();
    }

    /// <summary>The party for a quest, with what it can do now. One that nobody has put together yet is new each time, and saved by whoever does.</summary>
    public UserPunitiveForceData GetPunitive(EventStageNameData stage)
    {
        var party = PunitiveList.FirstOrDefault(party => party.Id == stage.Id && party.Difficulty == stage.DifficultyLevel);
        if (party == null)
        {
            int seed = RandomGenerator.Global.Range(int.MinValue, int.MaxValue);
            party = new() { Id = stage.Id, Difficulty = stage.DifficultyLevel, CharacterList = PunitiveForceDataManager.MakeEmptyParty(), RandomSeed = seed };
        }
        var rules = PunitiveForceDataManager.I;
        party.SuccessRate = rules.GetSuccessRate(stage, party.CharacterList).Rate;
        party.ClearTime = rules.GetClaerTime(stage, party.CharacterList);
        party.DropItemStarCount = rules.GetDropItemStarCount(rules.GetDropItemRate(party.CharacterList));
        return party;
    }

    /// <summary>A party wants to leave.</summary>
    /// <returns>Whether it may; then its stamina is paid and its try counted.</returns>
    public bool PunitiveForceSortie(EventStageNameData stage) => heldEventController.PunitiveForceSortie(stage);

    void SetPunitiveList()
    {
        SetData();
        punitiveForceListButton.Object.IsActiveSelf = CanNotSortieCharacterList.Count > 0;
        punitiveForceListButton.SetClick(() =>
            SceneLink.Open(SceneName.PunitiveForce, () => Director.I.TempData.Add(TempKey.ToPunitiveForce, (SceneName.MainMenu, (int)MainMenuManager.I.NowPage))));
        if (MainMenuTutorialManager.I.CheckPunitiveForceQuestClear())
            MainMenuTutorialManager.I.SetPunitiveForceButton();
    }

    IEnumerator<Wait> WatchReturns()
    {
        while (true)
        {
            bool isBack = PunitiveList.Any(party => party.IsSortie && party.ReturnTime - Now < 1);
            if (punitiveListNotice.IsActive() != isBack)
                punitiveListNotice.SetActive(isBack);
            yield return Wait.RealSeconds(1);
        }
    }

    List<T> Read<T>(ref List<T>? list)
    {
        if (list == null)
            SetData();
        return list!;
    }
}
