/*
 * Checks when a banner is fetched, kept or thrown away, against a server inside the test that
 * counts calls and can lose its network. Pictures go through UpdateGachaBanner, which answers with
 * a sprite or null, while SaveBannerData puts entries straight into the store to give them a
 * chosen expiry. Answers come later, so each test runs frames until they are there.
 */
namespace Tessaron.Tests;

using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Server;
using Tessaron.Util;
using static Tessaron.Util.BannerDownloader;

[Collection("game")]
public sealed class BannerDownloaderTests : IDisposable
{
    readonly StartedGame game = new();
    readonly TestServer server;
    readonly BannerDownloader banners = new();

    public BannerDownloaderTests()
    {
        server = new(new InsideServers(game.Files.Path));
        byte[] picture = new PixelImage(2, 1).EncodePng();
        // The ETag carries the MD5 of the body, and the quotes are part of the format of an ETag.
        foreach (string name in new[] { "spring.png", "summer.png" })
            server.Answer(name, () => new() { Content = new ByteArrayContent(picture), Headers = { ETag = new($"\"{Digest.Md5(picture)}\"") } });
    }

    public void Dispose() => game.Dispose();

    [Fact]
    public void A_banner_is_fetched_again_when_it_is_old_or_another_one()
    {
        Assert.Equal(1, CountCallsFor("spring"));
        // Without a network the sprite can only come from what was kept. After that, another file
        // name and another language each cost one call under the same id.
        server.HasNetwork = false;
        Assert.Equal(0, CountCallsFor("spring"));
        server.HasNetwork = true;
        Assert.Equal(1, CountCallsFor("summer"));
        DataStore.User.SetLocalize(LocalizeType.Korean);
        Assert.Equal(1, CountCallsFor("summer"));

        var kept = GetBannerData(BannerType.Gacha, "7")!;
        // Picture, name and language stay as they were and only the expiry is one too early, so
        // the call that follows is due to age alone.
        SaveBannerData(BannerType.Gacha, new() { Id = "7", FileName = "summer", ImageByte = kept.ImageByte, LocalizeType = LocalizeType.Korean, Expiry = GetNowTimeCount() - 1 });
        Assert.Equal(1, CountCallsFor("summer"));
    }

    [Fact]
    public void Nobody_waits_for_a_banner_that_is_missing_or_damaged_or_cut_off()
    {
        // The digest fits the two bytes, so it is the decoding that has to turn them down.
        server.Answer("damaged.png", () => new() { Content = new ByteArrayContent([1, 2]), Headers = { ETag = new($"\"{Digest.Md5([1, 2])}\"") } });
        var answers = new List<Sprite?>();
        banners.UpdateGachaBanner("8", "damaged", answers.Add);
        banners.UpdateGachaBanner("9", "missing", answers.Add);
        game.RunUntil(() => answers.Count == 2);
        // The network goes in the middle of the call, so a further attempt would find none either.
        server.Answer("cut.png", () =>
        {
            server.HasNetwork = false;
            throw new HttpRequestException("cut");
        });
        banners.UpdateGachaBanner("10", "cut", answers.Add);
        game.RunUntil(() => answers.Count == 3);
        Assert.All(answers, answer => Assert.Null(answer));
        Assert.Empty(DataStore.Banner.GetAllGachaData());
    }

    [Fact]
    public void Only_banners_past_their_time_are_cleared_away()
    {
        SaveBannerData(BannerType.Gacha, new() { Id = "now", Expiry = GetNowTimeCount() });
        SaveBannerData(BannerType.Gacha, new() { Id = "past", Expiry = GetNowTimeCount() - 1 });
        SaveBannerData(BannerType.None, new() { Id = "none", Expiry = GetNowTimeCount() });
        DeleteExpiredBannerData();
        // The deleting is done in the background, so the store is read only when no work is left
        // there.
        game.RunUntil(() => Background.Count == 0);
        Assert.Equal(["now"], DataStore.Banner.GetAllGachaData().Select(banner => banner.Id));
    }

    /// <summary>
    /// Every call uses the id 7, so a new name competes with the entry that was kept before. It
    /// waits for a sprite and so suits only names that lead to a picture.
    /// </summary>
    int CountCallsFor(string fileName)
    {
        server.ForgetCalls();
        Sprite? shown = null;
        banners.UpdateGachaBanner("7", fileName, sprite => shown = sprite);
        game.RunUntil(() => shown != null);
        return server.Calls.Count;
    }
}
