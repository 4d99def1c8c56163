namespace Tessaron.Network;

using R3;
using Tessaron.Data;
using Tessaron.Define;

/// <summary>Fetches pictures that change without a new version of the game.</summary>
public sealed class BannerFileDownloader
{
    /// <param name="fileName">Without ending.</param>
    /// <param name="prefix">The folder of this kind of banner.</param>
    public Observable<byte[]> GetBanner(string fileName, string prefix, LocalizeType localizeType) =>
        ContentDownload.Get($"{ServerConfig.CloudFrontUrl}/{DataStore.GetDownloadServerName()}/banner/{Define.Path(localizeType)}/{prefix}/{fileName}.png");
}
