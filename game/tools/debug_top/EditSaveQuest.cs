/*
 * Edits the cleared worlds of the save that DataStore currently holds. Open gathers the marks in
 * editStageDatas from the master rows and the saved stages, then builds the buttons. A click
 * changes the marks through UpdateQuestData and recolours the buttons through UpdateQuestList, all
 * in memory. Only the confirmed update button runs UpdateUserSaveData, which compares each mark
 * with the stored stages and writes or deletes where they differ.
 */
namespace Tessaron.DebugUtil.DebugTop;

using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Tools;

/// <summary>Changes which worlds a saved game has cleared. Nothing is saved before the update button is pressed.</summary>
public sealed class EditSaveQuest : EditBaseObject
{
    [Field] Button backButton, updateButton;
    [Field] EditSaveQuestButton questButtonTemplate;
    [Field] CanvasRect questButtonRoot;

    readonly List<EditSaveQuestButton> questButtons = [];

    /// <summary>Whether a world is cleared, by difficulty.</summary>
    readonly SortedDictionary<int, SortedDictionary<int, bool>> editStageDatas = [];

    List<StageNameData> normalNameMasters = [];

    public override void Open()
    {
        base.Open();
        backButton.Clicked = Close;
        updateButton.Clicked = () => ToolDialogs.Ask("セーブデータ更新", "現在の進行度をセーブデータに反映します。\nよろしいですか？", () =>
        {
            Log.Info("セーブデータ更新");
            UpdateUserSaveData();
        });
        normalNameMasters = DataStore.StageName.LoadNormalMaster();
        editStageDatas.Clear();
        // The master rows come first as uncleared, then the saved stages overwrite them. In the
        // other order nothing would be lost, thanks to TryAdd, but a stage without a saved row
        // still needs its false from here.
        foreach (var row in normalNameMasters)
            DifficultiesOf(row.Id).TryAdd(row.DifficultyLevel, false);
        foreach (var stage in DataStore.Stage.GetAllStage(StageKind.NormalStage, 0))
            DifficultiesOf(stage.Id)[stage.Difficulty] = stage.ClearCount > 0;
        // Opening again without closing would otherwise leave the old rows beside the new ones.
        ClearButtonList();
        CreateQuestList();
        UpdateQuestList();
    }

    public override void Close()
    {
        base.Close();
        ClearButtonList();
    }

    public void ClearButtonList()
    {
        foreach (var button in questButtons)
            button.Object.Destroy();
        questButtons.Clear();
    }

    /// <summary>A row for each world, with a button for each difficulty.</summary>
    public void CreateQuestList()
    {
        // The master has a row for each world and difficulty, so the worlds are made distinct
        // first and the second loop adds the difficulties. AddButton adds to a dictionary, so a
        // pair of world and difficulty may occur only once.
        foreach (var row in normalNameMasters.DistinctBy(row => row.Id))
        {
            var button = questButtonTemplate.Copy(questButtonRoot.Object);
            button.Object.IsActiveSelf = true;
            button.SetTitle($"{row.Id}.{row.StageName}");
            button.Id = row.Id;
            questButtons.Add(button);
        }
        foreach (var row in normalNameMasters)
            questButtons.Find(button => button.Id == row.Id)!.AddButton(row.DifficultyLevel, false, (id, difficulty) =>
            {
                UpdateQuestData(id, difficulty);
                UpdateQuestList();
            });
    }

    public void UpdateQuestList()
    {
        foreach (var button in questButtons)
            foreach (var (difficulty, isCleared) in editStageDatas[button.Id])
                button.UpdateButton(difficulty, isCleared);
    }

    /// <summary>Turns one mark round. Whatever must have been cleared before is marked with it; whatever could only come after it loses its mark.</summary>
    public void UpdateQuestData(int id, int difficulty)
    {
        // The old value steers the whole method, so it is read before the mark is turned.
        if (!editStageDatas.TryGetValue(id, out var own) || !own.TryGetValue(difficulty, out bool wasCleared))
            return;
        own[difficulty] = !wasCleared;
        foreach (var (world, difficulties) in editStageDatas)
            foreach (int level in difficulties.Keys.ToArray())
                if (wasCleared ? IsAfter(world, level) : IsBefore(world, level))
                    difficulties[level] = !wasCleared;

        // Taking away world 3 at difficulty 1 clears all marks of world 3 and of later worlds; at
        // difficulty 2 it clears only world 3 from difficulty 2 up.
        bool IsAfter(int world, int level) => difficulty == 1 ? world >= id : world == id && level >= difficulty;
        // Marking world 3 at difficulty 2 also marks difficulty 1 in worlds 1 and 2, and
        // difficulties 1 and 2 in world 3.
        bool IsBefore(int world, int level) => world < id ? level == 1 : world == id && level <= difficulty;
    }

    public void UpdateUserSaveData() => DataStore.Commit(() =>
    {
        // Loaded once for the loop. Each pair is visited only once, so what Save writes meanwhile
        // doesn't make this list wrong for a later pair.
        var known = DataStore.Stage.GetAllStage(StageKind.NormalStage, 0);
        foreach (var (id, difficulties) in editStageDatas)
            foreach (var (difficulty, isCleared) in difficulties)
                Save(id, difficulty, isCleared, known.Find(stage => stage.Id == id && stage.Difficulty == difficulty));
    });

    void Save(int id, int difficulty, bool isCleared, UserStageData? stage)
    {
        // Uncleared is stored as no stage at all, so an existing one is deleted and a missing one
        // needs nothing.
        if (!isCleared)
        {
            if (stage != null)
                DataStore.Stage.DeleteStage(StageKind.NormalStage, id, difficulty);
            return;
        }
        // A stage that is already cleared keeps its own count and progress instead of being set
        // back to 1.
        if (stage is { ClearCount: >= 1 })
            return;
        var row = normalNameMasters.Find(row => row.Id == id && row.DifficultyLevel == difficulty);
        // A stage that exists but isn't cleared is filled up rather than replaced. Progress
        // becomes the StageCount of the master row, or 0 without such a row.
        stage ??= new() { Id = id, Difficulty = difficulty, StageKind = StageKind.NormalStage, ResetNumber = row?.ResetNumber ?? 0 };
        (stage.ClearCount, stage.IsGetReward, stage.Progress) = (1, true, row?.StageCount ?? 0);
        DataStore.Stage.SaveStage(stage);
    }

    /// <summary>
    /// Creates the inner dictionary on first use and stores it at once, so callers can write
    /// straight into the result.
    /// </summary>
    SortedDictionary<int, bool> DifficultiesOf(int world) =>
        editStageDatas.TryGetValue(world, out var known) ? known : editStageDatas[world] = [];
}
