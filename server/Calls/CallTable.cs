namespace Tessaron.Server;

/// <summary>What a server can be asked, by method and path as in "POST /login".</summary>
sealed class CallTable
{
    /// <summary>The most bytes that most calls of players take.</summary>
    public const int UsualLength = 64 * 1024;

    /// <summary>The same for strangers, of whom there can be many.</summary>
    const int StrangersLength = 4 * 1024;

    readonly Dictionary<string, Entry> entries = [];

    public IReadOnlyCollection<string> Names => entries.Keys;

    /// <summary>Any game with the right key may ask.</summary>
    /// <inheritdoc cref="Add"/>
    public void Open(string call, Func<ServerCall, object> answer) => Add(call, Caller.Game, answer);

    /// <summary>Only who is logged in may ask.</summary>
    /// <inheritdoc cref="Add"/>
    public void ForPlayers(string call, Func<ServerCall, object> answer) => Add(call, Caller.Player, answer);

    /// <param name="answer">Gives the data of the reply: a record or a map, be it empty.</param>
    /// <param name="longest">The most bytes that anybody would send.</param>
    public void Add(string call, Caller caller, Func<ServerCall, object> answer, int? longest = null) =>
        AfterWork(call, caller, asked => () => answer(asked), longest);

    /// <summary>For calls that take long: nobody else has to wait for that part of the work which needs neither file nor tables.</summary>
    /// <param name="work">Comes before the call's turn and gives what is left to do in it.</param>
    /// <inheritdoc cref="Add"/>
    public void AfterWork(string call, Caller caller, Func<ServerCall, Func<object>> work, int? longest = null) =>
        AfterWork(call, caller, asked => Task.FromResult(work(asked)), longest);

    /// <inheritdoc cref="AfterWork(string, Caller, Func{ServerCall, Func{object}}, int?)"/>
    public void AfterWork(string call, Caller caller, Func<ServerCall, Task<Func<object>>> work, int? longest = null) =>
        entries.Add(call, new(work, caller, longest ?? (caller == Caller.Player ? UsualLength : StrangersLength)));

    public Entry? Find(string call) => entries.GetValueOrDefault(call);

    public enum Caller { Game, Player, AnyToken }

    public sealed record Entry(Func<ServerCall, Task<Func<object>>> Begin, Caller Caller, int Longest);
}
