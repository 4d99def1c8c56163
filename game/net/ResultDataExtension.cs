namespace Tessaron.Network;

using R3;
using Tessaron.Engine;

/// <summary>Reads replies that come packed.</summary>
public static class ResultDataExtension
{
    const string PackedMember = "json";

    public static object? InflateAndDeserialize(this ResultData resultData) =>
        Json.Read(ResultData.Inflate((string)resultData.JsonObject[PackedMember]!));

    /// <summary>Puts the unpacked object in the place of the packed one and hands the reply on.</summary>
    public static Observable<ResultData> InflateAndDeserializeObservable(this ResultData resultData) =>
        Observable.Create<ResultData>(listener =>
        {
            try
            {
                resultData.JsonObject = (JsonMap)resultData.InflateAndDeserialize()!;
                listener.OnNext(resultData);
                listener.OnCompleted();
            }
            catch (Exception exception)
            {
                listener.OnCompleted(Result.Failure(exception));
            }
            return Disposable.Empty;
        });
}
