namespace Tessaron.Battle.UI;

using Tessaron.Engine;

/// <summary>Makes things on a canvas as clear as a bone of a figure.</summary>
[ExecutionOrder(1001)]
public sealed class BoneAlphaFollower : Component
{
    public List<Widget> graphicList = [];
    [Field] Figure skeletonGraphic;
    [Field] string slotName = "";

    protected override void OnAfterFrame()
    {
        if (skeletonGraphic.Player.GetBone(slotName) is not { } bone)
            return;
        foreach (var graphic in graphicList)
            graphic.Color = graphic.Color.WithAlpha(bone.Color.A);
    }
}
