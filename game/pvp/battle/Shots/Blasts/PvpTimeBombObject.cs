namespace Tessaron.Pvp;

using Tessaron.Battle.BattleUnit;

/// <summary>A bomb that spares its own side.</summary>
public sealed class PvpTimeBombObject : TimeBombObject, IPvpAiRecognitionObject;
