namespace Tessaron.MainMenu;

using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Util;

// Steps of the way into the menu: worlds and difficulties that have opened, and a battle that was left behind.
public sealed partial class HomeManager
{
    const int SuspendVersion = 1;

    /// <summary>From so many new difficulties on, one dialog tells of them all.</summary>
    const int UnLockMultiStartCount = 4;

    [Field] WorldOpenDirection worldOpenDirectionTemplate;

    readonly Queue<StageNameData> openStageDataQueue = [], openDifficultyDataQueue = [];
    readonly Queue<EventStageNameData> openEventStageDataQueue = [];

    /// <summary>Worlds that the designers have added behind cleared ones.</summary>
    readonly List<int> masterDtaUpDateNewWorldList = [];

    /// <summary>The battle that the player comes from, or left behind.</summary>
    public SuspendBattleData? SuspendData { get; private set; }

    /// <summary>Opens a world and remembers to tell of it. Higher difficulties open in silence until the player may choose them.</summary>
    public void CommonNewWorldAdd(int worldId, int difficulty)
    {
        book.Open(worldId, difficulty);
        var stage = book.Worlds[(worldId, difficulty)];
        if (difficulty == StartDifficultyLv)
            openStageDataQueue.Enqueue(stage);
        else if (MainMenuTutorialManager.I.CheckDifficultySelectionOpen())
            openDifficultyDataQueue.Enqueue(stage);
    }

    public UserStageData CreateNewUserStage(int newId, int difficulty, int progress, int clearCount) => book.Open(newId, difficulty, progress, clearCount);

    /// <summary>Counts a won try, and opens what the first clear opens.</summary>
    public void SuspendDataAnalysis()
    {
        SuspendData = DataStore.Battle.GetSuspendBattleData(SuspendVersion, isIgnoreVersion: true);
        if (SuspendData is { IsClear: true, IsReceiveResultReward: true } battle)
            DataStore.Commit(() =>
            {
                CountClearedTry(battle);
                OpenNext(battle);
                // It counts once. Later steps know the battle from memory.
                DataStore.Battle.DeleteSuspendBattleData();
            });
        MainMenuAsyncManager.NextProgression();
    }

    /// <summary>Opens what new tables have added behind worlds that the player has cleared already.</summary>
    public void CheckMasterDtaUpDateNewWorld()
    {
        for (int difficulty = StartDifficultyLv; difficulty <= EndDifficultyLv; difficulty++)
        {
            var records = book.WorldRecords.Values.Where(record => record.Difficulty == difficulty).OrderBy(record => record.Id).ToList();
            if (records.Count == 0)
                break;
            foreach (var record in records.Where(record => record.ClearCount > 0 && !IsSuspended(record)))
                foreach (var (id, level) in Closed(book.OpenedBy(record.Id, difficulty, StageKind.NormalStage)))
                {
                    CommonNewWorldAdd(id, level);
                    masterDtaUpDateNewWorldList.Add(id);
                }
        }
        MainMenuAsyncManager.NextProgression();
    }

    /// <summary>Shows each new world. The one that the last battle has opened is then selected.</summary>
    public void OpenWorldDirecting()
    {
        if (openStageDataQueue.Count == 0)
        {
            MainMenuAsyncManager.NextProgression();
            return;
        }
        int selected = openStageDataQueue.FirstOrDefault(stage => !masterDtaUpDateNewWorldList.Contains(stage.Id))?.Id ?? StartId;
        masterDtaUpDateNewWorldList.Clear();
        worldOpenDirectionTemplate.Copy(CommonBehaviourManager.I.CanvasSecond).SetData(openStageDataQueue, book.Enemies, () =>
        {
            if (selected != StartId)
                DataStore.Stage.SaveSelectStage(selected);
            WorldChangeSetStage();
        });
    }

    public void OpenDifficultyDialog()
    {
        // The player learns of all that have opened in silence.
        if (MainMenuTutorialManager.I.IsDifficultySelectionOpen)
            foreach (var key in book.WorldRecords.Keys.Where(key => key.Difficulty > StartDifficultyLv))
                openDifficultyDataQueue.Enqueue(book.Worlds[key]);
        OpenDifficultyLoop();
    }

    public void OpenEventStageDialog() => OpenEventStageLoop();

