namespace Tessaron.Server;

using System.Numerics;
using Tessaron.Engine;

/// <summary>Puts the pictures of gachas together: scenery, one thing in the light, others beside it. No words, so that they serve all languages.</summary>
sealed class BannerStore(ServerTables tables)
{
    /// <summary>Large windows show more than one pixel for each unit of the canvas.</summary>
    const int PixelsPerUnit = 2;

    const string Group = "gacha/";

    /// <summary>Where things stand, the middle one in the light, and how large; feet keep to the ground.</summary>
    static readonly (Vector2 Place, float Scale)[] places =
        [(new(420, 186), 1.8f), (new(146, 226), 1.5f), (new(694, 226), 1.5f), (new(284, 262), 1.15f), (new(556, 262), 1.15f)];

    readonly Dictionary<string, byte[]> ready = [];

    /// <param name="name">With its group, as in "gacha/7-0a1b2c3d".</param>
    public byte[]? Find(string name)
    {
        if (ready.TryGetValue(name, out byte[]? known))
            return known;
        return tables.Rows<GachaOffer>().FirstOrDefault(offer => name == Group + offer.PictureName) is { } offer ? ready[name] = Compose(offer) : null;
    }

    static byte[] Compose(GachaOffer offer)
    {
        var image = Picture.Load(Content.PathOf($"banners/backdrops/{offer.Backdrop}.svg")).Rasterise(PixelsPerUnit, border: 0);
        // What stands in the middle comes last, in front of all others.
        for (int i = Math.Min(offer.Shown.Count, places.Length) - 1; i >= 0; i--)
        {
            var (place, scale) = places[i];
            var thing = Picture.Load(Content.PathOf($"{offer.Shown[i]}.svg"));
            image.Paint(thing, place * PixelsPerUnit, scale * PixelsPerUnit, isMirrored: place.X > places[0].Place.X);
        }
        return image.EncodePng();
    }
}
