namespace Tessaron.Network;

using R3;
using Tessaron.Engine;

/// <summary>Reads replies, also those that come packed.</summary>
public static class ResultDataExtension
{
    const string PackedMember = "json";
    const int LongText = 4 * 1024;

    public static object? InflateAndDeserialize(this ResultData resultData) =>
        Json.Read(ResultData.Inflate((string)resultData.JsonObject[PackedMember]!));

    /// <summary>Puts the unpacked object in the place of the packed one and hands the reply on.</summary>
    public static Observable<ResultData> InflateAndDeserializeObservable(this ResultData resultData)
    {
        resultData.IsLong = resultData.JsonObject?.GetValueOrDefault(PackedMember) is string { Length: > LongText };
        return resultData.Read(reply =>
        {
            reply.JsonObject = (JsonMap)reply.InflateAndDeserialize()!;
            return reply;
        });
    }

    /// <param name="read">Runs on the pool if it takes long, so that no frame waits for it.</param>
    public static Observable<T> Read<T>(this ResultData resultData, Func<ResultData, T> read) =>
        Observable.FromAsync(_ => resultData.IsLong ? new ValueTask<T>(Background.Run(() => read(resultData))) : new(read(resultData)));
}
