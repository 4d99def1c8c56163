namespace Tessaron.Pvp;

using Tessaron.Battle.BattleUnit;

/// <summary>A wave that pushes only the other side away, and wipes out only its attacks.</summary>
public sealed class PvpWaveMotion : WaveMotion, IPvpAiRecognitionObject
{
    bool IPvpAiRecognitionObject.IsActive => circleCollider.Enabled;
}
