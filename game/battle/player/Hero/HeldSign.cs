namespace Tessaron.Battle.Player;

using Tessaron.Engine;

/// <summary>Lies round a hero who can't do what the player wants, for as long as that lasts: nobody shall take his keys for broken.</summary>
public sealed class HeldSign : Component
{
    /// <summary>Where those have their eyes for whom it is drawn, in the measure of pictures.</summary>
    const float UsualEyes = -64;

    [Field] PlayerObject hero;
    [Field] FigureRenderer sign;

    HeldKind shown;

    protected override void OnAfterFrame()
    {
        var kind = hero.Held.Kind;
        sign.Stance = hero.SkeletonAnimation.MeshRenderer.Stance;
        if (kind == shown)
            return;
        shown = kind;
        sign.Enabled = kind != HeldKind.None;
        if (!sign.Enabled)
            return;
        sign.Figure!.Player.Set(kind.ToString(), isLoop: true);
        Object.LocalScale = new(Math.Min(FindEyes() / UsualEyes, 1));
    }

    /// <summary>Short heroes shall keep their face, too.</summary>
    float FindEyes()
    {
        var skeleton = hero.SkeletonAnimation.Data.Skeleton;
        return skeleton.Find("Eyes") is >= 0 and var eyes ? skeleton.Bones[eyes].Pivot.Y : UsualEyes;
    }
}
