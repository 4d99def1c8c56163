namespace Tessaron.Battle.Stage;

using System.Numerics;
using Tessaron.Engine;

/// <summary>
/// Leaves and petals sail down between the sky and the ground. Each place follows from their clock alone,
/// so they draw no chances, and none is ever made or destroyed.
/// </summary>
public sealed class FallingLeaves : Renderer
{
    const int Count = 16;

    /// <summary>How far outside the picture they turn up again, in world units.</summary>
    const float Margin = 0.5f;

    /// <summary>Steps of the golden ratio spread them evenly and never in a row.</summary>
    const float Golden = 0.618034f;

    public Sprite[] leaves = [];
    float time;

    /// <summary>The greyer the world, the slower its time: when it stands still, they hang in the air.</summary>
    protected override void OnFrame() => time += Time.Delta * (1 - Effects.Gray / 255f);

    protected override void Draw(SpriteBatch batch)
    {
        if (Camera.Main is not { } camera || leaves.Length == 0)
            return;
        var size = camera.View.Size + new Vector2(2 * Margin);
        var corner = camera.Object.Place.Drawn.Origin - size / 2;
        for (int i = 0; i < Count; i++)
            DrawLeaf(batch, i, corner, size);
    }

    void DrawLeaf(SpriteBatch batch, int number, Vector2 corner, Vector2 size)
    {
        float own = number * Golden % 1;
        float sway = Trigonometry.Sin(time * (0.8f + own) + number);
        var place = new Vector2(
            number * Golden * size.X - time * (0.25f + 0.2f * own) + 0.35f * sway,
            number * size.Y / Count - time * (0.35f + 0.35f * own));
        // It stays where it is in the world and comes in again on the other side of the picture.
        place = corner + new Vector2(Wrap(place.X - corner.X, size.X), Wrap(place.Y - corner.Y, size.Y));
        float scale = 0.5f + 0.4f * own;
        batch.Draw(leaves[number % leaves.Length], Affine.From(place, 50 * sway + 360 * own, new(scale)), Color.White.WithAlpha(0.8f), Effects);
    }

    static float Wrap(float value, float length) => value - length * MathF.Floor(value / length);
}
