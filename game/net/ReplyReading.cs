namespace Tessaron.Network;

using System.Globalization;
using System.Reflection;
using R3;
using Tessaron.Engine;

/// <summary>Hands what servers answered to those who asked.</summary>
static class ReplyReading
{
    static readonly HashSet<MethodInfo> usedReaders = [];

    /// <summary>Calls back with what the reply says or with the number of the failure; if nobody wants that, the player is told and goes back to the title.</summary>
    /// <param name="read">Only reads: it may run on the pool.</param>
    public static void Tell<T>(this Observable<ResultData> reply, Func<JsonMap, T> read, Action<T>? completed, Action<int>? onError) =>
        // As an object on its way: the first answer of each kind would have all these streams compiled anew.
        reply.Then(result =>
        {
            // Much has to be made ready for the first reply of a kind.
            result.IsLong |= usedReaders.Add(read.Method);
            return result.Read(whole => (object?)read(whole.JsonObject));
        }).OnErrorResumeAsFailure().Subscribe(
            answer => completed?.Invoke((T)answer!),
            end =>
            {
                if (end.IsFailure)
                    TellFailure(end.Exception.Message, onError);
            });

    /// <summary>For calls whose answer is just that all went well.</summary>
    public static void Tell(this Observable<ResultData> reply, Action? completed, Action<int>? onError) =>
        reply.Tell(_ => true, _ => completed?.Invoke(), onError);

    public static T ReadRecord<T>(this JsonMap reply) => JsonRecord.Read<T>(Json.Write(reply));

    /// <summary>The records of a reply that is a list of them.</summary>
    public static List<T> ReadList<T>(this JsonMap reply, string member = "list") => JsonRecord.Read<List<T>>(Json.Write(reply[member]));

    /// <summary>Also reads one that stands in a text; 0 where there is none.</summary>
    public static long ReadNumber(this JsonMap reply, string member) =>
        long.TryParse(Convert.ToString(reply[member], CultureInfo.InvariantCulture), CultureInfo.InvariantCulture, out long number) ? number : 0;

    static void TellFailure(string message, Action<int>? onError)
    {
        bool hasCode = int.TryParse(message, CultureInfo.InvariantCulture, out int code);
        if (onError != null)
            onError(code);
        else
            RestClient.ErrorReturnTop(null, hasCode ? message : null);
    }
}
