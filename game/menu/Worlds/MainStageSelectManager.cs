/*
 * Opens the list of worlds, loads the boss and the place of each, and saves the world that the
 * player takes. Init has to come first, as it ties the buttons, the scroll and the callbacks
 * together. OnOpen works out which worlds are listed, then Load asks for their pictures and Show
 * fills the list once they are there. From then on nowStopStageId tells which world is in the
 * middle, and SetStopStage changes it. OnClose, also reached through OnClickOk, empties the list
 * and releases the pictures once the screen has faded out.
 */
namespace Tessaron.MainMenu;

using Tessaron.Data;
using Tessaron.Engine;
using Tessaron.Util;
using Tessaron.Util.Header;

/// <summary>All worlds side by side, to leaf through and to choose one: as far as the player has come, and one more.</summary>
public sealed partial class MainStageSelectManager : Component
{
    /// <summary>The id of the last entry, which says that more worlds will come.</summary>
    const int ComingSoonDummyId = -1;

    [Field] FocusPickUpScroll stageScroll;
    [Field] ScrollRectListener stageScrollListener;
    [Field] CanvasRect mainStageTemplate;
    [Field] SceneObject mainStageSelectWindow;
    [Field] CommonButton backButton, okButton, plus10Button, minus10Button, firstButton, lastButton;

    readonly Dictionary<string, FigureData?> stageSkeletonDic = [];
    readonly Dictionary<string, (Sprite? Back, Sprite? Front)> stageSpriteDic = [];
    readonly List<StageNameData> nowStageNameList = [];

    IReadOnlyDictionary<(int Id, int Difficulty), StageNameData> stageNameDic;
    IReadOnlyDictionary<(int Id, int Difficulty), UserStageData> userStageDataDic;
    IReadOnlyDictionary<int, EnemyData> enemyDic;
    IReadOnlyDictionary<int, EnemyDetailData> enemyDetailDic;
    List<MainStageRow> stageRowList = [];
    int nowStopStageId, userTopStageId, masterTopStageId;
    Action closeCallback;

    /// <summary>Called when the player has decided for a world.</summary>
    public Action? Chosen;

    /// <summary>The last world that is open.</summary>
    public int LastStageIndex => RealStages.Count() - (userTopStageId == masterTopStageId ? 1 : 2);

    IEnumerable<StageNameData> RealStages => nowStageNameList.Where(stage => stage.Id != ComingSoonDummyId);

    static HeaderManager Header => CommonBehaviourManager.I.Header!;

    /// <param name="closeCallback">Called when the player leaves, with or without another world.</param>
    public void Init(Action closeCallback)
    {
        this.closeCallback = closeCallback;
        backButton.SetClick(OnClose);
        okButton.SetClick(OnClickOk);
        okButton.Refused = TellWhatComesFirst;
        plus10Button.SetClick(OnClickRightJump);
        minus10Button.SetClick(OnClickLeftJump);
        firstButton.SetClick(OnClickLeftEdge);
        lastButton.SetClick(OnClickRightEdge);
        stageScroll.Init(mainStageTemplate, InfoChange, 0, SetStageRowList);
        stageScrollListener.SetDragEvent(_ => OnBeginDrag(), null, _ => OnEndDrag(), null);
    }

    /// <summary>The screen is dark; it gets light when all worlds are loaded.</summary>
    public void OnOpen(
        int nowDiff, IReadOnlyDictionary<(int Id, int Difficulty), StageNameData> stageNameDic,
        IReadOnlyDictionary<(int Id, int Difficulty), UserStageData> userStageDataDic, IReadOnlyDictionary<int, EnemyData> enemyDic)
    {
        (this.stageNameDic, this.userStageDataDic, this.enemyDic) = (stageNameDic, userStageDataDic, enemyDic);
        enemyDetailDic = DataStore.EnemyDetail.LoadMaster().ToDictionary(enemy => enemy.Id);
        var rows = stageNameDic.Values.Where(row => row.DifficultyLevel == nowDiff).ToList();
        // 0 without any record, so that the list then holds no world above 1.
        userTopStageId = userStageDataDic.Keys.Where(key => key.Difficulty == nowDiff).Select(key => key.Id).DefaultIfEmpty().Max();
        masterTopStageId = rows.Select(row => row.Id).DefaultIfEmpty().Max();
        nowStageNameList.Clear();
        // One world beyond the last open one is listed, closed. With 7 as the top of 20, the list
        // is 1 to 8 and LastStageIndex is 8 − 2 = 6, which is world 7 as long as the rows come in
        // order of id.
        nowStageNameList.AddRange(rows.Where(row => row.Id <= userTopStageId + 1));
        // With all 20 open there is no closed world to show, so the extra entry follows at index
        // 20, and LastStageIndex is 20 − 1 = 19.
        if (userTopStageId == masterTopStageId)
            nowStageNameList.Add(new() { Id = ComingSoonDummyId });
        nowStopStageId = DataStore.Stage.GetSelectStage();
        plus10Button.Object.IsActiveSelf = minus10Button.Object.IsActiveSelf = RealStages.Count() > JumpUnit;
        Director.I.BackKey.AddKeyCallback(mainStageSelectWindow, OnClose, true);
        Header.SetHeaderButtonAction();
        Load();
    }

