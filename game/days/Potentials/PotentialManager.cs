namespace Tessaron.MainMenu;

using System.Globalization;
using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Util;

/// <summary>The page of potentials: ten strengths for all heroes. Gold makes one grow, and a firefly chooses which.</summary>
public sealed partial class PotentialManager : Component
{
    const string PtNamePath = "PotentialBoostNameList", PtDescriptionPath = "PotentialBoostDescriptionList";
    const string LevelUp = "LEVEL UP";

    /// <summary>In the order of the pots.</summary>
    static readonly int[] IdArray = [1, 2, 3, 4, 5, 6, 7, 8, 9, 10];

    [Field] PotentialButton[] potentialButtonList;

    /// <summary>By pot: whether its worth is a share.</summary>
    [Field] bool[] isPercentArray;

    [Field] CommonButton upButton, allianceBoostButton;
    [Field] SceneObject upCostObj, upTimesObj;
    [Field] Label upButtonText, upCostText, upTimesText;

    /// <summary>Grey while only a higher rank lets more grow.</summary>
    [Field] List<Image> grayImageList = [];

    [Field] NoticeControllerAllianceBoost allianceBoostNoticeIcon;

    /// <summary>At the foot of the menu.</summary>
    [Field] NoticeController notice;

    [Field] PotentialDetailDialog detailDialogTemplate;
    [Field] PotentialTutorialManager tutorialPfb;

    readonly Dictionary<int, int> goldDic = [], maxLvDic = [];
    readonly Dictionary<int, UserPotentialBoostData> userDataDic = [];
    readonly List<int> canUpIndexList = [];
    List<PotentialBoostStatusData> statusList = [];
    Dictionary<int, int> limits = [];
    PotentialDetailDialog? detailDialog;
    PotentialTutorialManager? tutorial;

    /// <summary>How often something has grown, may grow, and may grow at the highest and at the present rank.</summary>
    int upTimes, maxUpTimes, rankMaxTimes, limitTimes;

    /// <summary>Whether each has its mark at the foot.</summary>
    bool isActivePotentialBoost, isActiveAllianceBoost;

    /// <summary>Whether the player's rank and gold let another one grow.</summary>
    public bool CanGrow => upTimes < limitTimes && upTimes < maxUpTimes && DataStore.User.GetTotalGold() >= GetCost();

    static UserCommonManager Status => Director.I.UserCommon;

    bool IsFinished => upTimes >= rankMaxTimes || upTimes >= maxUpTimes;

    /// <summary>The first one is free: it shows how this works.</summary>
    bool IsFirstFree => upTimes == 0 && MainMenuTutorialManager.I.CheckPotentialBoostTutorial();

    public void Init()
    {
        foreach (var row in DataStore.PotentialBoost.LoadGoldMaster())
            goldDic[row.Count] = row.Gold;
        statusList = [.. DataStore.PotentialBoost.LoadStatusMaster().OrderBy(row => row.Level)];
        limits = DataStore.UserRank.LoadMaster().ToDictionary(row => row.Level, row => row.PotentialBoostLimit);
        rankMaxTimes = limits.Values.DefaultIfEmpty().Max();
        ReadPotentials();
        for (int i = 0; i < potentialButtonList.Length; i++)
        {
            var user = userDataDic[IdArray[i]];
            int most = maxLvDic[user.Id];
            potentialButtonList[i].Init(i, OnClickPtBtn, NameOf(user.Id));
            potentialButtonList[i].SetData(most, user);
            if (user.Level < most)
                canUpIndexList.Add(i);
            (upTimes, maxUpTimes) = (upTimes + user.Level, maxUpTimes + most);
        }
        upButton.SetClick(OnClickUp);
        allianceBoostButton.SetClick(() => SceneLink.OpenAllianceBoost(SceneName.MainMenu, (int)MainMenuManager.PageIndex.Potential));
        allianceBoostNoticeIcon.Init();
        CheckIn();
    }

    /// <summary>The player comes to the page, perhaps with a new rank or more gold.</summary>
    public void CheckIn()
    {
        limitTimes = limits.GetValueOrDefault(DataStore.User.GetUserRank());
        UpdateData();
        SetNotice();
    }

