namespace Tessaron.Pvp;

using Tessaron.Battle.BattleUnit;

/// <summary>A boulder that rolls past its own side, its boulders and its shots.</summary>
public sealed class PvpMegalithObject : MegalithObject, IPvpAiRecognitionObject
{
    bool IPvpAiRecognitionObject.IsActive => circleCollider2D.Enabled;
}
