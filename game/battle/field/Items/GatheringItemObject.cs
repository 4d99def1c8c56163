namespace Tessaron.Battle.Item;

using System.Numerics;

/// <summary>A piece of gold or experience that flies to the hero.</summary>
// To come: all that it does.
public class GatheringItemObject : BaseBattleObject
{
    public override bool IsAntiTimeStop => false;

    /// <summary>Leaps out of a place.</summary>
    public void Firing(Vector2 position, BattleRandom random) => Position = position;
}