    /// <summary>The player sees the page. The first time he is shown how it works.</summary>
    public void OnIsView()
    {
        if (!IsFirstFree || !upButton.IsEnable || tutorial.IsAlive())
            return;
        tutorial = MainMenuTutorialManager.CreateGuide(tutorialPfb);
        tutorial.StartTutorial(upButton);
    }

    /// <summary>Shows what the next one costs, or why there is none.</summary>
    public void UpdateData()
    {
        bool isShort = upTimes >= limitTimes;
        int cost = GetCost();
        upCostObj.IsActiveSelf = !IsFinished;
        upCostText.Text = Thousands.Write(cost);
        ColorDefine.ShowEnough(upCostText, DataStore.User.GetTotalGold() >= cost);
        upButton.IsEnable = !isShort && !IsFinished;
        upButtonText.Text =
            upTimes >= maxUpTimes ? Text("PotentialList", 0)
            : upTimes >= rankMaxTimes ? Text("PotentialList", 3)
            : isShort ? string.Format(CultureInfo.InvariantCulture, Text("PotentialList", 2), NextRank())
            : LevelUp;
        upTimesObj.IsActiveSelf = !isShort;
        upTimesText.Text = string.Format(CultureInfo.InvariantCulture, Text("PotentialList", 4), limitTimes - upTimes);
        foreach (var image in grayImageList)
            image.Material = isShort && !IsFinished ? WidgetMaterial.Gray : null;
    }

    /// <summary>Looks whether the page has something to offer. Each reason counts once.</summary>
    public void SetNotice()
    {
        if (!isActiveAllianceBoost && allianceBoostNoticeIcon.CheckData())
        {
            isActiveAllianceBoost = true;
            notice.Count(isMore: true);
        }
        if (!isActivePotentialBoost && CanGrow)
        {
            isActivePotentialBoost = true;
            notice.Count(isMore: true);
        }
    }

    public int GetCost() => IsFirstFree ? 0 : goldDic.GetValueOrDefault(upTimes);

    public static float GetValue(int id, PotentialBoostStatusData row) => row.ValueOf((PotentialBoostType)id);

    /// <summary>What a potential is worth at a level.</summary>
    public float GetLvValue(int id, int level) => GetValue(id, statusList[Math.Min(level, maxLvDic[id])]);

    static string Text(string term, int index) => Localization.GetText(LocalizeSheet.MainMenu, term, index);

    static string NameOf(int id) => Localization.GetText(LocalizeSheet.Define, PtNamePath, id);

    /// <summary>A new player sleeps in all of them.</summary>
    void ReadPotentials()
    {
        foreach (var user in DataStore.PotentialBoost.GetAllList())
            userDataDic[user.Id] = user;
        int known = userDataDic.Count;
        foreach (int id in IdArray)
        {
            userDataDic.TryAdd(id, new() { Id = id });
            maxLvDic[id] = FindMaxLevel(id);
        }
        if (userDataDic.Count > known)
            DataStore.PotentialBoost.SaveAllPotentialBoost([.. userDataDic.Values]);
    }

    /// <summary>The last level that isn't worth less than one before it.</summary>
    int FindMaxLevel(int id)
    {
        float best = 0;
        int level = 0;
        for (int i = 0; i < statusList.Count; i++)
            if (GetValue(id, statusList[i]) is var value && value >= best)
                (best, level) = (value, i);
        return level;
    }

    /// <summary>The rank at which more can grow.</summary>
    int NextRank() => limits.Where(limit => limit.Key > DataStore.User.GetUserRank() && limit.Value > limitTimes).Select(limit => limit.Key).DefaultIfEmpty().Min();

    void OnClickPtBtn(int index)
    {
        var user = userDataDic[IdArray[index]];
        detailDialog ??= detailDialogTemplate.Copy(CommonBehaviourManager.I.CanvasSecond);
        detailDialog.Setdata(
            potentialButtonList[index].Pot, NameOf(user.Id), GetLvValue(user.Id, user.Level), isPercentArray[index],
            Localization.GetText(LocalizeSheet.Define, PtDescriptionPath, user.Id), PotentialButton.LevelText(user.Level, maxLvDic[user.Id]));
        detailDialog.OpenDialog();
    }
}
