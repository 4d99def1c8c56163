namespace Tessaron.Battle.Item;

using System.Numerics;

/// <summary>A piece that also takes off when the hero comes near.</summary>
public sealed class TargetApproachGatheringItemObject : GatheringItemObject
{
    const float SquaredDistance = 2;

    protected override bool IsGatheringStart() => Vector2.DistanceSquared(Position, TargetPosition) <= SquaredDistance || base.IsGatheringStart();
}
