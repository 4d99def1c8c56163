namespace Tessaron.Server;

using System.Globalization;
using System.Net;
using System.Text;
using System.Text.RegularExpressions;
using Tessaron.Engine;

/// <summary>Serves tables, pages and banners, with their MD5 as "ETag", by which the game notices damage.</summary>
sealed partial class ContentHost : IServer
{
    readonly TableLibrary tables;
    readonly ServerTables offers = new();

    /// <summary>Pictures and pages are made from tables that all of them look into.</summary>
    readonly SemaphoreSlim turn = new(1);

    readonly BannerStore banners;
    readonly GachaPage gachaPage;
    readonly QuestPage questPage;
    readonly WeekPage weekPage;
    readonly OddsPage oddsPage;
    readonly DuelPage duelPage;

    public ContentHost(TableLibrary tables, TimeProvider clock)
    {
        (this.tables, banners) = (tables, new(offers));
        (gachaPage, questPage, weekPage, oddsPage, duelPage) = (new(offers), new(offers), new(offers, clock), new(offers), new(offers));
    }

    public async Task<HttpResponseMessage> Answer(HttpRequestMessage request, CancellationToken abort)
    {
        await turn.WaitAsync(abort);
        try
        {
            offers.BeginCall();
            // Meanwhile the game can send its next call.
            return await Task.Run(() => Find(request.RequestUri!.AbsolutePath), abort) is { } file
                ? new(HttpStatusCode.OK) { Content = new ByteArrayContent(file), Headers = { ETag = new($"\"{Digest.Md5(file)}\"") } }
                : new(HttpStatusCode.NotFound);
        }
        finally
        {
            turn.Release();
        }
    }

    byte[]? Find(string path) =>
        TablePath.Match(path) is { Success: true } table ? tables.Current.FirstOrDefault(one => one.FileName == table.Groups[1].Value)?.Archive
        : BannerPath.Match(path) is { Success: true } banner ? banners.Find(banner.Groups[1].Value)
        : WritePage(path) is { } written ? Encoding.UTF8.GetBytes(written)
        : PagePath.Match(path) is { Success: true } page ? ReadPage(page.Groups[1].Value)
        : null;

    /// <summary>Null for those that lie ready.</summary>
    string? WritePage(string path) =>
        GachaPath.Match(path) is { Success: true } gacha ? gachaPage.Write(gacha.Groups[2].Value, gacha.Groups[1].Value)
        : QuestPath.Match(path) is { Success: true } quest ? questPage.Write(int.Parse(quest.Groups[2].Value, CultureInfo.InvariantCulture), quest.Groups[1].Value)
        : WeekPath.Match(path) is { Success: true } week ? weekPage.Write(week.Groups[1].Value)
        : OddsPath.Match(path) is { Success: true } odds ? oddsPage.Write(odds.Groups[1].Value)
        : DuelPath.Match(path) is { Success: true } duels ? duelPage.Write(duels.Groups[1].Value)
        : null;

    /// <param name="name">Can't lead out of the folder: addresses don't keep their "..".</param>
    static byte[]? ReadPage(string name) => Content.PathOf("pages/" + name) is var file && File.Exists(file) ? File.ReadAllBytes(file) : null;

    [GeneratedRegex("^/prod/masterdata/(.+)[.]zip$")]
    private static partial Regex TablePath { get; }

    /// <summary>The offers themselves name another picture for each language if they need one.</summary>
    [GeneratedRegex("^/prod/banner/[a-z]+/(.+)[.]png$")]
    private static partial Regex BannerPath { get; }

    /// <summary>Language and gacha.</summary>
    [GeneratedRegex("^/prod/html/(jp|en|kr|tw|cn)/gacha/([0-9]+)[.]html$")]
    private static partial Regex GachaPath { get; }

    /// <summary>Language and quest.</summary>
    [GeneratedRegex("^/prod/html/(jp|en|kr|tw|cn)/quest/quest_([0-9]{1,6})[.]html$")]
    private static partial Regex QuestPath { get; }

    [GeneratedRegex("^/prod/html/(jp|en|kr|tw|cn)/info/week[.]html$")]
    private static partial Regex WeekPath { get; }

    /// <summary>In a language.</summary>
    [GeneratedRegex("^/prod/html/(jp|en|kr|tw|cn)/medalgacha/medalgacha_001[.]html$")]
    private static partial Regex OddsPath { get; }

    /// <summary>In a language.</summary>
    [GeneratedRegex("^/prod/html/(jp|en|kr|tw|cn)/help/about_pvp_02[.]html$")]
    private static partial Regex DuelPath { get; }

    [GeneratedRegex("^/prod/html/(.+)$")]
    private static partial Regex PagePath { get; }
}
