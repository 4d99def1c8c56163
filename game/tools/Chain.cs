namespace Tessaron.Tools;

/// <summary>Calls to a server, one after the other.</summary>
static class Chain
{
    /// <param name="steps">Each begins when the one before calls what it was given. One that fails ends them all.</param>
    public static void Run(params IReadOnlyList<Action<Action>> steps) => Run(steps, 0);

    static void Run(IReadOnlyList<Action<Action>> steps, int place)
    {
        if (place < steps.Count)
            steps[place](() => Run(steps, place + 1));
    }
}
