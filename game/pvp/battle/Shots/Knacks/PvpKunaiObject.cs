namespace Tessaron.Pvp;

using Tessaron.Battle.BattleUnit;

/// <summary>A blade that flies through its own side.</summary>
public sealed class PvpKunaiObject : KunaiObject, IPvpAiRecognitionObject;