    public void OnClose()
    {
        Director.I.BackKey.RemoveKeyCallback(mainStageSelectWindow);
        Header.SetMainMenuButtonAction();
        Director.I.Fade.FadeOut(() =>
        {
            Header.ChangeViewType(HeaderManager.ViewType.All);
            mainStageSelectWindow.IsActiveSelf = false;
            // The list is emptied before Release, so that no row still shows a picture that is
            // being let go.
            stageScroll.ResetCount(0);
            Release();
            closeCallback();
            Director.I.Fade.FadeIn(null, FadeManager.FadeTime);
        }, FadeManager.FadeTime, isMark: true);
    }

    /// <summary>Chooses the world in the middle, at its easiest.</summary>
    public void OnClickOk()
    {
        // Has to be saved before OnClose, because Release reads the saved world to know which
        // pictures to keep.
        DataStore.Commit(() =>
        {
            DataStore.Stage.SaveSelectStage(nowStopStageId);
            DataStore.Stage.SaveSelectDifficulty(HomeManager.StartDifficultyLv);
        });
        OnClose();
        Chosen?.Invoke();
    }

    public void SetStageRowList(List<CanvasRect> items)
    {
        stageRowList = [.. items.Select(item => item.Get<MainStageRow>()!)];
        foreach (var row in stageRowList)
        {
            row.SetBaseColor(false);
            // The row is asked for its id at the tap, since InfoChange may have given it another
            // world by then. A tap on the world in the middle also gives the tip if that world is
            // closed.
            row.Button.Clicked = () =>
            {
                if (row.StageId == nowStopStageId)
                    TellWhatComesFirst();
                MoveTo(IndexOf(row.StageId));
            };
        }
    }

    /// <summary>
    /// Called by the scroll to fill a row with the world at an index. Unlike SetStopStage it sets
    /// the size without animation, as the row may only just have taken on this world.
    /// </summary>
    public void InfoChange(CanvasRect item, int index)
    {
        var (stage, row) = (nowStageNameList[index], item.Get<MainStageRow>()!);
        bool isComingSoon = stage.Id == ComingSoonDummyId, isOn = stage.Id == nowStopStageId;
        var boss = isComingSoon ? null : stageSkeletonDic.GetValueOrDefault(ModelOf(stage));
        var (back, front) = isComingSoon ? default : stageSpriteDic.GetValueOrDefault(stage.StageSelectName);
        row.ChangeInfo(stage, boss, back, front, userTopStageId >= stage.Id, isComingSoon);
        row.SetSizeNoAnimation(isOn);
        row.SetBaseColor(isOn);
    }

    /// <summary>
    /// Load, Show, InfoChange and Release need the same key, so a boss missing from enemyDic is an
    /// empty name in each of them.
    /// </summary>
    string ModelOf(StageNameData stage) => enemyDic.GetValueOrDefault(stage.BossId)?.ModelName ?? "";

    void Load()
    {
        var resources = Director.I.Resource;
        foreach (var stage in RealStages)
        {
            resources.RegisterListEnemy(ModelOf(stage), null);
            resources.RegisterListStageSelectAll(stage.StageSelectName, null);
        }
        resources.SetCompletedAll(Show, this);
        resources.StartLoadAll();
    }

    void Show()
    {
        var resources = Director.I.Resource;
        foreach (var stage in RealStages)
        {
            stageSkeletonDic[ModelOf(stage)] = resources.GetEnemy(ModelOf(stage));
            var (front, back) = resources.GetStageSelectAll(stage.StageSelectName, new(0.5f));
            // The pair comes with the front first and is kept with the back first, as InfoChange
            // reads it.
            stageSpriteDic[stage.StageSelectName] = (back, front);
        }
        Director.I.Fade.FadeIn(null, FadeManager.FadeTime);
        Header.ChangeViewType(HeaderManager.ViewType.NameStaminaHide);
        mainStageSelectWindow.IsActiveSelf = true;
        // InfoChange reads the two dictionaries and nowStopStageId, so these are ready first.
        // SetStopStage comes last, as it looks for the row of the middle world.
        stageScroll.ResetCount(nowStageNameList.Count);
        stageScroll.SetFocusPos(IndexOf(nowStopStageId));
        SetStopStage(nowStopStageId);
    }

    /// <summary>Lets go of all worlds but the one that Home shows.</summary>
    void Release()
    {
        var resources = Director.I.Resource;
        // The saved world, whether just chosen or left as it was. If it has no row this is null,
        // and all pictures are released. Otherwise its own stay loaded, though the dictionaries
        // forget them too.
        var selected = stageNameDic.GetValueOrDefault((DataStore.Stage.GetSelectStage(), HomeManager.StartDifficultyLv));
        foreach (string model in stageSkeletonDic.Keys.Where(model => selected == null || model != ModelOf(selected)))
            resources.ReleaseDataEnemy(model);
        foreach (string place in stageSpriteDic.Keys.Where(place => place != selected?.StageSelectName))
            resources.ReleaseDataStageSelectAll(place);
        stageSkeletonDic.Clear();
        stageSpriteDic.Clear();
    }

    /// <summary>
    /// FindIndex gives −1 for an id that isn't listed; that becomes 0, the first world.
    /// </summary>
    int IndexOf(int stageId) => Math.Max(0, nowStageNameList.FindIndex(stage => stage.Id == stageId));
}
