namespace Tessaron.Util;

using Tessaron.Data;
using Tessaron.Engine;

/// <summary>A downloaded picture of a gacha, ready to be shown; without a picture if its file is damaged.</summary>
sealed record KeptBanner(UserBannerData Banner, Sprite? Picture)
{
    /// <summary>With the texts from which they were read.</summary>
    static readonly Dictionary<string, (string Text, KeptBanner Banner)> known = [];

    /// <summary>Reads each once a run, on the pool: it takes as long as five frames.</summary>
    public static async Task<KeptBanner?> Find(string id)
    {
        string text = DataStore.Banner.GetGachaText(id);
        if (text == "")
            return null;
        if (known.TryGetValue(id, out var kept) && kept.Text == text)
            return kept.Banner;
        var (banner, image) = await Background.Run(() =>
        {
            var banner = JsonRecord.Read<UserBannerData>(text);
            return (banner, PixelImage.Decode(banner.ImageByte));
        });
        var read = new KeptBanner(banner, image?.CreateSprite());
        known[id] = (text, read);
        return read;
    }
}
