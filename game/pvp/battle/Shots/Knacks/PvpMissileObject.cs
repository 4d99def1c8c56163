namespace Tessaron.Pvp;

using Tessaron.Battle.BattleUnit;

/// <summary>A rocket that looks for the other side.</summary>
public sealed class PvpMissileObject : MissileObject, IPvpAiRecognitionObject;
