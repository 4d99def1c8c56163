/*
 * Checks the dialog that holds the game while changes can't be written. The disk is "filled" by
 * deleting the folder for new changes and gets room again when the folder is created. The tests
 * then tap Try or Leave and watch the clock, the server's calls and the waiting changes.
 */
namespace Tessaron.Tests;

using Tessaron.Data;
using Tessaron.Engine;
using Tessaron.Network;
using Tessaron.Server;

[Collection("game")]
public sealed class FullDiskDialogTests : IDisposable
{
    readonly StartedGame game = new();

    string Work => Path.Combine(game.Files.Path, ".changes", "new");

    public void Dispose() => game.Dispose();

    /// <summary>Also over a change of scenes: nobody plays on, and no server hears of what may still get lost.</summary>
    [Fact]
    public void Time_stands_still_until_the_disk_takes_everything()
    {
        var server = new TestServer(new InsideServers(game.Files.Path));
        Directory.Delete(Work, true);
        DataStore.User.SetFirstDataClear(true);
        DataStore.User.SetUserName("Maple");
        bool hasAnswered = false;
        // Asked while the name still waits to be written, so the request must be held back; the
        // server's list of calls stays empty until there is room.
        AppRestClient.GetAppData(_ => hasAnswered = true, null);
        game.Run(10);
        _ = Scene.Load("MainMenu");
        game.Run(30);
        double now = Time.Now;
        // The folder is still missing, so this try has to fail and the clock mustn't move in the
        // 60 frames after it.
        game.Tap("FullDisk/Panel/Dialog/Window/Try");
        game.Run(60);
        Assert.Equal((now, false), (Time.Now, hasAnswered));
        Assert.Empty(server.Calls);
        Assert.Equal("Maple", DataStore.User.GetUserName());

        Directory.CreateDirectory(Work);
        game.Tap("FullDisk/Panel/Dialog/Window/Try");
        game.RunUntil(() => hasAnswered);
        game.Run(30);
        Assert.True(Time.Now > now);
        Assert.Null(ScriptTarget.Find("FullDisk/Panel/Dialog/Window/Try"));
        // Reads everything from the disk again. Before this, the name could have come from memory
        // alone.
        game.Files.Restart();
        Assert.Equal("Maple", DataStore.User.GetUserName());
    }

    /// <summary>He strikes here and there, as in a fight. What couldn't be written yet would be lost.</summary>
    [Fact]
    public void Nobody_leaves_by_a_stroke_that_was_meant_for_something_else()
    {
        const string Leave = "FullDisk/Panel/Dialog/Window/Leave";
        FillUp();
        game.RunUntil(() => ScriptTarget.Find(Leave) != null);
        // The place is remembered because the strokes must also fall there while no dialog is
        // open.
        var place = ScriptTarget.Find(Leave)!.Value;
        Directory.CreateDirectory(Work);
        Assert.True(Storage.Files.WriteWaiting());
        // The strokes go round three places, 0, 60 and 120 to the right, so every third hits Leave
        // exactly. The first three fall before the disk fills up; the fourth comes right after it.
        for (int stroke = 0; stroke < 12; stroke++)
        {
            if (stroke == 3)
                FillUp();
            game.Canvas.Tap(place.X + stroke % 3 * 60, place.Y);
            game.Run(15);
        }
        // The change must still be waiting, or the strokes would have had nothing to lose.
        Assert.Equal((true, false), (Storage.Files.IsWaiting, GameLoop.IsEnding));
        // Once the strokes have stopped, a tap that is meant must work.
        game.RunUntil(() => game.Tap(Leave), 30);
        game.RunUntil(() => GameLoop.IsEnding);

        void FillUp()
        {
            Directory.Delete(Work, true);
            DataStore.User.SetUserName("Maple");
        }
    }

    /// <summary>It writes beside the player's files, which may still have room.</summary>
    [Fact]
    public void A_server_without_room_for_its_own_file_waits_for_some_too()
    {
        var server = new TestServer(new InsideServers(game.Files.Path));
        // The player's own folder is untouched here; only the server's answer reports a full disk.
        server.Answer("appdata", () => throw new DiskFullException(new IOException("There is no room.")));
        string end = "";
        AppRestClient.GetAppData(_ => end = "answered", _ => end = "failed");
        game.RunUntil(() => ScriptTarget.Find("FullDisk/Panel/Dialog/Window/Try") != null);
        game.Run(30);
        game.Tap("FullDisk/Panel/Dialog/Window/Try");
        game.Run(30);
        Assert.NotNull(ScriptTarget.Find("FullDisk/Panel/Dialog/Window/Try"));
        // Neither callback may come while the dialog waits: the request is still open, not failed.
        Assert.Equal("", end);

        server.AnswerAsUsual("appdata");
        game.Tap("FullDisk/Panel/Dialog/Window/Try");
        game.RunUntil(() => end != "");
        Assert.Equal("answered", end);
    }
}
