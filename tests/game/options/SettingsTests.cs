/*
 * Drives the settings sheet through its tiles and compares what the player sees, what is stored
 * and which calls reach the server. The constructor opens the sheet in a game with a known account
 * and then forgets the calls made so far, so Calls holds what came afterwards. Tests prepare the
 * store, the server's answers or the device first and then tap. Helpers at the end change a name,
 * read the notice switches and search the screen for leftovers of a language.
 */
namespace Tessaron.Tests;

using com.qorv.StoreIap;
using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.MainMenu;
using Tessaron.Server;
using Tessaron.Util;
using Tessaron.Util.Header;

[Collection("game")]
public sealed class SettingsTests : IDisposable
{
    const string OldName = "Maple";

    readonly StartedGame game = new(isKnown: true);
    readonly TestServer server;

    public SettingsTests()
    {
        server = new(new InsideServers(game.Files.Path));
        game.EnterMenu();
        game.OpenSettings();
        server.ForgetCalls();
    }

    IEnumerable<string> Calls => server.Calls.Select(call => call.Split(' ')[0]);

    public void Dispose() => game.Dispose();

    /// <summary>
    /// The second name hides its word behind full-width letters and is refused; the third holds the
    /// same word inside a longer one and passes.
    /// </summary>
    [Theory]
    [InlineData("", false)]
    [InlineData("ＩＤＩＯＴ!", false)]
    [InlineData("Idiotproof", true)]
    public void Only_a_good_name_is_sent_and_then_seen(string name, bool isGood)
    {
        ChangeName(name);
        game.WaitAndTap("Buttons/Button");
        Assert.Equal(isGood ? ["name"] : [], Calls);
        string expected = isGood ? name : OldName;
        Assert.Equal((expected, expected), (DataStore.User.GetUserName(), Scene.Find<UserInfoTagManager>()!.Object.Find("Name")!.Get<Label>()!.Text));
    }

    /// <summary>Only whoever has a place in the league of now stands on its board.</summary>
    [Theory]
    [InlineData(7, 3, "name users detail update")]
    [InlineData(6, 3, "name users detail")]
    [InlineData(7, 0, "name users detail")]
    public void The_duels_learn_a_new_name(int league, int place, string calls)
    {
        // The users call gives the player's league and place, the detail call the league of now,
        // 7. League 7 with place 3 is therefore updated, while league 6 is over and place 0 is no
        // place.
        DataStore.PvpBattle.SavePvpData(new() { IsPvpEntry = true });
        server.Answer("users", $$$"""{"data":{"ct":"silver","pv":{{{league}}},"cr":{{{place}}},"pp":40}}""");
        server.Answer("detail", """{"data":{"ut":7}}""");
        server.Answer("update", """{"data":{}}""");
        ChangeName("Quince");
        // The name is stored after the last call, so once it shows up the list of calls is
        // complete.
        game.RunUntil(() => DataStore.User.GetUserName() == "Quince");
        Assert.Equal(calls, string.Join(' ', Calls));
    }

    /// <summary>The game had ended between payment and goods.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(100)]
    public void What_was_paid_for_comes_before_an_account_leaves(int room)
    {
        // A room of 0 leaves the gems alone, and the 150 bought fit in. A room of 100 fills up to
        // MaxGem - 100, so that 150 would go over the limit.
        if (room > 0)
            Director.I.UserCommon.AddGem(Define.MaxGem - DataStore.User.GetTotalGem() - room, PaymentType.Free);
        long gems = DataStore.User.GetTotalGem();
        var store = (SimulatedStore)Services.Store;
        store.Outcome = StoreOutcome.Paid;
        // Buying at the store directly, past the game's own purchase, leaves a payment without its
        // goods.
        _ = store.Open([PurchaseManager.PurchaseItemList[0].Product], StoreIapController.GetMD5HashValue(DataStore.User.GetId()));
        game.RunUntil(() => store.Products.Count > 0);
        store.Buy(PurchaseManager.Gem120ItemName);
        game.Run(10);
        game.WaitAndTap("Move");
        game.WaitAndTap("Which/Window/Away");
        game.WaitAndTap("Question/Window/Issue");
        if (room == 0)
        {
            game.WaitAndTap("Window/Close");
            game.RunUntil(() => ScriptTarget.Find("Packed/Window/ToTitle") != null);
        }
        // With too little room there is no window to wait for, so a fixed run gives a wrong lock
        // the time to show.
        game.Run(60);
        Assert.Equal((room == 0, gems + (room == 0 ? 150 : 0)), (DataStore.User.GetAccountLock(), DataStore.User.GetTotalGem()));
    }

