/*
 * Tries the developers' tools for saved games: sharing them in slots, playing on from a player's
 * backup, and editing a player's progress. Calls go through a DeveloperServer wrapped around the
 * InsideServers, with a temporary folder for the shared slots. BeginAs makes an account and
 * uploads its game, so that a backup exists which List and the panels can find. Enter opens the
 * debug scene and returns the tool, and Confirm taps through its dialogs. Many tests end by
 * checking whose account is on the machine, because the tools replace the local game for a time.
 */
namespace Tessaron.Tests;

using Tessaron.Data;
using Tessaron.Data.Network;
using Tessaron.DebugUtil.DebugTop;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Gallery;
using Tessaron.Network;
using Tessaron.Server;
using Tessaron.Util;

/// <summary>Developers share saved games, and look into those of players without losing their own.</summary>
[Collection("game")]
public sealed class SavedGameToolsTests : IDisposable
{
    readonly StartedGame game = new();
    readonly TemporaryFolder shared = new();

    /// <summary>
    /// The game is started by its field initialiser, so its files exist when the servers are built
    /// on them. The debug address is static and outlives the test, which is why Dispose sets it
    /// back.
    /// </summary>
    public SavedGameToolsTests()
    {
        ServerConfig.InvokeDebugUrl = DeveloperServer.Address;
        Web.Use(new DeveloperServer(new InsideServers(game.Files.Path), new(shared.Path)));
        FreshTables.Take();
    }

    public void Dispose()
    {
        ServerConfig.InvokeDebugUrl = "";
        game.Dispose();
        shared.Dispose();
    }

    [Fact]
    public void A_saved_game_goes_from_one_machine_to_another()
    {
        string id = BeginAs("Quince", gold: 77);
        var slots = Enter<ChangeSaveDataManager>();
        slots.SetActive(true);
        game.Run(5);
        var row = slots.Object.GetBelow<SaveDataListItem>()!;
        Assert.True(row.IsInitData);
        // The name holds a backslash, quotes and a line break. The first two must survive the way
        // to the server and back, while the line break is dropped.
        slots.UploadSaveData(1, "A \\ \"good\"\nstart");
        Confirm(times: 2);
        game.RunUntil(() => !row.IsInitData);
        Assert.Equal("A \\ \"good\"start", row.SaveName);

        // Plays the second machine: from here on DataStore sees no user, so the id and the 77 gold
        // checked below can only come from the slot.
        using var other = new PlayerFiles();
        Assert.Equal("", DataStore.User.GetId());
        slots.DownloadSaveData(1, Shared(1).MD5);
        Confirm(times: 2);
        Assert.Equal((id, 77L), (DataStore.User.GetId(), DataStore.User.GetTotalGold()));

        // One more gold makes 78, which tells the local game from the uploaded one with 77. A
        // download with a wrong digest must leave the 78 alone.
        DataStore.User.AddGold(1, PaymentType.Free);
        slots.DownloadSaveData(1, "another digest");
        Confirm();
        game.Run(20);
        Assert.Equal(78L, DataStore.User.GetTotalGold());
        Log.ResetErrors();
        slots.DeleteSaveData(1);
        Confirm(times: 2);
        game.RunUntil(() => row.IsInitData);
        Assert.False(Shared(1).HasData);
        game.Files.Restart();
    }

    [Fact]
    public void Without_a_server_every_call_is_told_to_have_failed()
    {
        ServerConfig.InvokeDebugUrl = "";
        // Null means not yet answered, so the wait ends only when the callback has reported a
        // failure.
        bool? isDone = null;
        DebugRestClient.UploadData(1, "A", done => isDone = done);
        Confirm();
        game.RunUntil(() => isDone == false);
        DebugRestClient.UpdatePvpDummyUserDataList(1, 20, list => isDone = list != null);
        Assert.False(isDone);
    }

    /// <summary>Backups hold passwords.</summary>
    [Fact]
    public async Task The_servers_that_others_can_reach_know_nothing_of_it()
    {
        // This asks the InsideServers directly, without the DeveloperServer around them, so the
        // 404 shows that they don't answer the backup path themselves.
        using var servers = new HttpMessageInvoker(new InsideServers(shared.Path));
        using var call = new HttpRequestMessage(HttpMethod.Post, DeveloperServer.Address + "/bk/list") { Content = new StringContent("""{"id":"123456789","env":"prod"}""") };
        using var reply = await servers.SendAsync(call, default);
        Assert.Equal(System.Net.HttpStatusCode.NotFound, reply.StatusCode);
    }

