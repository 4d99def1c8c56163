/*
 * Checks how cleared stages are stored and which clears are reported. Each SaveStage compares the
 * new clear count with the stored one, and may raise MilestoneReached and the mission counter for
 * the farthest world. The tests collect the milestones in a list.
 */
namespace Tessaron.Tests;

using Tessaron.Data;
using Tessaron.Define;
using static Tessaron.Define.AttributionTrackingDefine;
using static Tessaron.Define.StageKind;

[Collection("game")]
public sealed class StageTests : IDisposable
{
    readonly PlayerFiles files = new();
    readonly List<AttributionTrackingDefine> milestones = [];

    /// <summary>
    /// The event is static and outlives the test, so Dispose has to take the handler off again, or
    /// later tests would still add to this list.
    /// </summary>
    public StageTests() => DataStore.MilestoneReached += milestones.Add;

    public void Dispose()
    {
        DataStore.MilestoneReached -= milestones.Add;
        files.Dispose();
    }

    [Fact]
    public void The_first_clear_of_a_world_and_each_clear_of_an_event_is_told()
    {
        // No clear yet, and the next line is of difficulty 2, so neither counts for the world and
        // the mission stays at 0.
        Save(NormalStage, 3, difficulty: 1, clears: 0);
        Save(NormalStage, 3, difficulty: 2, clears: 1);
        Assert.Equal(0, DataStore.Mission.GetJudgeData(MissionJudge.OnceClearWorld));
        Save(NormalStage, 3, difficulty: 1, clears: 1);
        Save(NormalStage, 3, difficulty: 1, clears: 2);
        // World 11 raises the mission's counter to 11 but adds no milestone to the list.
        Save(NormalStage, 11, difficulty: 1, clears: 1);
        Save(EventStage, 2, difficulty: 4, clears: 4);
        // The count is still 4, so nothing is told; the rise to 5 below is told again, as events
        // report each clear.
        Save(EventStage, 2, difficulty: 4, clears: 4);
        Save(EventStage, 2, difficulty: 4, clears: 5);
        Assert.Equal([ClearWorld3, ClearEventTuesday, ClearEventTuesday], milestones);
        Assert.Equal(11, DataStore.Mission.GetJudgeData(MissionJudge.OnceClearWorld));
    }

    [Fact]
    public void Worlds_are_known_by_kind_number_and_difficulty()
    {
        Save(NormalStage, 5, difficulty: 1, clears: 1);
        Save(NormalStage, 5, difficulty: 2, clears: 2);
        Save(EventStage, 5, difficulty: 1, clears: 3);
        Save(NormalStage, 6, difficulty: 1, clears: 4);
        // Difficulty 0 asks for all: world 5 twice and world 6 once.
        Assert.Equal(3, DataStore.Stage.GetAllStage(NormalStage, 0).Count);
        Assert.Equal([2], DataStore.Stage.GetAllStage(NormalStage, 2).Select(stage => stage.ClearCount));
        // A stage saved without a best time has -1, not 0.
        Assert.Equal(-1, DataStore.Stage.GetStage(EventStage, 5, 1)!.BestClearTime);
        Assert.Null(DataStore.Stage.GetStage(EventStage, 5, 2));

        // Removes both difficulties of normal world 5, but not the event with the same number.
        // World 7 was never saved and is passed over.
        DataStore.Stage.DeleteStageList([(5, NormalStage), (7, NormalStage)]);
        Assert.Equal([3, 4], DataStore.Stage.GetAllList().Select(stage => stage.ClearCount));
    }

    static void Save(StageKind kind, int id, int difficulty, int clears) =>
        DataStore.Stage.SaveStage(new() { StageKind = kind, Id = id, Difficulty = difficulty, ClearCount = clears });
}
