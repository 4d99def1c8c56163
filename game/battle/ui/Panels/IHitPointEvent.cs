namespace Tessaron.Battle;

using Tessaron.Battle.UI;
using Tessaron.Engine;

/// <summary>A panel over a stopped battle that shows how the hero stands. It is lent the card for as long as it is open.</summary>
public interface IHitPointEvent
{
    /// <summary>Where the card goes, behind all else there.</summary>
    SceneObject Background { get; }

    void SetCharacterHitPoint(UIPlayerHitPoint uIPlayerHitPoint);
}
