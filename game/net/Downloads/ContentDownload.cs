namespace Tessaron.Network;

using R3;
using Tessaron.Engine;

/// <summary>Fetches whole files from the content host and notices damage.</summary>
static class ContentDownload
{
    const string DigestHeader = "ETag", Failed = "50014", Damaged = "50018";

    static readonly TimeSpan timeLimit = TimeSpan.FromSeconds(60);

    /// <param name="progress">Hears a share from 0 to 1.</param>
    public static Observable<byte[]> Get(string address, Action<float>? progress = null) => Web.HasNetwork
        ? Web.Send(new(HttpMethod.Get, address) { Progress = progress, TimeLimit = timeLimit })
            .Select(reply => CheckDigest(reply, address))
            .OnErrorResumeAsFailure()
            .Catch((WebFailure failure) => Observable.Throw<byte[]>(new RestException(Failed, failure)))
        : Observable.Throw<byte[]>(new NotReachableException());

    /// <summary>The host sends the file's MD5 in quotes.</summary>
    static byte[] CheckDigest(WebReply reply, string address)
    {
        if (reply.Headers[DigestHeader].Trim('"') == Digest.Md5(reply.Body))
            return reply.Body;
        Log.Warning($"ファイルが欠損している {address[(address.LastIndexOf('/') + 1)..]}");
        throw new RestException(Damaged);
    }
}
