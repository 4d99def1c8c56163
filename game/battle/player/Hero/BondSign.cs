namespace Tessaron.Battle.Player;

using Tessaron.Engine;

/// <summary>Lies round a hero who can't do what the player wants, for as long as that lasts: nobody shall take his keys for broken.</summary>
public sealed class BondSign : Component
{
    [Field] PlayerObject hero;
    [Field] FigureRenderer sign;

    BondKind shown;

    protected override void OnAfterFrame()
    {
        var kind = hero.Bond.Kind;
        sign.Stance = hero.SkeletonAnimation.MeshRenderer.Stance;
        if (kind == shown)
            return;
        shown = kind;
        sign.Enabled = kind != BondKind.None;
        if (sign.Enabled)
            sign.Figure!.Player.Set(kind.ToString(), isLoop: true);
    }
}
