/*
 * Shows the automatic opponent a meteor as wide as its blast, even before it lands.
 */
namespace Tessaron.Pvp;

using Tessaron.Battle.BattleUnit;
using Tessaron.Define.Pvp;
using Tessaron.Engine;

/// <summary>A meteor in the colour of its side.</summary>
public sealed class PvpMeteorObject : MeteorObject, IPvpAiRecognitionObject, IPvpWatched
{
    [Derived] public WatchPlayerType WatchPlayerType { get; set; }

    protected override string ColorName => this.SideColor();

    /// <summary>
    /// Dangerous until it explodes, then only while the blast's collider is on.
    /// </summary>
    bool IPvpAiRecognitionObject.IsActive => !IsExplosion || explosionCircleCollider2D.Enabled;
    float IPvpAiRecognitionObject.Range => explosionCircleCollider2D.Width();
}