    [Fact]
    public void A_player_s_backup_is_played_on_under_the_own_account()
    {
        // The order matters: BeginAs wipes the local files each time, so the player is left only
        // on the server and the own account is the one on this machine.
        string player = BeginAs("Sorrel", gold: 500), own = BeginAs("Quince", gold: 1);
        string password = DataStore.User.GetPassWord();
        var panel = Enter<ChangeBackUpDataManager>();
        panel.SetActive(true);
        Write(panel.Object, "Player", player);
        // Set after the upload and on the own account only, so that finding it later proves that
        // the backup didn't replace it.
        DataStore.Cooperation.SetCooperationPassword("own");
        DebugRestClient.SearchBackUpData(player, isDevelop: false, panel.UpdateList!);
        game.RunUntil(() => panel.Object.GetBelow<BackUpDataItem>() is { KeyName: not "" });
        using var saves = new SavePoints(game.Files);
        panel.OverWriteBackUpData(panel.Object.GetBelow<BackUpDataItem>()!.KeyName);
        Confirm();
        Assert.Equal((own, password, 500L), (DataStore.User.GetId(), DataStore.User.GetPassWord(), DataStore.User.GetTotalGold()));
        Assert.Equal("own", DataStore.Cooperation.GetCooperationPassword());
        // The own id goes with 1 gold and then with 500. A state in which the player's id had been
        // saved here, even briefly, would show up as a further entry.
        Assert.Equal([(own, own, 1L), (own, own, 500L)], saves.Look(() => (DataStore.User.GetId(), DataStore.UserIdBackUp.GetId(), DataStore.User.GetTotalGold())));
    }

    [Fact]
    public void Older_backups_are_on_further_pages()
    {
        var panel = Enter<ChangeBackUpDataManager>();
        panel.SetActive(true);
        // The keys run from 240101000000.bin to 240105000000.bin, oldest first. The panel shows
        // the newest first, so the oldest is found on the second page.
        panel.UpdateList([.. Enumerable.Range(1, 5).Select(day => new DebugBackUpData { Key = $"24010{day}000000.bin" })]);
        game.Run(2);
        CanvasRect[] pages = [.. panel.Object.Find("View/Content")!.Children.Select(page => page.Get<CanvasRect>()!)];
        var seen = pages[0].OnScreen;
        panel.Object.Find("Right")!.Get<Button>()!.Clicked!();
        game.Run(2);
        // Turning the page must bring the second one to exactly the place where the first one was.
        Assert.Equal(seen, pages[1].OnScreen);
        Assert.Equal("240101000000.bin", pages[1].Object.GetBelow<BackUpDataItem>()!.KeyName);
    }

    [Fact]
    public void A_player_s_progress_is_changed_and_the_own_game_is_back_whatever_happens()
    {
        string player = BeginAs("Sorrel", gold: 500), own = BeginAs("Quince", gold: 1);
        // The suspended battle belongs to the own game. Its world 2 is looked for again below, to
        // show that more than id and gold comes back.
        DataStore.Battle.SaveSuspendBattle(1, new() { WorldId = 2 });
        var editor = Enter<EditSaveDataManager>();
        using var saves = new SavePoints(game.Files);
        editor.OpenEdit();
        Write(editor.Object, "Player", player);
        var backups = List(player);
        editor.OverWriteBackUpData(backups[0].Key);
        Confirm();
        Assert.Equal(player, DataStore.User.GetId());

        var quests = editor.Object.GetBelow<EditSaveQuest>()!;
        quests.Open();
        quests.UpdateQuestData(2, 2);
        quests.UpdateUserSaveData();
        // Pairs are stage id and difficulty. The first update adds (2, 2) to the cleared stages,
        // and the same update once more takes it out again without touching (1, 1) and (2, 1).
        Assert.Equal([(1, 1), (2, 1), (2, 2)], Cleared());
        quests.UpdateQuestData(2, 2);
        quests.UpdateUserSaveData();
        Assert.Equal([(1, 1), (2, 1)], Cleared());
        quests.Close();
        editor.UploadEditData();
        Confirm(times: 2);

        var sent = List(player);
        // The list is newest first: the edited game is at 0, and the backup from before the edit
        // is still there at 1 with its digest unchanged.
        Assert.Equal((2, backups[0].MD5), (sent.Count, sent[1].MD5));
        editor.CloseEdit();
        Confirm();
        game.RunUntil(() => DataStore.User.GetId() == own);
        Assert.Equal(1, DataStore.User.GetTotalGold());
        // PutBack is run on the states saved during the edit, as if the game had been killed
        // there. The single expected entry means that the own game returns in the same form from
        // wherever it stopped.
        Assert.Equal([(own, 1L, 2)], saves.Look(() =>
        {
            DataStore.OwnSave.PutBack();
            return (DataStore.User.GetId(), DataStore.User.GetTotalGold(), DataStore.Battle.GetSuspendBattleDataCheckIgnore()?.WorldId ?? 0);
        }));
        // By now the own game is back, so the uploaded one is loaded over it to read which stages
        // it has cleared.
        Assert.True(DataStore.TryOverWrite(sent[0].SaveData, sent[0].MD5));
        Assert.Equal([(1, 1), (2, 1)], Cleared());
    }

