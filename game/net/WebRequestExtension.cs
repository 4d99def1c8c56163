namespace Tessaron.Network;

using System.Globalization;
using System.Text;
using System.Text.Json;
using Tessaron.Engine;

/// <summary>Speaks the JSON of the game's servers: {"data": …} for success, {"errCode": …} for anything else.</summary>
public static class WebRequestExtension
{
    const string DataMember = "data", ErrorMember = "errCode";
    const int Success = 200, UnknownError = 40101, UnknownStatus = 50014;

    public static WebCall InitPost(this WebCall request, string? body) =>
        request.InitGet() with { Body = body == null ? [] : Encoding.UTF8.GetBytes(body) };

    /// <summary>Servers expect the kind of the contents even where there are none.</summary>
    public static WebCall InitGet(this WebCall request) =>
        request with { Headers = new(request.Headers) { ["Content-Type"] = "application/json" } };

    /// <exception cref="RestException">The server refused; the message is its numeric code.</exception>
    /// <exception cref="KeyNotFoundException">The reply has no data.</exception>
    /// <exception cref="JsonException">The reply isn't JSON.</exception>
    public static ResultData GetResultData(this WebReply reply)
    {
        if (reply.Status == Success)
            return new() { JsonObject = (Json.ReadMap(reply.Text)[DataMember] as JsonMap)! };
        RestClient.ThrowException(reply.Status, (reply.ReadErrorCode() ?? UnknownError).ToString(CultureInfo.InvariantCulture));
        throw new RestException(UnknownStatus.ToString(CultureInfo.InvariantCulture));
    }

    /// <summary>Null where there is none: not every refusal comes from the game's own server, others answer with a page.</summary>
    internal static int? ReadErrorCode(this WebReply reply)
    {
        try
        {
            string? code = Convert.ToString(Json.ReadMap(reply.Text).GetValueOrDefault(ErrorMember), CultureInfo.InvariantCulture);
            return int.TryParse(code, CultureInfo.InvariantCulture, out int number) ? number : null;
        }
        catch (JsonException)
        {
            return null;
        }
    }
}
