namespace Tessaron.Engine;

using System.Numerics;

/// <summary>A repeatable stream of random numbers (xoshiro128**); equal seeds give equal numbers for ever.</summary>
/// <remarks>Saved seeds, snapshots and replays rest on every bit of it. Secrets never come from here.</remarks>
public sealed class RandomGenerator
{
    /// <summary>
    /// The stream that game code shares, seeded with the date of the start. It may seed it, draw in a known order and put
    /// the old state back; the engine never draws from it.
    /// </summary>
    public static RandomGenerator Global { get; } = new(0);

    uint s0, s1, s2, s3;

    public RandomGenerator(int seed) => Seed(seed);

    public RandomGenerator(RandomState state) => State = state;

    /// <summary>A state of zeros, as a record without one has it, would draw zeros for ever and counts as the seed 0.</summary>
    public RandomState State
    {
        get => new((int)s0, (int)s1, (int)s2, (int)s3);
        set
        {
            (s0, s1, s2, s3) = ((uint)value.s0, (uint)value.s1, (uint)value.s2, (uint)value.s3);
            if ((s0 | s1 | s2 | s3) == 0)
                Seed(0);
        }
    }

    public void Seed(int seed)
    {
        uint z = (uint)seed;
        s0 = NextWord(ref z);
        s1 = NextWord(ref z);
        s2 = NextWord(ref z);
        s3 = NextWord(ref z);
    }

    /// <summary>The next 32 random bits.</summary>
    public uint Next()
    {
        uint result = BitOperations.RotateLeft(s1 * 5, 7) * 9;
        uint shifted = s1 << 9;
        s2 ^= s0;
        s3 ^= s1;
        s1 ^= s2;
        s0 ^= s3;
        s2 ^= shifted;
        s3 = BitOperations.RotateLeft(s3, 11);
        return result;
    }

    /// <summary>From <paramref name="min"/> up to, but without, <paramref name="max"/>; takes one draw even where only min is possible.</summary>
    public int Range(int min, int max)
    {
        ulong draw = Next();
        long span = (long)max - min;
        return span <= 0 ? min : (int)(min + (long)(draw * (ulong)span >> 32));
    }

    /// <summary>Both ends are possible.</summary>
    public float Range(float min, float max) => min + (max - min) * ((Next() >> 8) / 16777215f);

    static uint NextWord(ref uint z)
    {
        z += 0x9E3779B9;
        uint x = z;
        x ^= x >> 16;
        x *= 0x85EBCA6B;
        x ^= x >> 13;
        x *= 0xC2B2AE35;
        return x ^ x >> 16;
    }
}