    [Fact]
    public void After_a_change_of_language_nothing_speaks_the_old_one()
    {
        string old = Texts.Language;
        foreach (var (button, language) in new[] { ("Japanese", "Japanese"), ("Korean", "Korean"), ("Traditional", "Chinese (Taiwan)"), ("Simplified", "Chinese"), ("English", "English") })
        {
            // Without such words at the start the empty result further down would prove nothing.
            Assert.NotEqual("", FindWords(old, language));
            game.WaitAndTap("You/Row/Language");
            game.WaitAndTap(button);
            game.WaitAndTap("LanguageDialog/Window/Change");
            game.RunUntil(() => Texts.Language == language);
            game.WaitAndTap("LanguageDialog/Window/Close");
            game.Run(30);
            Assert.Equal("", FindWords(old, language));
            game.WaitAndTap("Back");
            // The search below needs a finished menu: the change of scene and the menu's own
            // loading have to be over.
            game.RunUntil(() => !Scene.IsChanging && !MainMenuAsyncManager.IsUnderWay && ScriptTarget.Find("Home/Settings") != null, 3000);
            Assert.Equal("", FindWords(old, language));
            game.WaitAndTap("Home/Settings");
            game.RunUntil(() => Scene.IsLoaded("Option"));
            old = language;
        }
        // Change pressed with the current language still chosen must not bother the server.
        server.ForgetCalls();
        game.WaitAndTap("You/Row/Language");
        game.WaitAndTap("LanguageDialog/Window/Change");
        game.Run(30);
        Assert.Empty(server.Calls);
    }

    [Theory]
    [InlineData("Stamina", NoticeType.StaminaMax)]
    [InlineData("Gems", NoticeType.GetFreeGem)]
    [InlineData("Gold", NoticeType.GetFreeGold)]
    [InlineData("LittleTree", NoticeType.GetFreeGacha)]
    [InlineData("Expedition", NoticeType.PunitiveComplete)]
    public void What_is_switched_on_is_planned_at_once_and_cancelled_when_it_is_switched_off(string name, NoticeType type)
    {
        var device = new DeviceStandIn();
        Services.Notices = device;
        // Gives the notices something to wait for: stamina that isn't full and fresh times for the
        // free gifts.
        Director.I.UserCommon.SetStamina(1);
        Director.I.Ad.UpdateGetFreeGemTime();
        Director.I.Ad.UpdateGetFreeGoldTime();
        Director.I.Ad.UpdateGetFreeGachaTime();
        long now = Director.I.UserCommon.GetNowTime();
        // Of these four only the first may be planned: the second is back at this very moment, the
        // third isn't out, and the fourth has an Id that yields no notice.
        DataStore.PunitiveForce.SetPunitiveList(
        [
            new() { Id = 1, Difficulty = 1, IsSortie = true, ReturnTime = now + 3600 }, new() { Id = 1, Difficulty = 2, IsSortie = true, ReturnTime = now },
            new() { Id = 2, Difficulty = 1, ReturnTime = now + 3600 }, new() { Id = 9999, Difficulty = 1, IsSortie = true, ReturnTime = now + 3600 },
        ]);
        // Drops what the steps above may have planned, so that Planned shows the effect of the
        // switch alone.
        device.CancelAll();
        game.WaitAndTap("Notices");
        var button = Scene.Current.Roots.Select(root => root.Find($"NoticeDialog/Window/Switches/{name}/Switch")).OfType<SceneObject>().Single().Get<SliderButton>()!;
        // These two start switched on. One extra click turns them off first, so the next click
        // switches on in every row.
        bool isOn = type is NoticeType.StaminaMax or NoticeType.PunitiveComplete;
        if (isOn)
            button.OnClick();
        button.OnClick();
        // Expeditions have a notice id for each Id and Difficulty, here 1 and 1; the other types
        // use their own number.
        int id = type == NoticeType.PunitiveComplete ? NotificationManager.GetScheduleId(type, NotificationManager.GetPunitiveIndex(1, 1)) : (int)type;
        Assert.Equal([id], device.Planned.Keys);
        Assert.True(IsWanted(type));
        button.OnClick();
        Assert.Empty(device.Planned);
        Assert.False(IsWanted(type));
    }