    /// <summary>Asks whether a battle left behind goes on.</summary>
    public void SuspendDataDialog()
    {
        if (SuspendData is { IsReceiveResultReward: true })
            Discard();
        else if (SuspendData != null && (SuspendData = DataStore.Battle.GetSuspendBattleData(SuspendVersion, isIgnoreVersion: false)) is { } battle)
        {
            var question = Director.I.Dialog.OpenDialog(
                Localization.GetText(LocalizeSheet.MainMenu, "CommonList", 5), Localization.GetText(LocalizeSheet.MainMenu, "MainMenuList", 3),
                Localization.GetText(LocalizeSheet.Common, "CommonList", 8), ColorDefine.LossButton, Discard,
                Localization.GetText(LocalizeSheet.Common, "CommonList", 7), ColorDefine.YesButton, () => Resume(battle));
            question.SetAndroidBackKey(null);
            // Here "No" is the answer that loses something.
            question.GetButton(0)!.Key = Key.None;
            question.StartRoutine(InputPause.OutlastSurprise());
            return;
        }
        else
            MainMenuAsyncManager.NextProgression();
    }

    static void CountClearedTry(SuspendBattleData battle)
    {
        if (DataStore.Stage.GetWorldData(battle.StageKind, battle.WorldId) is not { TrackPoint: TrackPoint.Clear } world)
            return;
        world.TryCount++;
        DataStore.Stage.SaveWorldData(world);
    }

    static void Resume(SuspendBattleData battle) => Leave(() =>
    {
        Director.I.TempData.Add(TempKey.MainMenuToBattle, (battle.WorldId, battle.DifficultyLevel, battle.StageKind));
        CommonBehaviourManager.I.ToBattleAddition();
        Director.I.Scene.ChangeScene(SceneName.Battle, true);
    });

    /// <summary>Each name in a colour that can be read on paper.</summary>
    static string TextOf(string stageName, string difficultyName, Color color) => string.Format(
        Localization.GetText(LocalizeSheet.MainMenu, "StageSelect", 4), $"<color=#17808F>{stageName}</color>", $"<color=#{HexColorAttribute.Write(color)}>{difficultyName}</color>");

    static string TextOf(StageNameData stage) => TextOf(stage.NowTextStageName, stage.NowTextDifficulty, stage.DifficultyColorOne);

    static string NewChallenge => Localization.GetText(LocalizeSheet.MainMenu, "StageSelect", 3);

    void Discard()
    {
        DataStore.Battle.DeleteSuspendBattleData();
        SuspendData = null;
        MainMenuAsyncManager.NextProgression();
    }

    void OpenNext(SuspendBattleData battle)
    {
        var (id, difficulty, kind) = (battle.WorldId, battle.DifficultyLevel, battle.StageKind);
        var records = kind == StageKind.NormalStage ? book.WorldRecords : book.EventRecords;
        if (records.GetValueOrDefault((id, difficulty)) is not { ClearCount: 1 })
            return;
        if (kind == StageKind.NormalStage)
            foreach (var (nextId, level) in Closed(book.OpenedBy(id, difficulty, kind)))
                CommonNewWorldAdd(nextId, level);
        else
            foreach (var key in book.OpenedBy(id, difficulty, kind))
                openEventStageDataQueue.Enqueue(book.Events[key]);
    }

    /// <summary>Those without a record.</summary>
    List<(int Id, int Difficulty)> Closed(IEnumerable<(int Id, int Difficulty)> stages) => [.. stages.Where(stage => !book.WorldRecords.ContainsKey(stage))];

    bool IsSuspended(UserStageData record) =>
        SuspendData is { StageKind: StageKind.NormalStage } battle && (battle.WorldId, battle.DifficultyLevel) == (record.Id, record.Difficulty);

    void OpenDifficultyLoop()
    {
        var dialogs = CommonBehaviourManager.I;
        if (openDifficultyDataQueue.Count == 0)
            MainMenuAsyncManager.NextProgression();
        else if (openDifficultyDataQueue.Count < UnLockMultiStartCount)
            dialogs.CreateAndOpenUnLockDialog(TextOf(openDifficultyDataQueue.Dequeue()), NewChallenge, OpenDifficultyLoop);
        else
        {
            string all = string.Join('\n', openDifficultyDataQueue.Select(TextOf));
            openDifficultyDataQueue.Clear();
            dialogs.CreateAndOpenUnLockMultiDialog(all, NewChallenge, OpenDifficultyLoop);
        }
    }

    void OpenEventStageLoop()
    {
        if (openEventStageDataQueue.TryDequeue(out var stage))
            CommonBehaviourManager.I.CreateAndOpenUnLockDialog(TextOf(stage.NowTextStageName, stage.NowTextDifficulty, stage.DifficultyColorOne), NewChallenge, OpenEventStageLoop);
        else
            MainMenuAsyncManager.NextProgression();
    }
}
