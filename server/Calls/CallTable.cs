namespace Tessaron.Server;

/// <summary>What a server can be asked, by method and path as in "POST /login".</summary>
sealed class CallTable
{
    readonly Dictionary<string, Entry> entries = [];

    public IReadOnlyCollection<string> Names => entries.Keys;

    /// <summary>Any game with the right key may ask.</summary>
    /// <inheritdoc cref="Add"/>
    public void Open(string call, Func<ServerCall, object> answer) => Add(call, Caller.Game, answer);

    /// <summary>Only who is logged in may ask.</summary>
    /// <inheritdoc cref="Add"/>
    public void ForPlayers(string call, Func<ServerCall, object> answer) => Add(call, Caller.Player, answer);

    /// <param name="answer">Gives the data of the reply: a record or a map, be it empty.</param>
    public void Add(string call, Caller caller, Func<ServerCall, object> answer) => entries.Add(call, new(caller, answer));

    public Entry? Find(string call) => entries.GetValueOrDefault(call);

    public enum Caller { Game, Player, AnyToken }

    public sealed record Entry(Caller Caller, Func<ServerCall, object> Answer);
}
