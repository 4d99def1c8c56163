/*
 * Downloads a zipped table, unpacks it and hands on its text as UTF-8; without a network the
 * failure becomes a NotReachableException, and an error in unpacking ends the stream as a failure
 * too.
 */
namespace Tessaron.Network;

using System.Text;
using R3;
using Tessaron.Data;
using Tessaron.Engine;

/// <summary>Fetches the designers' tables.</summary>
public static class ZipFileDownloader
{
    const int MostBytes = 64 * 1024 * 1024;

    /// <param name="fileName">As in "Weapon.json".</param>
    /// <param name="progress">Hears a share from 0 to 1.</param>
    public static Observable<string> GetJsonFile(string fileName, Action<float>? progress = null) =>
        ContentDownload.Get($"{ServerConfig.CloudFrontUrl}/{DataStore.GetDownloadServerName()}/masterdata/{fileName}.zip", progress)
            .Catch((RestException failure) => Observable.Throw<byte[]>(Web.HasNetwork ? failure : new NotReachableException(failure)))
            .Select(archive => GetFileFromByteArray(archive, fileName))
            .OnErrorResumeAsFailure();

    /// <summary>
    /// The entry must bear the name that was asked for: Weapon.json.zip has to hold Weapon.json.
    /// </summary>
    public static string GetFileFromByteArray(byte[] archive, string fileName) =>
        Encoding.UTF8.GetString(Packing.Unzip(archive, MostBytes)[fileName]);
}
