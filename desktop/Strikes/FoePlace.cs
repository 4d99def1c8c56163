namespace Tessaron.Desktop;

using System.Numerics;
using Tessaron.CreateStage;
using Tessaron.Gallery;

/// <summary>Where a foe is held while it is attacked.</summary>
/// <param name="Way">Seen from the hero, to the right.</param>
/// <param name="Height">Above the ground.</param>
/// <param name="Platform">So many cells above the ground lies a platform; 0 for none.</param>
/// <param name="IsHeroUp">The hero stands on it, not the foe.</param>
/// <param name="Haste">How fast it goes to and fro.</param>
sealed record FoePlace(string Name, float Way, float Height = 0, int Platform = 0, bool IsHeroUp = false, float Haste = 0)
{
    /// <summary>Each once at the right and once at the left.</summary>
    public static readonly FoePlace[] All =
    [
        .. new FoePlace[]
        {
            new("near", 1.2f), new("far", 3.6f), new("walks", 2.5f, Haste: 1),
            new("in the air", 2, Height: 2), new("flies", 2, Height: 1.5f, Haste: 1.2f),
            new("above", 1.5f, Platform: 4), new("below", 1.5f, Platform: 4, IsHeroUp: true),
        }.SelectMany(place => new[] { place, place.Mirror() }),
    ];

    public bool IsRight => Way > 0;
    public FoePlace Mirror() => this with { Way = -Way };

    /// <summary>Lays the ground and puts the hero there.</summary>
    public void Prepare(ArenaPage arena)
    {
        arena.ClearPlatforms();
        if (Platform > 0)
            arena.LayPlatform(-4, 4, Platform);
        arena.Hero.SetStartPoint(arena.Ground(0) + new Vector2(0, IsHeroUp ? Platform * StageMapCompiler.CellSize : 0));
    }

    /// <summary>Where its feet are after so many seconds.</summary>
    public Vector2 At(ArenaPage arena, double seconds)
    {
        // Not in time with anybody's attacks.
        float aside = 0.6f * ((float)Math.Sin(Haste * seconds) + (float)Math.Sin(0.618 * Haste * seconds));
        float up = Height + (Platform > 0 && !IsHeroUp ? Platform * StageMapCompiler.CellSize : 0);
        return arena.Ground(Way + (IsRight ? aside : -aside)) + new Vector2(0, up);
    }
}
