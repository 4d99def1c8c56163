namespace Tessaron.Battle.UI;

using Tessaron.Battle.Stage;
using Tessaron.Define;

/// <summary>How a climb ended.</summary>
/// <param name="Floors">Those that were left behind.</param>
/// <param name="Time">In seconds; null where nobody is timed.</param>
readonly record struct ClimbEnd(StageKind Kind, WorldData World, int Floors, bool IsClear, float? Time);
