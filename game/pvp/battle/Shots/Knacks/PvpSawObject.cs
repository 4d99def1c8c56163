namespace Tessaron.Pvp;

using Tessaron.Battle.BattleUnit;

/// <summary>A blade that spins through its own side.</summary>
public sealed class PvpSawObject : SawObject, IPvpAiRecognitionObject;
