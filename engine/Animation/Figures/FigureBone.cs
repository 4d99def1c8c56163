namespace Tessaron.Engine;

using System.Numerics;

/// <summary>A bone of one playing figure. What code sets here comes on top of every motion until it is set anew.</summary>
public sealed class FigureBone
{
    readonly FigurePlayer player;
    readonly int index;
    Vector2 scale = Vector2.One;
    Color tint = Color.White;

    internal FigureBone(FigurePlayer player, int index) => (this.player, this.index) = (player, index);

    public Vector2 Scale { get => scale; set => Set(ref scale, value); }

    public Color Tint { get => tint; set => Set(ref tint, value); }

    /// <summary>Where its pivot lies now, in the picture's measure.</summary>
    public Vector2 Position => player.Pose.Places[index].Apply(player.Data.Skeleton.Bones[index].Pivot);

    /// <summary>Its colour and alpha as drawn now, those of the bones above it included.</summary>
    public Color Color => player.Pose.Colors[index];

    internal void AddTo(ref Pose pose)
    {
        pose.Scale *= scale;
        pose.Color *= tint;
    }

    void Set<T>(ref T field, T value)
    {
        field = value;
        player.Forget();
    }
}
