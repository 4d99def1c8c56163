/*
 * Saves two banners, calls Restart and reads them back by id, so that what is asserted doesn't
 * rest on values from before the restart.
 */
namespace Tessaron.Tests;

using Tessaron.Data;

[Collection("game")]
public sealed class BannerTests : IDisposable
{
    readonly PlayerFiles files = new();

    public void Dispose() => files.Dispose();

    [Fact]
    public void A_picture_is_kept_under_its_own_id()
    {
        // Zero and bytes above 127 would not survive being handled as plain text, so they show
        // that the picture is kept byte for byte.
        DataStore.Banner.SaveGacha(new() { Id = "g1", ImageByte = [0, 137, 255] });
        DataStore.Banner.SaveGacha(new() { Id = "g2" });
        files.Restart();
        Assert.Equal([0, 137, 255], DataStore.Banner.GetGacha("g1")!.ImageByte);
        DataStore.Banner.DeleteGacha("g1");
        Assert.Null(DataStore.Banner.GetGacha("g1"));
        Assert.Equal(["g2"], DataStore.Banner.GetAllGachaData().Select(banner => banner.Id));
    }
}
