/*
 * Takes a snapshot of the player's stores when it is constructed, and puts the difference between
 * two snapshots into one line. The day count makes one in the morning and another after the
 * evening's chores, and calls Tell on the later one with the earlier as its argument. The field
 * initializers do all the reading, so the moment of construction decides what is compared.
 */
namespace Tessaron.Desktop;

using Tessaron.Data;
using Tessaron.Define;

/// <summary>What the player has at a moment, to tell what a day has brought.</summary>
sealed class Belongings
{
    readonly long gems = DataStore.User.GetTotalGem(), gold = DataStore.User.GetTotalGold();
    /// <summary>
    /// Without login data this is 0, so the first stamp is news too.
    /// </summary>
    readonly int stamps = DataStore.Login.GetLoginBonusData()?.Day ?? 0;
    readonly int missions = Enum.GetValues<MissionType>().Where(type => type != MissionType.None).Sum(type => DataStore.Mission.GetMissionList(type).Count(mission => mission.IsGet));
    readonly int weapons = DataStore.Weapon.GetWeaponBookDatas().Count, heroes = DataStore.Character.GetCharacterList().Count;
    readonly int potentials = DataStore.PotentialBoost.GetAllList().Sum(potential => potential.Level);
    readonly int evolutions = DataStore.Mission.GetJudgeData(MissionJudge.OnceWeaponEvolutionCount);
    readonly UserCharacterData? climber = DataStore.Character.GetCharacter(DataStore.Character.GetSelectedCharacterId());
    readonly int fruit = DataStore.Mission.GetJudgeData(MissionJudge.OnceAllianceBoostCount);
    readonly int clears = DataStore.Stage.GetAllList().Sum(stage => stage.ClearCount);
    /// <summary>
    /// Difficulty is part of the key, so the same world cleared at a harder one is a new entry.
    /// Sorted, so that news of them comes by world, then by difficulty.
    /// </summary>
    readonly List<(int World, int Difficulty)> won =
        [.. DataStore.Stage.GetAllStage(StageKind.NormalStage, 0).Where(stage => stage.ClearCount > 0).Select(stage => (stage.Id, stage.Difficulty)).Order()];
    /// <summary>
    /// Kinds, not quantities: more of something already owned is no news, but something used up
    /// before the morning and found again is.
    /// </summary>
    readonly HashSet<int> things = [.. DataStore.Item.GetAllItem().Where(item => item.Quantity > 0).Select(item => item.Id)];
    readonly UserTutorialData lessons = DataStore.Tutorial.GetTutorialData();

    /// <param name="before">That morning.</param>
    /// <param name="deeds">What else is to be told.</param>
    /// <param name="spent">Gems that were there and went for shakes.</param>
    public string Tell(Belongings before, IEnumerable<string> deeds, long spent)
    {
        var news = new List<string>();
        // Compared for any change rather than for growth, so a count that starts over is told as
        // well.
        if (stamps != before.stamps)
            news.Add($"stamp {stamps}");
        news.AddRange(deeds);
        if (clears > before.clears)
            news.Add($"{clears - before.clears} clears");
        var worlds = DataStore.StageName.LoadNormalMaster();
        // Except keeps the sorted order. Each key needs its row in the table of names, since the
        // result of Find is used unchecked.
        news.AddRange(won.Except(before.won).Select(key => worlds.Find(row => (row.Id, row.DifficultyLevel) == key)!)
            .Select(world => $"{world.NowTextStageName} ({world.NowTextDifficulty}) for the first time"));
        if (weapons > before.weapons)
            news.Add($"{weapons - before.weapons} new weapons");
        if (evolutions > before.evolutions)
            news.Add($"{evolutions - before.evolutions} new forms");
        if (heroes > before.heroes)
            news.Add($"{heroes - before.heroes} new heroes");
        if (potentials > before.potentials)
            news.Add($"{potentials - before.potentials} potentials");
        if (fruit > before.fruit)
            news.Add($"{fruit - before.fruit} ripe fruit");
        if (things.Count(thing => !before.things.Contains(thing)) is > 0 and var kinds)
            news.Add($"{kinds} new things");
        // Finds lessons by reflection: public fields ending in "Dialog" that went from false to
        // true. "OpenDialog" has to go first, or DifficultySelectionOpenDialog would become
        // "DifficultySelectionOpen" instead of "DifficultySelection".
        news.AddRange(typeof(UserTutorialData).GetFields()
            .Where(field => field.Name.EndsWith("Dialog", StringComparison.Ordinal) && field.GetValue(lessons) is true && field.GetValue(before.lessons) is false)
            .Select(field => field.Name.Replace("OpenDialog", "").Replace("Dialog", "")));
        // Gems spent on shakes are added back to show what the day earned: from 500 to 300 with
        // 250 spent is 50. Missions are the number claimed at this moment, not a difference.
        return $"hero {climber?.Id} of {climber?.Level,2}, {climber?.OverLimitCount} rings, {climber?.UpCountAttack} seeds {gems - before.gems + spent,5} gems  {gold - before.gold,7} gold  {missions,3} missions  {string.Join(", ", news)}";
    }
}
