namespace Tessaron.Util;

using R3;
using Tessaron.Data;
using Tessaron.Engine;
using Tessaron.Network;

/// <summary>Gives pictures that the server changes now and then, and keeps those of gachas for a while.</summary>
public sealed class BannerDownloader
{
    /// <summary>30 days in seconds.</summary>
    public const long GachaBannerRetentionPeriod = 2_592_000;

    readonly BannerFileDownloader bannerFileDownloader = new();

    /// <summary>Only those of gachas are kept.</summary>
    public enum BannerType { None, Gacha }

    /// <summary>In seconds since 1970, by the clock of this device.</summary>
    public static long GetNowTimeCount() => Time.Date.ToUnixTimeSeconds();

    /// <inheritdoc cref="UpdateBanner"/>
    public void UpdateGachaBanner(string gachaId, string fileName, Action<Sprite?>? completed) =>
        UpdateBanner(BannerType.Gacha, gachaId, fileName, GetNowTimeCount() + GachaBannerRetentionPeriod, "gacha", completed);

    /// <param name="expiry">Until when a downloaded picture is kept.</param>
    /// <param name="prefix">The folder of this kind of banner.</param>
    /// <param name="completed">Called with a picture that is still good, and with none if it is missing or damaged. Without a network the game begins anew.</param>
    public void UpdateBanner(BannerType bannerType, string bannerId, string fileName, long expiry, string prefix, Action<Sprite?>? completed)
    {
        var language = DataStore.User.GetLocalize();
        _ = Update();

        async Task Update()
        {
            if (bannerType == BannerType.Gacha && await KeptBanner.Find(bannerId) is { } kept)
            {
                if (kept.Banner.FileName == fileName && kept.Banner.LocalizeType == language && kept.Banner.Expiry >= GetNowTimeCount() && kept.Picture != null)
                {
                    completed?.Invoke(kept.Picture);
                    return;
                }
                DeleteBannerData(bannerType, bannerId);
            }
            bannerFileDownloader.GetBanner(fileName, prefix, language).Subscribe(
                bytes => _ = Keep(bytes),
                end =>
                {
                    if (end.IsFailure && !RestClient.TellNetworkFailure(end.Exception))
                        completed?.Invoke(null);
                });
        }

        async Task Keep(byte[] bytes)
        {
            var image = await Background.Run(() => PixelImage.Decode(bytes));
            if (image != null)
                SaveBannerData(bannerType, new() { Id = bannerId, FileName = fileName, ImageByte = bytes, Expiry = expiry, LocalizeType = language });
            completed?.Invoke(image?.CreateSprite());
        }
    }

    public static UserBannerData? GetBannerData(BannerType bannerType, string bannerId) =>
        bannerType == BannerType.Gacha ? DataStore.Banner.GetGacha(bannerId) : null;

    public static void SaveBannerData(BannerType bannerType, UserBannerData banner)
    {
        if (bannerType == BannerType.Gacha)
            DataStore.Banner.SaveGacha(banner);
    }

    public static void DeleteBannerData(BannerType bannerType, string bannerId)
    {
        if (bannerType == BannerType.Gacha)
            DataStore.Banner.DeleteGacha(bannerId);
    }

    /// <summary>A little later: the pool reads them, which takes as long as five frames.</summary>
    public static void DeleteExpiredBannerData()
    {
        var banners = DataStore.Banner.GetAllGachaTexts();
        long now = GetNowTimeCount();
        _ = Delete();

        async Task Delete()
        {
            var expired = await Background.Run(() => banners.FindAll(banner => JsonRecord.Read<UserBannerData>(banner.Text).Expiry < now));
            foreach (var (id, text) in expired)
                // Another one may have come in its place.
                if (DataStore.Banner.GetGachaText(id) == text)
                    DataStore.Banner.DeleteGacha(id);
        }
    }

    public static void DeleteAllBannerData() => DataStore.Banner.DeleteAllGacha();
}
