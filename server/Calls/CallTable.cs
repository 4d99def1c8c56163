namespace Tessaron.Server;

/// <summary>What a server can be asked, by method and path as in "POST /login".</summary>
/// <param name="workplaces">How many calls of a kind that takes long are worked on at once; by default some processors are left for everybody else.</param>
sealed class CallTable(int? workplaces = null)
{
    /// <summary>The most bytes that most calls take.</summary>
    public const int UsualLength = 64 * 1024;

    /// <summary>So many long calls are read or wait for each one that is worked on.</summary>
    const int InStore = 64;

    readonly int workplaces = workplaces ?? Math.Max(1, Environment.ProcessorCount / 2);
    readonly Dictionary<string, Entry> entries = [];

    public IReadOnlyCollection<string> Names => entries.Keys;

    /// <summary>Any game with the right key may ask.</summary>
    /// <param name="answer">Gives the data of the reply: a record or a map, be it empty.</param>
    /// <inheritdoc cref="AfterWork" path="/param[@name='whose']"/>
    public void Open(string call, Func<ServerCall, object> answer, Func<ServerCall, string>? whose = null) => Add(call, Caller.Game, answer, whose);

    /// <summary>Only who is logged in may ask.</summary>
    public void ForPlayers(string call, Func<ServerCall, object> answer) => Add(call, Caller.Player, answer);

    /// <summary>For answers that take many milliseconds in their turn: few of them stand there in the way of others.</summary>
    public void Slow(string call, Caller caller, Func<ServerCall, object> answer) => AfterWork(call, caller, asked => () => answer(asked));

    /// <summary>For calls that take long: nobody else has to wait for that part of the work which needs no turn.</summary>
    /// <param name="work">Comes before the turn and gives what is left to do in it.</param>
    /// <param name="longest">The most bytes that anybody would send.</param>
    /// <param name="whose">
    /// For what takes strangers longer than a millisecond: who somebody proves to be, or nobody. Those who ask the same wait for each
    /// other, but nobody waits for the calls of other accounts.
    /// </param>
    public void AfterWork(string call, Caller caller, Func<ServerCall, Func<object>> work, int longest = UsualLength, Func<ServerCall, string>? whose = null) =>
        entries.Add(call, new(work, caller, longest, longest > UsualLength ? new(workplaces * InStore) : null, new(workplaces), whose));

    public Entry? Find(string call) => entries.GetValueOrDefault(call);

    void Add(string call, Caller caller, Func<ServerCall, object> answer, Func<ServerCall, string>? whose = null) =>
        entries.Add(call, new(asked => () => answer(asked), caller, UsualLength, Store: null, Workshop: null, whose));

    public enum Caller { Game, Player, AnyToken }

    /// <param name="Store">For long calls, from their first byte to their answer: those of a crowd would fill the memory.</param>
    /// <param name="Workshop">
    /// For calls that take long. They stay in it during their turn, so that few of them stand in the way of others. Each kind has its
    /// own: whoever wants to see a ranking doesn't wait for a thousand backups.
    /// </param>
    public sealed record Entry(Func<ServerCall, Func<object>> Begin, Caller Caller, int Longest, Turns? Store, Turns? Workshop, Func<ServerCall, string>? Whose);
}
