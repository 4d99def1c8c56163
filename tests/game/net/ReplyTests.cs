/*
 * Checks the step between raw HTTP and the game's own objects. GetResultData turns a refusal into
 * an exception whose type and message tell the reason, and a packed reply is unpacked into
 * JsonObject. Nothing here needs a started game, so the class stays outside the "game" collection.
 */
namespace Tessaron.Tests;

using System.Text;
using R3;
using Tessaron.Engine;
using Tessaron.Network;

public class ReplyTests
{
    /// <summary>
    /// If the body gives no number as errCode, the client supplies a code: 401 with {} becomes
    /// 40101, and 403 with the string "7" becomes 40300.
    /// </summary>
    [Theory]
    [InlineData(404, """{"errCode":40401}""", typeof(NotFoundException), "40401")]
    [InlineData(401, "{}", typeof(InvalidJWTException), "40101")]
    [InlineData(403, """{"errCode":"7"}""", typeof(InternalServerErrorException), "40300")]
    [InlineData(502, "<html>Bad gateway</html>", typeof(RestException), "50014")]
    public void A_refusal_carries_the_servers_code(int status, string body, Type failure, string code)
    {
        var raised = Record.Exception(() => Reply(status, body).GetResultData());
        Assert.Equal((failure, code), (raised?.GetType(), raised?.Message));
    }

    [Fact]
    public void Packed_replies_are_unpacked_in_their_place()
    {
        string packed = Convert.ToBase64String(Packing.Deflate(Encoding.UTF8.GetBytes("""{"name":"剣"}""")));
        var result = Reply(200, $$$"""{"data":{"json":"{{{packed}}}"}}""").GetResultData();
        ResultData? received = null;
        result.InflateAndDeserializeObservable().Subscribe(reply => received = reply);
        Assert.Equal("剣", received?.JsonObject["name"]);

        // The first pass has used up the packed entry, so a second one on the same result fails.
        // R3 hands that failure to the completion handler instead of throwing it here.
        Exception? failure = null;
        result.InflateAndDeserializeObservable().Subscribe(_ => { }, end => failure = end.Exception);
        Assert.IsType<KeyNotFoundException>(failure);
    }

    [Fact]
    public void Calls_say_that_they_are_json()
    {
        var call = new WebCall(HttpMethod.Get, "") { Headers = { ["x"] = "1" } };
        Assert.Equal(["x", "Content-Type"], call.InitGet().Headers.Keys);
        // In UTF-8 this one letter takes two bytes, so another encoding would be noticed.
        Assert.Equal("é"u8.ToArray(), call.InitPost("é").Body);
    }

    static WebReply Reply(int status, string body) => new(status, new Dictionary<string, string>(), Encoding.UTF8.GetBytes(body));
}
