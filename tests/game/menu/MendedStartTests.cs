/*
 * Damages saved files on disk and checks what the player meets at the next start: a table loaded
 * again, a notice about what was lost, or a dialog that comes before a new game. The constructor
 * first plays into the menu, so that there is a save to damage. From then on the order is Damage,
 * Restart and a fresh load of the menu; ComeBack joins these steps and gathers in the set read
 * what the dialogs said on the way.
 */
namespace Tessaron.Tests;

using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Util;

/// <summary>A player comes back after the disk has damaged a file.</summary>
[Collection("game")]
public sealed class MendedStartTests : IDisposable
{
    const string Table = "Weapon.json";

    readonly StartedGame game = new();
    readonly HashSet<string> read = [];

    public MendedStartTests()
    {
        game.EnterMenu();
        Restart();
        game.Run(5);
    }

    public void Dispose() => game.Dispose();

    [Fact]
    public void A_damaged_table_is_loaded_again()
    {
        int version = DataStore.Download.GetMasterInfo()[Table];
        ComeBack(Table, Define.SaveFileName.MasterDataFolderName);
        Assert.Equal(version, DataStore.Download.GetMasterInfo()[Table]);
        Assert.NotEqual("", DataStore.Download.GetMaster(Table));
    }

    [Theory]
    [InlineData(Define.SaveFileName.SuspendBattle, "The climb you left behind")]
    [InlineData(Define.SaveFileName.CharacterFile, "Some files were damaged.")]
    public void What_couldnt_be_saved_is_told_until_it_was_read(string fileName, string sentence)
    {
        int heroes = DataStore.Character.GetCharacterList().Count;
        DataStore.SaveData(fileName, "key", "value");
        Damage(fileName, "");
        Restart();
        // This start ends at the open dialog, with no button pressed. The notice therefore counts
        // as unread and the next ComeBack has to bring it again; after that one it must be gone.
        _ = Scene.Load("MainMenu");
        game.RunUntil(() => Scene.Find<StandardCommonDialog>() != null);
        ComeBack(null);
        Assert.Contains(read, text => text.StartsWith(sentence));
        Assert.Equal(heroes, DataStore.Character.GetCharacterList().Count);
        read.Clear();
        ComeBack(null);
        Assert.DoesNotContain(read, text => text.StartsWith(sentence));
    }

    [Fact]
    public void Without_a_copy_the_support_can_help_or_a_new_game()
    {
        DataStore.DeleteFile("Copy.json");
        Damage(Define.SaveFileName.CharacterFile, "");
        Restart();
        _ = Scene.Load("MainMenu");
        game.RunUntil(() => Scene.Find<StandardCommonDialog>() != null);
        game.Run(60);
        Assert.Equal("Your save can't be read", Scene.Find<StandardCommonDialog>()!.Object.Find("Window/Title/Text")!.Get<Label>()!.Text);
        // Asking changes nothing yet: the damaged bytes are still in place while the dialog is
        // open.
        Assert.Equal([1, 2, 3], DataStore.LoadByteData(Define.SaveFileName.CharacterFile));

        Scene.Find<StandardCommonDialog>()!.GetButton(1)!.ClickCallback!();
        game.Run(60);
        // A second dialog follows the first; Last picks the newer one should both be there.
        Scene.FindAll<StandardCommonDialog>().Last().GetButton(1)!.ClickCallback!();
        game.RunUntil(() => Director.I.Scene.CheckScene(SceneName.MainMenu));
        game.Run(60);
        Assert.Equal(("", false), (DataStore.User.GetId(), DataStore.DataBreak.ExistsFile()));
        string kept = Path.Combine(game.Files.Path, "save.aside", DataStore.GetMd5FileName(Define.SaveFileName.CharacterFile));
        Assert.Equal([1, 2, 3], File.ReadAllBytes(kept));
    }

    /// <summary>He clicks here and there while the game starts, and would find a new one without having read where the old one is.</summary>
    [Fact]
    public void Nobody_begins_anew_by_clicks_that_were_meant_for_the_title()
    {
        DataStore.DeleteFile("Copy.json");
        Damage(Define.SaveFileName.CharacterFile, "");
        Restart();
        _ = Scene.Load("MainMenu");
        game.RunUntil(() => ScriptTarget.Find("Buttons/Button") != null);
        var place = ScriptTarget.Find("Buttons/Button")!.Value;
        // The first load serves to learn where the button stands. The dialog is then removed and
        // the scene loaded anew, so that the clicks begin before the question is there.
        Director.I.Dialog.RemoveAllDialog();
        _ = Scene.Load("MainMenu");
        for (int click = 0; click < 16; click++)
        {
            // The clicks fall 0, 40, 80 and 120 to the right of the button's place and start over,
            // four rounds in 240 frames.
            game.Canvas.Tap(place.X + click % 4 * 40, place.Y);
            game.Run(15);
        }
        Assert.False(Directory.Exists(Path.Combine(game.Files.Path, "save.aside")));
        Assert.Single(Scene.FindAll<StandardCommonDialog>());
    }

    /// <summary>
    /// A null fileName damages nothing further and just starts again.
    /// </summary>
    void ComeBack(string? fileName, string folder = "")
    {
        if (fileName != null)
            Damage(fileName, folder);
        Restart();
        game.EnterMenu(isNewcomer: false, () =>
        {
            if (Scene.Find<StandardCommonDialog>() is { } dialog)
                read.Add(dialog.Object.Find("Window/Content")!.Get<Label>()!.Text);
        });
        Assert.False(DataStore.DataBreak.ExistsFile());
    }

    void Damage(string fileName, string folder) =>
        File.WriteAllBytes(Path.Combine(game.Files.Path, DataStore.GetMd5FileName(fileName, folder)), [1, 2, 3]);

    /// <summary>
    /// Storage is closed before its .changes folder is deleted, and mending runs last, on the
    /// restarted files. Directory.Delete throws if the folder is missing.
    /// </summary>
    void Restart()
    {
        Director.I.UserCommon.ResetStatus();
        Storage.Files.Dispose();
        Directory.Delete(Path.Combine(game.Files.Path, ".changes"), true);
        game.Files.Restart();
        DataStore.Mending.Run();
    }
}
