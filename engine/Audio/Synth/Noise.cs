/*
 * Computes noise from a seed and a place alone, with no state between calls. Start turns the seed
 * into a first place and Scramble turns each place into bits. Fill has Hiss write white noise and
 * may then thin it out to clicks, while Share gives one value for one place.
 */
namespace Tessaron.Engine;

using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using System.Runtime.Intrinsics;

/// <summary>Noise made of whole numbers, so that it is the same on every machine.</summary>
static class Noise
{
    /// <summary>White noise, or a crackle of about so many clicks a second.</summary>
    public static void Fill(Span<float> samples, int seed, float clicks = SoundClip.SampleRate)
    {
        uint start = Start(seed);
        Hiss(samples, start);
        if (clicks >= SoundClip.SampleRate)
            return;
        // Keeps the average power: if one sample in 100 stays, it gets 10 times as high.
        float strength = MathF.Sqrt(SoundClip.SampleRate / clicks);
        uint rare = (uint)(clicks / SoundClip.SampleRate * uint.MaxValue);
        // Draws from the places behind those used by Hiss, so that a click's height has no part in
        // whether it stays.
        for (int i = 0; i < samples.Length; i++)
            samples[i] *= Scramble(start + (uint)(samples.Length + i)) < rare ? strength : 0;
    }

    /// <summary>A single value from 0 to 1.</summary>
    public static float Share(int seed, int place) => Scramble(Start(seed) + (uint)place) / (float)uint.MaxValue;

    static uint Start(int seed) => unchecked((uint)seed * 0x9E3779B9);

    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    static void Hiss(Span<float> samples, uint start)
    {
        var eights = MemoryMarshal.Cast<float, Vector256<float>>(samples);
        var place = Vector256.Create(0u, 1, 2, 3, 4, 5, 6, 7) + Vector256.Create(start);
        for (int i = 0; i < eights.Length; i++, place += Vector256.Create(8u))
        {
            // The same steps as in Scramble, for eight places at once; both must change together,
            // or the last samples would follow another rule.
            var bits = place;
            bits = (bits ^ Vector256.ShiftRightLogical(bits, 16)) * Vector256.Create(0x85EBCA6B);
            bits = (bits ^ Vector256.ShiftRightLogical(bits, 13)) * Vector256.Create(0xC2B2AE35);
            bits ^= Vector256.ShiftRightLogical(bits, 16);
            eights[i] = Vector256.ConvertToSingle((bits ^ Vector256.Create(0x80000000)).AsInt32()) * (1f / (1u << 31));
        }
        // The up to seven samples left over. Bits of 0 give -1, and 0x80000000 gives 0.
        for (int i = eights.Length * 8; i < samples.Length; i++)
            samples[i] = (int)(Scramble(start + (uint)i) ^ 0x80000000) * (1f / (1u << 31));
    }

    /// <summary>
    /// Shifts bring high bits down, since products carry only upwards. Both factors are odd, so
    /// different places keep different results.
    /// </summary>
    static uint Scramble(uint bits)
    {
        bits = (bits ^ (bits >> 16)) * 0x85EBCA6B;
        bits = (bits ^ (bits >> 13)) * 0xC2B2AE35;
        return bits ^ (bits >> 16);
    }
}
