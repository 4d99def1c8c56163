namespace Tessaron.Desktop;

using Tessaron.Data;
using Tessaron.Define;

/// <summary>
/// Which world the player climbs next: the one that he hasn't cleared and that looks easiest to him, after a fall there the next one, and after two
/// falls in an evening the one that pays him best.
/// </summary>
sealed class Ladder
{
    const int FallsAnEvening = 2;

    /// <summary>By so much harder a world looks to him after each fall.</summary>
    const float Doubt = 1.1f;

    readonly Dictionary<(int Id, int Difficulty), Pay> pays = [];
    readonly Dictionary<(int Id, int Difficulty), int> falls = [];
    readonly List<(StageNameData World, ClimbReport Climb, Pay Pay)> evening = [];

    /// <summary>Worlds to whose top he has been, at each difficulty.</summary>
    public static int Cleared => Worlds.Count(IsCleared);

    /// <summary>The first evening begins without tables.</summary>
    public static bool IsDone => Worlds is { Count: > 0 } worlds && worlds.TrueForAll(IsCleared);

    static List<StageNameData> Worlds => DataStore.StageName.LoadNormalMaster();

    public void BeginEvening() => evening.Clear();

    /// <summary>Home shows it from the next visit on.</summary>
    public StageNameData Choose()
    {
        bool knowsDifficulties = DataStore.Tutorial.GetTutorialData().DifficultySelectionOpenDialog;
        var open = Worlds.FindAll(world => RecordOf(world) != null && (knowsDifficulties || world.DifficultyLevel == 1));
        var next = open.Where(world => !IsCleared(world)).MinBy(world =>
            (evening.Exists(entry => KeyOf(entry.World) == KeyOf(world)), MeasureFoes(world) * MathF.Pow(Doubt, falls.GetValueOrDefault(KeyOf(world)))));
        // Whoever plays on after a pause begins with the hardest.
        var best = open.Where(IsCleared).MaxBy(world => (pays.GetValueOrDefault(KeyOf(world)).Worth, MeasureFoes(world)));
        var choice = (evening.Count(entry => !entry.Climb.IsCleared) < FallsAnEvening ? next ?? best : best ?? next)!;
        DataStore.Stage.SaveSelectStage(choice.Id);
        DataStore.Stage.SaveSelectDifficulty(choice.DifficultyLevel);
        return choice;
    }

    public void Note(StageNameData world, ClimbReport climb, Pay pay)
    {
        evening.Add((world, climb, pay));
        if (!climb.IsCleared)
            falls[KeyOf(world)] = falls.GetValueOrDefault(KeyOf(world)) + 1;
        // He grows, so what a world paid long ago counts less and less.
        pays[KeyOf(world)] = pays.GetValueOrDefault(KeyOf(world)) / 2 + pay;
    }

    /// <summary>How far he came in each world, and what a minute there paid.</summary>
    public string Tell() => string.Join(", ", evening.GroupBy(entry => (entry.World.Id, entry.World.NowTextDifficulty)).Select(group =>
        $"{group.Key.NowTextDifficulty} {group.Key.Id} to {string.Join(' ', group.Select(entry => entry.Climb.IsCleared ? "the top" : $"{entry.Climb.Floors.LastOrDefault()?.Number}"))} for {group.Select(entry => entry.Pay).Aggregate((one, other) => one + other)}"));

    static (int, int) KeyOf(StageNameData world) => (world.Id, world.DifficultyLevel);

    static UserStageData? RecordOf(StageNameData world) => DataStore.Stage.GetStage(StageKind.NormalStage, world.Id, world.DifficultyLevel);

    static bool IsCleared(StageNameData world) => RecordOf(world) is { ClearCount: > 0 };

    /// <summary>How much stronger foes are there than in the tables of foes.</summary>
    static float MeasureFoes(StageNameData world) =>
        DataStore.Stage.LoadNormalMaster(world.Id).Where(floor => floor.DifficultyLevel == world.DifficultyLevel).Average(floor => floor.RateHp * floor.RateAttack);
}
