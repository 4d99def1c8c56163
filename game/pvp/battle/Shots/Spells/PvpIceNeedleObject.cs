namespace Tessaron.Pvp;

using Tessaron.Battle.BattleUnit;

/// <summary>An icicle that shatters on the other side only.</summary>
public sealed class PvpIceNeedleObject : IceNeedleObject, IPvpAiRecognitionObject;
