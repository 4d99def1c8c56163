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

    /// <summary>Of the wind that shows the way, in units a second.</summary>
    const float WindSpeed = 4;

    /// <summary>How many times in a second it comes nearer to where it should blow.</summary>
    const float WindChange = 1.5f;

    /// <summary>What sails through the air, unless the world has "field/sailing-1" and so on.</summary>
    public Sprite[] leaves = [];

    readonly List<Sprite> ownOfWorld = [];
    int world;
    float time;
    Vector2 wind, blown;

    /// <summary>Where the player should go: the wind blows there from everywhere. Null while there is much to do here.</summary>
    [Derived] public Func<Vector2?> Goal { get; set; } = static () => null;

    /// <summary>The greyer the world, the slower its time: when it stands still, they hang in the air.</summary>
    protected override void OnFrame()
    {
        float delta = Time.Delta * (1 - Effects.Gray / 255f);
        time += delta;
        var way = Goal() is { } goal && Camera.Main is { } camera ? (goal - camera.Object.Place.Drawn.Origin).Normalized() : Vector2.Zero;
        wind += (way * WindSpeed - wind) * Easing.Share(WindChange, delta);
        blown += wind * delta;
        if (world == BattleUtility.I.Stage.PictureNumber)
            return;
        world = BattleUtility.I.Stage.PictureNumber;
        StartRoutine(LoadOwn());
    }

    IEnumerator<Wait> LoadOwn()
    {
        ownOfWorld.Clear();
        for (int i = 1; WorldLook.FindKey($"field/sailing-{i}") is { } key; i++)
        {
            var loading = Assets.Load(key);
            yield return Wait.For(loading);
            if (loading.Result is Texture texture)
                ownOfWorld.Add(new(texture, new Vector2(0.5f)));
        }
    }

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
        place += blown * (0.7f + 0.6f * own);
        // It stays where it is in the world and comes in again on the other side of the picture.
        place = corner + new Vector2(Wrap(place.X - corner.X, size.X), Wrap(place.Y - corner.Y, size.Y));
        float scale = 0.5f + 0.4f * own;
        var picture = ownOfWorld.Count > 0 ? ownOfWorld[number % ownOfWorld.Count] : leaves[number % leaves.Length];
        batch.Draw(picture, Affine.From(place, 50 * sway + 360 * own, new(scale)), Color.White.WithAlpha(0.8f), Effects);
    }

    static float Wrap(float value, float length) => value - length * MathF.Floor(value / length);
}
