/*
 * Turns a world or an event into one set of values, so that the confirmation can show both alike.
 * Each constructor with a source fills the shared values through the primary one, then keeps that
 * source in World or Event and leaves the other null.
 */
namespace Tessaron.MainMenu.BattleConfirmation;

using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;

/// <summary>What the confirmation shows of a world or an event.</summary>
/// <param name="Boss">Null for events, which have none.</param>
/// <param name="Attribute">Of those who wait there, like both types.</param>
public sealed record ConfirmedStage(
    StageKind Kind, int Id, int DifficultyLevel, string Name, string DifficultyName, Color ColorOne, Color ColorTwo, Color ColorThree,
    int StageCount, int Stamina, EnemyData? Boss, Attribute Attribute, Type Type, Type SubType, ClearTimes Times)
{
    public StageNameData? World { get; }
    public EventStageNameData? Event { get; }

    /// <summary>
    /// The id is put before the name, so world 3 called Hill becomes "3. Hill". Without a boss the
    /// attribute is None, while both types still come from the world.
    /// </summary>
    public ConfirmedStage(StageNameData world, EnemyData? boss) : this(
        StageKind.NormalStage, world.Id, world.DifficultyLevel, $"{world.Id}. {world.NowTextStageName}", world.NowTextDifficulty,
        world.DifficultyColorOne, world.DifficultyColorTwo, world.DifficultyColorThree,
        world.StageCount, world.Stamina, boss, boss?.Attribute ?? Attribute.None, world.BossType, world.SubType, new(world)) => World = world;

    /// <summary>
    /// An event has no boss to ask, so its attribute is its own.
    /// </summary>
    public ConfirmedStage(EventStageNameData quest) : this(
        StageKind.EventStage, quest.Id, quest.DifficultyLevel, quest.NowTextStageName, quest.NowTextDifficulty,
        quest.DifficultyColorOne, quest.DifficultyColorTwo, quest.DifficultyColorThree,
        quest.StageCount, quest.Stamina, null, quest.Attribute, quest.Type, quest.SubType, new(quest)) => Event = quest;
}
