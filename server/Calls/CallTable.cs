namespace Tessaron.Server;

/// <summary>What a server can be asked, by method and path as in "POST /login".</summary>
sealed class CallTable
{
    const int UsualLength = 64 * 1024;

    readonly Dictionary<string, Entry> entries = [];

    /// <summary>Any game with the right key may ask.</summary>
    /// <param name="answer">Gives the data of the reply: a record or a map, be it empty.</param>
    public void Open(string call, Func<ServerCall, object> answer) => entries.Add(call, new(answer, Caller.Game, UsualLength));

    /// <summary>Only who is logged in may ask.</summary>
    /// <param name="longest">The most bytes that anybody would send.</param>
    public void ForPlayers(string call, Func<ServerCall, object> answer, int longest = UsualLength) =>
        entries.Add(call, new(answer, Caller.Player, longest));

    /// <summary>The answer judges the token itself.</summary>
    /// <param name="longest">The most bytes that anybody would send.</param>
    public void ForTokens(string call, Func<ServerCall, object> answer, int longest = UsualLength) =>
        entries.Add(call, new(answer, Caller.AnyToken, longest));

    public Entry? Find(string call) => entries.GetValueOrDefault(call);

    public enum Caller { Game, Player, AnyToken }

    public sealed record Entry(Func<ServerCall, object> Answer, Caller Caller, int Longest);
}
