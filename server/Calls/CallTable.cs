namespace Tessaron.Server;

/// <summary>What a server can be asked, by method and path as in "POST /login".</summary>
/// <param name="workplaces">How many calls of a kind that takes long are worked on at once; by default some processors are left for everybody else.</param>
sealed class CallTable(int? workplaces = null)
{
    /// <summary>The most bytes that most calls take.</summary>
    public const int UsualLength = 64 * 1024;

    /// <summary>
    /// The same where strangers wait for each other, or tell whose the call is. The latter are read before they wait, and read they take
    /// up to thirty times as much memory: thousands of long ones would fill it.
    /// </summary>
    public const int LoginLength = 4 * 1024;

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
        entries.Add(call, new(asked => Task.FromResult(() => answer(asked)), caller, UsualLength, slow, Store: null, Whose: null));

    /// <summary>For calls that take long: nobody else has to wait for that part of the work which needs no turn.</summary>
    /// <param name="work">Comes before the turn and gives what is left to do in it.</param>
    /// <param name="longest">The most bytes that anybody would send.</param>
    public void AfterWork(string call, Caller caller, Func<ServerCall, Func<object>> work, int longest = UsualLength)
    {
        var places = new Turns(workplaces ?? CommonTurn.Kind.UsualPlaces);
        AfterWork(call, caller, asked => places.Take("", () => work(asked)), longest);
    }

    /// <inheritdoc cref="AfterWork(string, Caller, Func{ServerCall, Func{object}}, int)"/>
    /// <param name="whose">
    /// For what takes strangers longer than a millisecond: who somebody proves to be, or nobody. Those who ask the same wait for each
    /// other, but nobody waits for the calls of other accounts.
    /// </param>
    public void AfterWork(string call, Caller caller, Func<ServerCall, Task<Func<object>>> work, int longest = UsualLength, Func<ServerCall, string>? whose = null)
    {
        bool isLong = longest > UsualLength;
        // With few that can wait for their turn, thousands of strangers would keep all connections for half a minute.
        var kind = new CommonTurn.Kind(workplaces ?? (isLong ? CommonTurn.Kind.UsualPlaces : CommonTurn.Kind.QuickPlaces));
        entries.Add(call, new(work, caller, whose == null ? longest : LoginLength, kind, isLong ? new(InStore, CommonTurn.Kind.SomeTurns) : null, whose));
    }

    public Entry? Find(string call) => entries.GetValueOrDefault(call);

    void Add(string call, Caller caller, Func<ServerCall, object> answer, Func<ServerCall, string>? whose = null) =>
        entries.Add(call, new(asked => Task.FromResult(() => answer(asked)), caller, whose == null ? UsualLength : LoginLength, Kind: null, Store: null, whose));

    public enum Caller { Game, Player, AnyToken }

    /// <param name="Kind">Null for quick ones.</param>
    /// <param name="Store">For long calls, from their first byte to their answer: those of a crowd would fill the memory.</param>
    public sealed record Entry(Func<ServerCall, Task<Func<object>>> Begin, Caller Caller, int Longest, CommonTurn.Kind? Kind, Turns? Store, Func<ServerCall, string>? Whose);
}
