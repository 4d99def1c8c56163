/*
 * Checks the download of tables and asset groups by letting the real dialog fetch from a test
 * server inside the process. Run takes a dialog through asking and, if there is something to
 * fetch, through opening and downloading. Start waits for that to succeed, while ReturnToTitle
 * waits for the error message and leaves by its button. What was fetched is read from the server's
 * calls, and what was kept from the data store. Calls pile up until ForgetCalls, so it has to come
 * before the start that is to be judged.
 */
namespace Tessaron.Tests;

using System.Net;
using System.Text;
using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Server;
using Tessaron.Util;

[Collection("game")]
public sealed class FileDownloadTests : IDisposable
{
    const string Archive = "Item.json.zip";

    readonly StartedGame game = new();
    readonly TestTables tables = new();
    readonly TestServer server;

    public FileDownloadTests()
    {
        // The server works in the game's folder, so the game must exist first; field initializers
        // run before this body.
        server = new(new InsideServers(game.Files.Path));
        tables.Write("Item", "Id\n1\n");
        tables.Write("StageNormal0012", "EndFloor\n1\n");
        tables.Write("Weapon", "Id\n1\n");
    }

    /// <summary>
    /// Evaluated anew at each use, so it follows ForgetCalls. The name ends at the first dot:
    /// "Item.json.zip" gives "Item".
    /// </summary>
    IEnumerable<string> Archives => server.Calls.Where(call => call.EndsWith(".zip")).Select(call => call.Split('.')[0]);

    public void Dispose()
    {
        tables.Dispose();
        game.Dispose();
    }

    [Fact]
    public void Only_what_is_new_is_downloaded_and_only_then_the_player_sees_anything()
    {
        Assert.True(Start());
        Assert.Equal(["Item", "StageNormal0012", "Weapon"], Archives);
        Assert.Equal([1], DataStore.Item.LoadMaster().Select(item => item.Id));

        server.ForgetCalls();
        game.Files.Restart();
        Assert.False(Start());
        Assert.Empty(Archives);

        tables.Write("Item", "Id\n1\n2\n");
        Assert.True(Start());
        Assert.Equal(["Item"], Archives);
        Assert.Equal([1, 2], DataStore.Item.LoadMaster().Select(item => item.Id));
    }

    /// <summary>Neither the table nor its version may change, so that the next start asks again.</summary>
    [Theory]
    [InlineData("")]
    [InlineData("{}")]
    [InlineData("[{\"a\":1},")]
    [InlineData(null)]
    public void A_good_table_stays_until_a_good_one_comes(string? text)
    {
        // Brings in good tables first, so that there is something to lose.
        Start();
        tables.Write("Item", "Id\n2\n");
        // Weapon changes too and is answered properly. The last start fetches Item alone, which
        // shows that Weapon was kept although its neighbour failed.
        tables.Write("Weapon", "Id\n2\n");
        // Apart from the null case, which answers 404, the archive and its digest are right, so
        // the refusal has to come from the text inside.
        server.Answer(Archive, () => text == null ? new(HttpStatusCode.NotFound) : Send(Packing.Zip([new("Item.json", Encoding.UTF8.GetBytes(text))])));
        Run(OpenDialog(), () => Assert.Fail("It isn't complete."));
        ReturnToTitle();
        Assert.Equal([1], DataStore.Item.LoadMaster().Select(item => item.Id));

        server.AnswerAsUsual(Archive);
        server.ForgetCalls();
        Assert.True(Start());
        Assert.Equal(["Item"], Archives);
        Assert.Equal([2], DataStore.Item.LoadMaster().Select(item => item.Id));
    }

    [Theory]
    [InlineData(false, "No answer came. It's a long vine.")]
    [InlineData(true, "You're not connected to the internet.")]
    public void What_came_beside_a_breakdown_is_kept(bool losesNetwork, string expected)
    {
        // The other two tables are answered as usual. As the next start asks for this one alone,
        // they must have been stored despite the breakdown.
        server.Answer("StageNormal0012.json.zip", losesNetwork ? LoseNetwork : null);
        Run(OpenDialog(), () => Assert.Fail("It isn't complete."));
        Assert.Equal(expected, ReturnToTitle());

        server.HasNetwork = true;
        server.AnswerAsUsual("StageNormal0012.json.zip");
        server.ForgetCalls();
        Start();
        Assert.Equal(["StageNormal0012"], Archives);

        HttpResponseMessage LoseNetwork()
        {
            // The network goes only when this archive is asked for, so that the requests before it
            // still succeed and the loss falls into the download.
            server.HasNetwork = false;
            throw new HttpRequestException("cut");
        }
    }

    [Fact]
    public void A_damaged_file_is_noticed()
    {
        var reply = Send(Packing.Zip([new("Item.json", "[]"u8.ToArray())]));
        // Replaces the digest that Send put there. The archive is well formed, so the mismatch
        // alone has to stop it.
        reply.Headers.ETag = new("\"0123\"");
        server.Answer(Archive, () => reply);
        Run(OpenDialog(), () => Assert.Fail("It isn't complete."));
        ReturnToTitle();
        Assert.Equal("", DataStore.Download.GetMaster("Item.json"));
    }