    /// <param name="hasOwn">Otherwise nobody has played here yet.</param>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Whoever_goes_elsewhere_from_a_player_s_game_is_himself_again(bool hasOwn)
    {
        string player = BeginAs("Sorrel", gold: 500), own = hasOwn ? BeginAs("Quince", gold: 1) : "";
        // BeginAs has left the player's game on this machine. Without this deletion it would count
        // as the own one and be put back.
        if (!hasOwn)
            DataStore.DeleteUserAllFiles();
        var editor = Enter<EditSaveDataManager>();
        editor.OpenEdit();
        Write(editor.Object, "Player", player);
        editor.OverWriteBackUpData(List(player)[0].Key);
        Confirm();
        Assert.Equal(player, DataStore.User.GetId());
        // Leaves by a change of scene, without CloseEdit. The own id has to return all the same,
        // and no login token for the main server may remain from the player's session.
        Director.I.Scene.ChangeScene(SceneName.Splash, saveFlag: true);
        Assert.Equal((own, false), (DataStore.User.GetId(), RestClient.ExistJWT(ServerConfig.InvokeUrlKind.Main)));
    }

    /// <summary>
    /// The key is read in pairs of digits from the left: year, month, day, hour, minute, second.
    /// With 11 digits the seconds keep the one digit that is left, and a key as short as "0" gives
    /// no text.
    /// </summary>
    [Theory]
    [InlineData("240131235959", "24年01月31日 23:59:59")]
    [InlineData("0", "")]
    [InlineData("24013123595", "24年01月31日 23:59:5")]
    public void A_key_tells_the_date(string key, string date) => Assert.Equal(date, ChangeBackUpDataManager.ConvertBackUpDateText(key));

    /// <summary>
    /// Sorted by id and then difficulty, so that the checks don't depend on the order in which
    /// stages are stored.
    /// </summary>
    static List<(int, int)> Cleared() =>
        [.. DataStore.Stage.GetAllStage(StageKind.NormalStage, 0).Where(stage => stage.ClearCount > 0).Select(stage => (stage.Id, stage.Difficulty)).Order()];

    /// <summary>
    /// Looks the field up by the name of its object, at any depth. A name that isn't there ends in
    /// a NullReferenceException.
    /// </summary>
    static void Write(SceneObject panel, string field, string text)
    {
        var fields = new List<TextField>();
        panel.CollectBelow(fields);
        fields.Find(found => found.Object.Name == field)!.Text = text;
    }

    T Enter<T>() where T : Component
    {
        _ = Scene.Load("DebugTop");
        game.RunUntil(() => Scene.IsLoaded("DebugTop"));
        game.Run(2);
        return Scene.Find<T>()!;
    }

    /// <summary>Presses the last button of what is open.</summary>
    void Confirm(int times = 1)
    {
        // Each round waits until a button can be tapped and then lets the game run on, so that a
        // following dialog can open before the next round looks for it.
        for (; times > 0; times--)
        {
            game.WaitAndTap("Buttons/Button");
            game.Run(20);
        }
    }

    /// <summary>
    /// Builds the slots anew on each call, from the folder that the server was given.
    /// </summary>
    SaveSlot Shared(int slot) => new SaveSlots(shared.Path).Find(slot)!;

    List<DebugBackUpData> List(string player)
    {
        // Stays null until the search has answered, and a callback with null keeps the wait going.
        List<DebugBackUpData>? found = null;
        DebugRestClient.SearchBackUpData(player, isDevelop: false, list => found = list);
        game.RunUntil(() => found != null);
        return found!;
    }

    /// <summary>Forgets whoever played here, and begins with a new account.</summary>
    string BeginAs(string name, long gold)
    {
        DataStore.DeleteUserAllFiles();
        bool isDone = false;
        // The account is stored first, then the login is made and only after it the upload, whose
        // callback ends the wait. When BeginAs returns, the server therefore holds this name and
        // gold.
        UserRestClient.CreateUser(name, account =>
        {
            DataStore.User.SetId(account.Id);
            DataStore.User.SetPassWord(account.Password);
            DataStore.UserIdBackUp.SaveId(account.Id);
            DataStore.User.SetUserName(name);
            DataStore.User.AddGold(gold, PaymentType.Free);
            AppRestClient.Login(() => UserRestClient.UploadSaveData(() => isDone = true, null, isBackGround: false), null);
        }, null);
        game.RunUntil(() => isDone);
        return DataStore.User.GetId();
    }
}
