namespace Tessaron.Pvp;

using Tessaron.Battle.BattleUnit;

/// <summary>A ball that flies through its own side.</summary>
public sealed class PvpShotObject : ShotObject, IPvpAiRecognitionObject;
