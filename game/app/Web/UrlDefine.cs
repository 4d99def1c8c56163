namespace Tessaron.Define;

using Tessaron.Data;

/// <summary>The addresses of our pages, in the player's language.</summary>
public static class UrlDefine
{
    const string ServerName = "prod";

    static GameSettings Settings => GameSettings.Current;
    static string Language => Define.Path(DataStore.User.GetLocalize());

    // Shown in the player's browser.
    public static string Store => Settings.StorePage;
    public static string TermsOfService => $"{Settings.LegalHost}/html/prod/{Language}/terms/license_{Language}.html";
    public static string PrivacyPolicy => $"{Settings.LegalHost}/html/prod/{Language}/terms/privacypolicy_{Language}.html";
    public static string Support => SupportIn(Language);

    /// <summary>In the language of the system: that of the player stands in a file that may be the broken one.</summary>
    public static string SupportOnDataBreak => SupportIn(Define.Path(Define.SystemLocalize));

    public static string OfficialSite => Settings.OfficialSite;
    public static string Twitter => Settings.Twitter;
    public static string Tokutei => Settings.Tokutei;
    public static string ShareCommon => Settings.ShareCommon;
    public static string ShareFriend => Settings.ShareFriend;

    // Shown in the game.
    public static string TermsOfServicePage => Help("info");
    public static string HelpPage => Help("index");
    public static string WeaponMoveHelpPage => Help("about_weapon_02");
    public static string BattlePauseHelpPage => Help("about_pause");
    public static string PvpHelpPage => Help("about_pvp_02");
    public static string CooperationHelp => Help("about_collabomission");
    public static string MedalGacha => $"{Settings.ContentHost}/prod/html/{Language}/medalgacha/medalgacha_001.html";

    // Folders, to which the tables add a page.
    public static string EventQuestPath => Folder("quest");
    public static string InformationPath => Folder("info");
    public static string GachaPath => Folder("gacha");

    /// <summary>A page that a table names; null if it would lie outside its folder.</summary>
    public static string? FindPage(string folder, string page) =>
        Uri.TryCreate(new(folder), page, out var address) && address.AbsoluteUri.StartsWith(folder, StringComparison.Ordinal) ? address.AbsoluteUri : null;

    static string Help(string page) => $"{Settings.ContentHost}/prod/html/{Language}/help/{page}.html";

    static string Folder(string name) => $"{Settings.ContentHost}/{ServerName}/html/{Language}/{name}/";

    static string SupportIn(string language) => $"{Settings.SupportSite}/tessaron-{language}/";
}