    [Fact]
    public void Tables_and_groups_are_counted_together()
    {
        Services.AssetGroups = new TwoGroups();
        var dialog = OpenDialog();
        var texts = new List<string>();
        Run(dialog, () => texts.Add("end"));
        // Looks at the labels once per frame and notes a text only when it differs from the last
        // one, so the list holds the steps and not the frames.
        game.RunUntil(() =>
        {
            string text = string.Join(' ', dialog.Object.Find("Curtain/Stage/Percent")!.Get<Label>()!.Text, dialog.Object.Find("Curtain/Stage/Rate")!.Get<Label>()!.Text);
            if (texts.LastOrDefault() != text)
                texts.Add(text);
            return texts.Contains("end");
        });
        // Three tables and two groups make five. The percentage counts what is finished, the other
        // number what is under way: at the fourth of five, three are done, which is 60%. Labels
        // may be noted once more after "end", so only five entries are compared.
        Assert.Equal(["0% (0/0)", "0% (1/5)", "60% (4/5)", "80% (5/5)", "end"], texts.Take(5));
    }

    /// <summary>
    /// A unit is 1024 of the one below: 1.5 * 1024 * 1024 is 1572864 bytes and reads "1.5MB". The
    /// sizes are doubles because 12 GB doesn't fit into an int; the cast to long below makes them
    /// whole numbers for the JSON.
    /// </summary>
    [Theory]
    [InlineData(1023, "1023Byte")]
    [InlineData(10 * 1024, "10KB")]
    [InlineData(1.5 * 1024 * 1024, "1.5MB")]
    [InlineData(12.0 * 1024 * 1024 * 1024, "12GB")]
    public void Sizes_are_told_in_few_digits(double size, string expected)
    {
        server.AnswerPacked("assetsize", $$"""{"Item.json":{{(long)size}}}""");
        var dialog = OpenDialog();
        dialog.UpdateDowonloadData(null);
        game.Run(10);
        Assert.Equal(expected, dialog.GetDownloadSize());
    }

    [Fact]
    public void Each_opening_shows_the_next_tip()
    {
        // There are five tips, so the sixth opening is back at 0. The index is kept in the user's
        // flags, not in the dialog, which is new each time.
        foreach (int expected in new[] { 0, 1, 2, 3, 4, 0 })
        {
            OpenDialog().Init();
            Assert.Equal(expected, DataStore.UserFlag.GetFileDownloadTipsPageIndex());
        }
        var dialog = OpenDialog();
        dialog.Init();
        dialog.ChangePage(-1);
        Assert.Equal(4, DataStore.UserFlag.GetFileDownloadTipsPageIndex());
    }

    /// <summary>Whether the player saw a download.</summary>
    bool Start()
    {
        var dialog = OpenDialog();
        bool isDone = false;
        Run(dialog, () => isDone = true);
        game.RunUntil(() => isDone);
        // With nothing to fetch, Run destroys the dialog before it calls back. After a download
        // the dialog is still closing at this moment, so being alive tells the two apart.
        bool wasSeen = dialog.IsAlive();
        // Waits until the closing is over, so that the next start doesn't meet the old dialog.
        game.RunUntil(() => !dialog.IsAlive());
        return wasSeen;
    }

    /// <summary>As the way into the game does, but nobody is asked.</summary>
    static void Run(FileDownloadDialog dialog, Action completed)
    {
        dialog.Init();
        dialog.UpdateDowonloadData(() =>
        {
            if (!dialog.IsDownload)
            {
                dialog.Object.Destroy();
                completed();
                return;
            }
            // The download hangs on the opening, so the action must be set before OpenDialog is
            // called.
            dialog.SetOpenAction(() => dialog.StartDownload(() =>
            {
                completed();
                dialog.CloseDialog();
            }));
            dialog.OpenDialog();
        });
    }

    /// <summary>
    /// The canvas of the test may be gone after a change of scenes, as ReturnToTitle causes; then
    /// the dialog goes into the overlay.
    /// </summary>
    FileDownloadDialog OpenDialog() =>
        Template.Find("app/FileDownload").Create(game.Canvas.Root.Alive() ?? Director.I.Overlay.Content).Get<FileDownloadDialog>()!;

    /// <summary>Gives what the player was told.</summary>
    string ReturnToTitle()
    {
        var errors = Director.I.Object.Find("Overlay/ErrorDialogs")!;
        game.RunUntil(() => errors.Children.Count > 0);
        game.Run(30);
        // The text is read before the button is pressed, because the press leads away to another
        // scene. The callback is called directly, without a tap.
        string text = errors.Children[0].Find("Window/Content")!.Get<Label>()!.Text;
        errors.Children[0].Get<StandardCommonDialog>()!.GetButton(0)!.ClickCallback!();
        game.RunUntil(() => Director.I.Scene.CheckScene(SceneName.Splash));
        return text;
    }

    /// <summary>
    /// The ETag carries the MD5 digest of the very bytes sent, in the quotes that the header
    /// demands.
    /// </summary>
    static HttpResponseMessage Send(byte[] file) => new() { Content = new ByteArrayContent(file), Headers = { ETag = new($"\"{Digest.Md5(file)}\"") } };

    /// <summary>
    /// Just two groups have a size, so two join the count. Each answer takes a frame, which gives
    /// the test time to see the steps in between.
    /// </summary>
    sealed class TwoGroups : IAssetGroups
    {
        public async Task<long?> GetSize(string group)
        {
            await MainThread.NextFrame();
            return group is "BGM" or "SE" ? 1000 : 0;
        }

        public async Task<bool> Fetch(string group, Action<float> progress)
        {
            await MainThread.NextFrame();
            return true;
        }

        public Task<bool> Update() => Task.FromResult(false);
        public void DropLoaded() { }
        public Task<bool> ClearCache() => Task.FromResult(true);
    }
}
