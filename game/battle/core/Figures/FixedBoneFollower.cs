namespace Tessaron.Battle;

using Tessaron.Engine;

/// <summary>Keeps its object on a bone, in steps.</summary>
public class FixedBoneFollower : BoneFollower
{
    /// <summary>Whether its owner moves it on with the figure.</summary>
    [Derived] public bool IsHandleUpdate { get; set; }

    public void BoneUpdate() => Follow();

    protected override void OnStep()
    {
        if (!IsHandleUpdate)
            Follow();
    }

    protected override void OnAfterFrame() { }
}
