namespace Tessaron.Engine;

/// <summary>Keeps its object on a bone of a figure.</summary>
[ExecutionOrder(After)]
public class BoneFollower : Component
{
    /// <summary>Figures move first.</summary>
    internal const int After = 1000;

    public Figure? Figure;
    public string Bone = "";

    /// <summary>Called by itself as often as the figure moves, unless that is moved by hand.</summary>
    public void Follow()
    {
        if (Figure.IsAlive() && Figure.Player.GetBone(Bone) != null)
            Position = Figure.GetBonePosition(Bone);
    }

    protected internal override void OnStep()
    {
        if (Figure?.Pace == AnimationPace.EachStep)
            Follow();
    }

    protected internal override void OnAfterFrame()
    {
        if (Figure?.Pace == AnimationPace.EachFrame)
            Follow();
    }
}
