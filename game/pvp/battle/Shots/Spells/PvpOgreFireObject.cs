namespace Tessaron.Pvp;

using System.Numerics;
using Tessaron.Battle.BattleUnit;

/// <summary>A wisp that winds its way past its own side.</summary>
public sealed class PvpOgreFireObject : OgreFireObject, IPvpAiRecognitionObject
{
    /// <summary>It winds so much that only its last step says where it goes.</summary>
    Vector2 IPvpAiRecognitionObject.AttackVelocity => Position - AttackPosition;
}
