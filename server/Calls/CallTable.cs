namespace Tessaron.Server;

/// <summary>What a server can be asked, by method and path as in "POST /login".</summary>
sealed class CallTable
{
    /// <summary>The most bytes that most calls take.</summary>
    public const int UsualLength = 64 * 1024;

    readonly Dictionary<string, Entry> entries = [];

    public IReadOnlyCollection<string> Names => entries.Keys;

    /// <summary>Any game with the right key may ask.</summary>
    /// <param name="answer">Gives the data of the reply: a record or a map, be it empty.</param>
    /// <param name="account">The field that names an account: who asks about another one isn't held up. By default all who ask the same wait for each other.</param>
    public void Open(string call, Func<ServerCall, object> answer, string account = "") => Add(call, Caller.Game, answer, account);

    /// <summary>Only who is logged in may ask.</summary>
    public void ForPlayers(string call, Func<ServerCall, object> answer) => Add(call, Caller.Player, answer);

    /// <summary>For answers that take many milliseconds in their turn: few of them stand there in the way of others.</summary>
    public void Slow(string call, Caller caller, Func<ServerCall, object> answer) => AfterWork(call, caller, asked => () => answer(asked));

    /// <summary>For calls that take long: nobody else has to wait for that part of the work which needs no turn.</summary>
    /// <param name="work">Comes before the turn and gives what is left to do in it.</param>
    /// <param name="longest">The most bytes that anybody would send.</param>
    public void AfterWork(string call, Caller caller, Func<ServerCall, Func<object>> work, int longest = UsualLength) =>
        entries.Add(call, new(work, caller, longest, IsHard: true));

    public Entry? Find(string call) => entries.GetValueOrDefault(call);

    void Add(string call, Caller caller, Func<ServerCall, object> answer, string account = "") =>
        entries.Add(call, new(asked => () => answer(asked), caller, UsualLength, IsHard: false, account));

    public enum Caller { Game, Player, AnyToken }

    public sealed record Entry(Func<ServerCall, Func<object>> Begin, Caller Caller, int Longest, bool IsHard, string Account = "");
}
