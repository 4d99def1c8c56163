namespace Tessaron.Pvp;

using Tessaron.Battle.BattleUnit;

/// <summary>A cloud that its own side can breathe.</summary>
public sealed class PvpGasObject : GasObject, IPvpAiRecognitionObject
{
    bool IPvpAiRecognitionObject.IsActive => !IsEnd;
}
