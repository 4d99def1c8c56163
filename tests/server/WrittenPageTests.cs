/*
 * Asks for finished pages over HTTP and looks for known facts in their text. Each request goes
 * from Read through the client into InsideServers, which works on a fresh temporary folder and a
 * test clock, and the page comes back as a string, or as null when the reply is no success.
 */
namespace Tessaron.Tests;

using Tessaron.Server;

/// <summary>Pages that the content host writes from the tables.</summary>
public sealed class WrittenPageTests : IDisposable
{
    readonly TemporaryFolder folder = new();
    readonly TestClock clock = new();
    readonly HttpMessageInvoker client;

    public WrittenPageTests() => client = new(new InsideServers(folder.Path, clock));

    public void Dispose()
    {
        // Disposing the client also disposes the InsideServers handler it was given, so this comes
        // before the folder goes.
        client.Dispose();
        folder.Dispose();
    }

    [Theory]
    [InlineData("en/quest/quest_1", "Chimneys", "On Tuesdays", "Fire Resin ×8")]
    [InlineData("jp/quest/quest_7", "タネの交換会", "毎週日曜日", "攻撃を受けるたび")]
    [InlineData("kr/quest/quest_8", "비상금", "30분 동안", "골드 ×500")]
    [InlineData("tw/quest/quest_10", "阿嬤的閣樓", "挑戰3次", "祝福")]
    [InlineData("en/quest/quest_12", "Bonfire", "for 60 minutes", "You can't revive here.")]
    [InlineData("cn/info/week", "扫烟囱（火之树脂）", "对所有人开放", "本周英雄：琵塔雅、神秘果")]
    [InlineData("en/info/week", "Heroes of the week: Pitaya, Miracle")]
    public void Pages_tell_what_the_tables_say(string name, params string[] facts)
    {
        string page = Read(name)!;
        Assert.All(facts, fact => Assert.Contains(fact, page));
        // One opening brace anywhere fails the page, so inline styles or scripts with braces would
        // fail too.
        Assert.DoesNotContain("{", page);
    }

    [Fact]
    public void A_quest_that_nobody_knows_has_no_page() => Assert.Null(Read("en/quest/quest_99"));

    string? Read(string name)
    {
        using var reply = client.SendAsync(new(HttpMethod.Get, $"http://{InsideServers.Hosts[2]}/prod/html/{name}.html"), default).Result;
        return reply.IsSuccessStatusCode ? new StreamReader(reply.Content.ReadAsStream()).ReadToEnd() : null;
    }
}
