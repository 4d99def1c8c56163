namespace Tessaron.Battle.Stage;

using System.Numerics;
using Tessaron.Engine;

/// <summary>Lights that wander through the night and glow up now and then. Each place follows from their clock alone, so they draw no chances.</summary>
public sealed class Fireflies : Renderer
{
    const int Count = 22;

    /// <summary>How far outside the picture they turn up again, in world units.</summary>
    const float Margin = 0.5f;

    /// <summary>Steps of the golden ratio spread them evenly and never in a row.</summary>
    const float Golden = 0.618034f;

    const float Darkest = 0.15f;

    public Sprite glow;

    float time;

    /// <summary>The greyer the world, the slower its time.</summary>
    protected override void OnFrame() => time += Time.Delta * (1 - Effects.Gray / 255f);

    protected override void Draw(SpriteBatch batch)
    {
        if (Camera.Main is not { } camera)
            return;
        var size = camera.View.Size + new Vector2(2 * Margin);
        var corner = camera.Object.Place.Drawn.Origin - size / 2;
        for (int i = 0; i < Count; i++)
        {
            float own = i * Golden % 1;
            var way = new Vector2(Trigonometry.Sin(time * (0.3f + 0.4f * own) + 2 * i), Trigonometry.Sin(time * (0.5f + 0.3f * own) + i)) * (0.4f + own);
            var place = new Vector2(i * Golden * size.X, i * size.Y / Count + 0.12f * time) + way;
            float light = Math.Max(Trigonometry.Sin(time * (0.8f + own) + 5 * i), Darkest);
            batch.Draw(glow, Affine.From(corner + Wrap(place - corner, size), 0, new(0.35f + 0.35f * own)), Color.White.WithAlpha(light), Effects);
        }
    }

    static Vector2 Wrap(Vector2 value, Vector2 length) =>
        new(value.X - length.X * MathF.Floor(value.X / length.X), value.Y - length.Y * MathF.Floor(value.Y / length.Y));
}
