namespace Tessaron.Pvp;

using Tessaron.Battle.BattleUnit;

/// <summary>A shot out of nowhere that spares its own side.</summary>
public sealed class PvpSniperShot : SniperShot, IPvpAiRecognitionObject
{
    /// <summary>Whoever sees it take aim had better run.</summary>
    bool IPvpAiRecognitionObject.IsActive => !IsAttack || circleCollider2D.Enabled;
}
