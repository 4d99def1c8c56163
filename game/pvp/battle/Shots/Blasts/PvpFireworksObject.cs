namespace Tessaron.Pvp;

using Tessaron.Battle.BattleUnit;

/// <summary>A fire that warms its own side.</summary>
public sealed class PvpFireworksObject : FireworksObject, IPvpAiRecognitionObject
{
    float IPvpAiRecognitionObject.Range => explosionCircleCollider2D.Width();
}
