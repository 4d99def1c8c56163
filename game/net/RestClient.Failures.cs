namespace Tessaron.Network;

using System.Globalization;
using R3;
using Tessaron.Engine;

public static partial class RestClient
{
    const string Forbidden = "40300", NoData = "50013";

    /// <summary>Raises the failure that belongs to a status; false if none does.</summary>
    public static bool ThrowException(long responseCode, string errorCode) =>
        FailureOf(responseCode, errorCode) is { } failure ? throw failure : false;

    /// <summary>Sends a call and reads the reply. When the server can't go on at all, the player goes back to the title, and the stream just ends.</summary>
    public static Observable<ResultData> WebRequestWithErrorHandling(WebCall request) =>
        Web.Send(request)
            .Select(reply => reply.GetResultData())
            .OnErrorResumeAsFailure()
            .Catch((KeyNotFoundException missing) => Observable.Throw<ResultData>(new BadResultException(NoData, missing)))
            .Catch((WebFailure failure) => Explain(failure))
            .Catch((InternalServerErrorException failure) =>
            {
                Log.Warning($"サーバーの原因不明な例外 : {failure.Message}");
                return ReturnTop();
            });

    static Observable<ResultData> Explain(WebFailure failure)
    {
        if (!Web.HasNetwork)
            return Observable.Throw<ResultData>(new NotReachableException(failure));
        string code = (failure.Reply?.ReadErrorCode() ?? 0).ToString(CultureInfo.InvariantCulture);
        return FailureOf(failure.Status, code) is { } known ? Observable.Throw<ResultData>(known) : ReturnTop();
    }

    static RestException? FailureOf(long status, string errorCode)
    {
        switch (status)
        {
            case 400: return new BadRequestException(errorCode);
            case 401:
                Log.Info($"{errorCode} 再ログインする必要があり");
                return new InvalidJWTException(errorCode);
            case 403: return new InternalServerErrorException(Forbidden);
            case 404: return new NotFoundException(errorCode);
            case 500: return new InternalServerErrorException(errorCode);
            default: return null;
        }
    }
}
