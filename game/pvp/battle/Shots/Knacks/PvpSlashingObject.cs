namespace Tessaron.Pvp;

using Tessaron.Battle.BattleUnit;

/// <summary>A slash that spares its own side.</summary>
public sealed class PvpSlashingObject : SlashingObject, IPvpAiRecognitionObject
{
    bool IPvpAiRecognitionObject.IsActive => circleCollider2D.Enabled;
}
