namespace Tessaron.Network;

using Tessaron.Engine;

public static partial class RestClient
{
    const string Forbidden = "40300";

    /// <summary>Raises the failure that belongs to a status; false if none does.</summary>
    public static bool ThrowException(long responseCode, string errorCode)
    {
        switch (responseCode)
        {
            case 400: throw new BadRequestException(errorCode);
            case 401:
                Log.Info($"{errorCode} 再ログインする必要があり");
                throw new InvalidJWTException(errorCode);
            case 403: throw new InternalServerErrorException(Forbidden);
            case 404: throw new NotFoundException(errorCode);
            case 500: throw new InternalServerErrorException(errorCode);
            default: return false;
        }
    }
}
