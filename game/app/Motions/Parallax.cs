namespace Tessaron.MainMenu;

using Tessaron.Engine;

/// <summary>Lets scenery go along with what is scrolled before it, the slower the farther away.</summary>
public sealed class Parallax : Component
{
    [Field] ScrollView scroll;

    /// <summary>From the farthest to the nearest; tiled pictures.</summary>
    [Field] Image[] layers = [];

    /// <summary>The share of the way that the nearest one goes.</summary>
    [Field] float nearest = 0.2f;

    float shown;

    protected override void OnFrame()
    {
        float place = scroll.Content.Offset.X;
        if (place == shown)
            return;
        float way = shown - place;
        shown = place;
        for (int i = 0; i < layers.Length; i++)
        {
            var part = layers[i].TextureRect;
            float share = nearest * (i + 1) / layers.Length;
            layers[i].TextureRect = part with { X = (part.X + way * share / layers[i].NativeSize.X) % 1 };
        }
    }
}
