/*
 * Picks the tables: StageDrops.Load reads every kind but EventStage from the normal ones.
 */
namespace Tessaron.Define;

public enum StageKind { None, NormalStage, EventStage, PvpStage }
