namespace Tessaron.Battle;

using Tessaron.Engine;

/// <summary>
/// A stream of chances of its own. Draws leave the generator that the whole game shares as it was; seeding seeds that one, too,
/// which floors and the camera's shaking show.
/// </summary>
public sealed class BattleRandom
{
    /// <summary>A match must be the same again, and the clock never is: whoever forgets a seed there is told at once.</summary>
    public static bool IsSeedNeeded { get; set; }

    readonly RandomGenerator generator = new(0);
    bool isInitialize;

    /// <summary>Takes its seed from the clock when it is first needed.</summary>
    public BattleRandom() { }

    public BattleRandom(BattleRandom random) => SetSeed(random);

    public BattleRandom(int seed) => SetSeed(seed);

    public BattleRandom(RandomState state) => SetState(state);

    /// <summary>As it stands in snapshots and replays.</summary>
    public RandomState State
    {
        get
        {
            if (!isInitialize)
                SetSeed(SeedOfClock());
            return generator.State;
        }
        set => SetState(value);
    }

    public void SetState(RandomState state)
    {
        generator.State = state;
        isInitialize = true;
    }

    public void SetSeed(int seed)
    {
        RandomGenerator.Global.Seed(seed);
        SetState(RandomGenerator.Global.State);
    }

    /// <summary>Takes one draw of the other.</summary>
    public void SetSeed(BattleRandom random) => SetSeed(random.Range(int.MinValue, int.MaxValue));

    /// <summary>From min up to, but without, max.</summary>
    public int Range(int min, int max) => Ready.Range(min, max);

    /// <summary>Both ends are possible.</summary>
    public float Range(float min, float max) => Ready.Range(min, max);

    /// <summary>From 0 to 1, both possible.</summary>
    public float GetValue() => Range(0f, 1f);

    /// <summary>One draw; the list mustn't be empty.</summary>
    public T Select<T>(IReadOnlyList<T> items) => items[Range(0, items.Count)];

    public T Select<T>(ReadOnlySpan<T> items) => items[Range(0, items.Length)];

    RandomGenerator Ready
    {
        get
        {
            if (!isInitialize)
            {
                generator.Seed(SeedOfClock());
                isInitialize = true;
            }
            return generator;
        }
    }

    static int SeedOfClock() =>
        IsSeedNeeded ? throw new InvalidOperationException("This stream of chances has no seed.") : Time.Date.Millisecond * Time.Date.Millisecond;
}
