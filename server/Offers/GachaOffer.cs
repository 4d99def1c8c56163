namespace Tessaron.Server;

using Tessaron.Data;
using Tessaron.Data.Network;
using Tessaron.Engine;

/// <summary>A gacha in the shop: its banner, what is seen on that, and when it hangs there.</summary>
[Table("GachaShop")]
public sealed class GachaOffer
{
    [Columns] public GachaShopData Banner = new();

    /// <summary>The scenery of its picture, from banners/backdrops.</summary>
    public string Backdrop = "";

    /// <summary>What stands in front of that, as in "figures/hero-fig": one in the light, others to its left and right in turn.</summary>
    public List<string> Shown = [];

    [Columns] public Schedule Schedule = new();

    /// <summary>Another picture has another name, so that no player keeps the old one.</summary>
    internal string PictureName => $"{Banner.GachaId}-{Digest.Md5($"{Backdrop} {string.Join(' ', Shown)}")[..8]}";
}
