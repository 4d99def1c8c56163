namespace Tessaron.Battle;

using Tessaron.Engine;

/// <summary>Keeps its object on a bone, in steps.</summary>
// To come: moving on with the figure, by itself or by hand.
public class FixedBoneFollower : BoneFollower
{
    [Derived] public bool IsHandleUpdate { get; set; }

    public void BoneUpdate() => Follow();
}