    [Fact]
    public void A_clear_cache_costs_nothing_but_a_climb_that_was_left_behind()
    {
        DataStore.User.AddGold(4321, PaymentType.Free);
        DataStore.Battle.SaveSuspendBattle(1, new());
        long gold = DataStore.User.GetTotalGold();
        string id = DataStore.User.GetId();
        game.WaitAndTap("Cache");
        game.WaitAndTap("Buttons/Button");
        game.RunUntil(() => DataStore.Download.GetMasterInfo().Count == 0);
        Assert.Null(DataStore.Battle.GetSuspendBattleDataCheckIgnore());
        game.WaitAndTap("Buttons/Button");
        game.RunUntil(() => Scene.IsLoaded("Splash"), 2000);
        game.EnterMenu();
        Assert.Equal((id, gold, OldName), (DataStore.User.GetId(), DataStore.User.GetTotalGold(), DataStore.User.GetUserName()));
        Assert.NotEmpty(DataStore.Download.GetMasterInfo());
    }

    /// <summary>
    /// Without a browser the button leads to a dialog with the address instead; the rows give only
    /// its beginning.
    /// </summary>
    [Theory]
    [InlineData("Help/Row/Support", "https://support.")]
    [InlineData("More/Row/Site", "https://tessaron.")]
    [InlineData("More/Row/Social", "https://social.")]
    public void Where_no_browser_opens_the_player_reads_the_address(string button, string address)
    {
        ((HeadlessHost)GameLoop.Host).HasBrowser = false;
        game.WaitAndTap(button);
        game.RunUntil(() => NewestDialog.Find() != null);
        Assert.Contains(address, NewestDialog.Find()!.Object.Find("Window/Content")!.Get<Label>()!.Text);
    }

    [Fact]
    public void The_terms_are_read_in_the_game()
    {
        game.WaitAndTap("Terms");
        // No assertion follows: the test rests on this wait finding the title.
        game.RunUntil(() => Scene.FindAll<Label>().Exists(label => label.Text == "Terms of Service"));
    }

    /// <summary>
    /// Returns right after the tap, so callers have to wait for the outcome themselves.
    /// </summary>
    void ChangeName(string name)
    {
        game.WaitAndTap("You/Row/Name");
        game.RunUntil(() => ScriptTarget.Find("NameDialog/Window/Change") != null);
        SettingsVisit.Write("Name", name);
        game.WaitAndTap("NameDialog/Window/Change");
    }

    /// <summary>
    /// The last arm takes the expeditions and every type not listed, so a new type needs an arm of
    /// its own.
    /// </summary>
    static bool IsWanted(NoticeType type) => type switch
    {
        NoticeType.StaminaMax => DataStore.UserFlag.GetPushStaminaMax(),
        NoticeType.GetFreeGem => DataStore.UserFlag.GetPushFreeGem(),
        NoticeType.GetFreeGold => DataStore.UserFlag.GetPushFreeGold(),
        NoticeType.GetFreeGacha => DataStore.UserFlag.GetPushFreeGacha(),
        _ => DataStore.UserFlag.GetPushPunitiveComplete(),
    };

    /// <summary>All texts on the screen that only the old language knows.</summary>
    static string FindWords(string old, string now)
    {
        // Words that both languages share are taken out, since they may rightly stay on the
        // screen.
        var (before, after) = (ReadTexts(old), ReadTexts(now));
        before.ExceptWith(after);
        var labels = new List<Label>();
        foreach (var root in Scene.Current.Roots.Concat(Scene.Lasting.Roots))
            root.CollectBelow(labels);
        // Compares whole texts of visible labels. Returning names and texts instead of a bool lets
        // a failed assertion show where the old words are.
        return string.Join('\n', labels.Where(label => label.Object.IsActive && before.Contains(label.Text)).Select(label => $"{label.Object.Name}: {label.Text}"));
    }

    static HashSet<string> ReadTexts(string language) =>
    [
        .. from file in Directory.GetFiles(Content.PathOf("texts"), "*.csv")
           let table = new TextTable(file, File.ReadAllText(file))
           let column = table.PlaceOf(language)
           from row in table.Rows
           select row.Cells[column],
    ];
}
