namespace Tessaron.Server;

/// <summary>What a server can be asked, by method and path as in "POST /login".</summary>
/// <param name="workplaces">How many calls of a kind that takes long are worked on at once; by default some processors are left for everybody else.</param>
sealed class CallTable(int? workplaces = null)
{
    /// <summary>The most bytes that most calls of players take.</summary>
    public const int UsualLength = 64 * 1024;

    /// <summary>The same for strangers, of whom there can be thousands: long calls of theirs would fill the memory and keep everybody waiting.</summary>
    const int StrangersLength = 4 * 1024;

    /// <summary>So many long calls are read or wait for their turn.</summary>
    const int InStore = 256;

    readonly CommonTurn.Kind slow = new(workplaces ?? CommonTurn.Kind.UsualPlaces, CommonTurn.Kind.PlayersShare);
    readonly Dictionary<string, Entry> entries = [];

    public IReadOnlyCollection<string> Names => entries.Keys;

    /// <summary>Any game with the right key may ask.</summary>
    /// <param name="answer">Gives the data of the reply: a record or a map, be it empty.</param>
    /// <inheritdoc cref="AfterWork" path="/param[@name='whose']"/>
    public void Open(string call, Func<ServerCall, object> answer, Func<ServerCall, string>? whose = null) => Add(call, Caller.Game, answer, whose);

    /// <summary>Only who is logged in may ask.</summary>
    public void ForPlayers(string call, Func<ServerCall, object> answer) => Add(call, Caller.Player, answer);

    /// <summary>For answers that take many milliseconds in their turn: those to others don't wait for all of them.</summary>
    public void Slow(string call, Caller caller, Func<ServerCall, object> answer) =>
        entries.Add(call, new(asked => Task.FromResult(() => answer(asked)), caller, UsualFor(caller), slow, Store: null, Whose: null));

    /// <summary>For calls that take long: nobody else has to wait for that part of the work which needs no turn.</summary>
    /// <param name="work">Comes before the turn and gives what is left to do in it.</param>
    /// <param name="longest">The most bytes that anybody would send.</param>
    public void AfterWork(string call, Caller caller, Func<ServerCall, Func<object>> work, int? longest = null)
    {
        var places = new Turns(workplaces ?? CommonTurn.Kind.UsualPlaces);
        AfterWork(call, caller, asked => places.Take("", () => work(asked)), longest);
    }

    /// <inheritdoc cref="AfterWork(string, Caller, Func{ServerCall, Func{object}}, int?)"/>
    /// <param name="whose">
    /// For what takes strangers longer than a millisecond: who somebody proves to be, or nobody. Those who ask the same wait for each
    /// other, but nobody waits for the calls of other accounts.
    /// </param>
    public void AfterWork(string call, Caller caller, Func<ServerCall, Task<Func<object>>> work, int? longest = null, Func<ServerCall, string>? whose = null)
    {
        bool isLong = longest > UsualLength;
        // With few that can wait for their turn, thousands of strangers would keep all connections for half a minute.
        var kind = new CommonTurn.Kind(
            workplaces ?? (isLong ? CommonTurn.Kind.UsualPlaces : CommonTurn.Kind.QuickPlaces), caller == Caller.Game ? 1 : CommonTurn.Kind.PlayersShare);
        entries.Add(call, new(work, caller, longest ?? UsualFor(caller), kind, isLong ? new(InStore, CommonTurn.Kind.SomeTurns) : null, whose));
    }

    public Entry? Find(string call) => entries.GetValueOrDefault(call);

    void Add(string call, Caller caller, Func<ServerCall, object> answer, Func<ServerCall, string>? whose = null) =>
        entries.Add(call, new(asked => Task.FromResult(() => answer(asked)), caller, UsualFor(caller), Kind: null, Store: null, whose));

    static int UsualFor(Caller caller) => caller == Caller.Player ? UsualLength : StrangersLength;

    public enum Caller { Game, Player, AnyToken }

    /// <param name="Kind">Null for quick ones.</param>
    /// <param name="Store">For long calls, from their first byte to their answer: those of a crowd would fill the memory.</param>
    public sealed record Entry(Func<ServerCall, Task<Func<object>>> Begin, Caller Caller, int Longest, CommonTurn.Kind? Kind, Turns? Store, Func<ServerCall, string>? Whose);
}
