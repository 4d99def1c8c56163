namespace Tessaron.Define;

using Tessaron.Engine;

/// <summary>The sheets of texts.</summary>
public enum LocalizeSheet { Default, Define, Common, ErrorMessageList, ItemList, ItemDetailList, Battle, Tutorial, MainMenu }

/// <summary>The player's language.</summary>
public enum LocalizeType { None, Japanese, English, Korean, TraditionalChinese, SimplifiedChinese }

public static partial class Define
{
    /// <summary>The name of a sheet; empty for the one without a category.</summary>
    public static string Name(LocalizeSheet sheet) =>
        sheet > LocalizeSheet.Default && Enum.IsDefined(sheet) ? sheet.ToString() : "";

    /// <summary>The name by which texts are chosen.</summary>
    public static string Localize(LocalizeType type) => type switch
    {
        LocalizeType.English => LocalizeName.English,
        LocalizeType.Korean => LocalizeName.Korean,
        LocalizeType.TraditionalChinese => LocalizeName.TraditionalChinese,
        LocalizeType.SimplifiedChinese => LocalizeName.SimplifiedChinese,
        _ => LocalizeName.Japanese,
    };

    /// <summary>The part of web addresses and asset names that stands for a language.</summary>
    public static string Path(LocalizeType type) => type switch
    {
        LocalizeType.English => LocalizePath.English,
        LocalizeType.Korean => LocalizePath.Korean,
        LocalizeType.TraditionalChinese => LocalizePath.TraditionalChinese,
        LocalizeType.SimplifiedChinese => LocalizePath.SimplifiedChinese,
        _ => LocalizePath.Japanese,
    };

    /// <summary>The language of the player's device; English for those that we don't speak.</summary>
    public static LocalizeType SystemLocalize => GameLoop.Host.Language switch
    {
        "ja" => LocalizeType.Japanese,
        "ko" => LocalizeType.Korean,
        "zh-Hant" => LocalizeType.TraditionalChinese,
        "zh-Hans" => LocalizeType.SimplifiedChinese,
        _ => LocalizeType.English,
    };

    public static class LocalizeName
    {
        public const string Japanese = "Japanese";
        public const string English = "English";
        public const string Korean = "Korean";
        public const string TraditionalChinese = "Chinese (Taiwan)";
        public const string SimplifiedChinese = "Chinese";
    }

    public static class LocalizePath
    {
        public const string Japanese = "jp";
        public const string English = "en";
        public const string Korean = "kr";
        public const string TraditionalChinese = "tw";
        public const string SimplifiedChinese = "cn";
    }
}
