/*
 * Loads, hands out and lets go of two kinds of picture that differ by language: item sets and
 * gacha ticket banners. Each operation comes in two forms, one that takes a language and one that
 * reads the user's at the moment of the call and passes it on. Both end in a key made from the
 * path pattern of the kind and a name that carries the language. The loader knows only that key,
 * so a picture must be loaded, fetched and released with the same file name and language.
 */
namespace Tessaron.Util;

using System.Numerics;
using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using static Tessaron.Define.Define;

public sealed partial class ResourceManager
{
    public void RegisterListItemSet(string fileName, Action? completed) => RegisterListItemSet(fileName, DataStore.User.GetLocalize(), completed);
    public void RegisterListItemSet(string fileName, LocalizeType localizeType, Action? completed) => RegisterList(ItemSetKey(fileName, localizeType), completed);
    public void LoadItemSet(string fileName, Action? completed) => LoadItemSet(fileName, DataStore.User.GetLocalize(), completed);
    public void LoadItemSet(string fileName, LocalizeType localizeType, Action? completed) => LoadData(ItemSetKey(fileName, localizeType), completed);
    /// <summary>
    /// Reads the language anew. If the user has changed it since loading, the key is another one
    /// and the result is null unless that picture is loaded as well.
    /// </summary>
    public Sprite? GetItemSet(string fileName, Vector2 pivot) => GetItemSet(fileName, DataStore.User.GetLocalize(), pivot);
    public Sprite? GetItemSet(string fileName, LocalizeType localizeType, Vector2 pivot) => GetSprite(ItemSetKey(fileName, localizeType), pivot);
    public void ReleaseDataItemSet(string fileName) => ReleaseDataItemSet(fileName, DataStore.User.GetLocalize());
    /// <summary>
    /// Goes straight to the loader's ReleaseData. The manager's own ReleaseData drops only the
    /// requests for a key.
    /// </summary>
    public void ReleaseDataItemSet(string fileName, LocalizeType localizeType) => resourceLoader.ReleaseData(ItemSetKey(fileName, localizeType));
    /// <summary>
    /// If Path gives "en", "set01" becomes "set01_en", which ItemSetKey then puts into the path
    /// pattern.
    /// </summary>
    public static string GetItemSetName(string fileName, LocalizeType localizeType) => $"{fileName}_{Path(localizeType)}";
    static string ItemSetKey(string fileName, LocalizeType localizeType) => string.Format(ResourceLoad.ItemSetPath, GetItemSetName(fileName, localizeType));

    public void RegisterListGachaTicketBanner(string fileName, Action? completed) => RegisterListGachaTicketBanner(fileName, DataStore.User.GetLocalize(), completed);
    public void RegisterListGachaTicketBanner(string fileName, LocalizeType localizeType, Action? completed) => RegisterList(GachaTicketBannerKey(fileName, localizeType), completed);
    public void LoadGachaTicketBanner(string fileName, Action? completed) => LoadGachaTicketBanner(fileName, DataStore.User.GetLocalize(), completed);
    public void LoadGachaTicketBanner(string fileName, LocalizeType localizeType, Action? completed) => LoadData(GachaTicketBannerKey(fileName, localizeType), completed);
    public Sprite? GetGachaTicketBanner(string fileName, Vector2 pivot) => GetGachaTicketBanner(fileName, DataStore.User.GetLocalize(), pivot);
    public Sprite? GetGachaTicketBanner(string fileName, LocalizeType localizeType, Vector2 pivot) => GetSprite(GachaTicketBannerKey(fileName, localizeType), pivot);
    /// <summary>
    /// After a change of language this names another key; pass the old language to release the
    /// banner loaded under it.
    /// </summary>
    public void ReleaseDataGachaTicketBanner(string fileName) => ReleaseDataGachaTicketBanner(fileName, DataStore.User.GetLocalize());
    public void ReleaseDataGachaTicketBanner(string fileName, LocalizeType localizeType) => resourceLoader.ReleaseData(GachaTicketBannerKey(fileName, localizeType));
    public static string GetGachaTicketBannerName(string fileName, LocalizeType localizeType) => $"{fileName}_{Path(localizeType)}";
    static string GachaTicketBannerKey(string fileName, LocalizeType localizeType) => string.Format(ResourceLoad.GachaTicketBannerPath, GetGachaTicketBannerName(fileName, localizeType));
}
