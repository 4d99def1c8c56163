/*
 * Tests the account dialogs of the menu: moving an account between devices, calling the move back,
 * and choosing a language and a name. A device is a save folder, and Use switches Storage between
 * the game's own folder and otherDevice within one process. CreateAccount and PackAccount prepare
 * the sending side through the rest clients, MoveIn starts the receiving side through its dialog,
 * and LogIn shows whether the server accepts the credentials now stored. Calls finish through
 * callbacks, so tests run the game until a flag or a stored value changes. A pending move is
 * recognised by a transfer id that isn't empty.
 */
namespace Tessaron.Tests;

using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.MainMenu;
using Tessaron.Network;
using Tessaron.Server;
using Tessaron.Util;

[Collection("game")]
public sealed class AccountDialogTests : IDisposable
{
    const int Gold = 4321;

    readonly StartedGame game = new();
    readonly TemporaryFolder otherDevice = new();

    /// <summary>
    /// A test can end with Storage still on otherDevice, so the game is shut down before that
    /// folder goes.
    /// </summary>
    public void Dispose()
    {
        game.Dispose();
        otherDevice.Dispose();
    }

    [Fact]
    public void An_account_moves_to_another_device_and_is_gone_from_the_old_one()
    {
        game.EnterMenu();
        DataStore.User.AddGold(Gold, PaymentType.Free);
        // The total is read back, as the account may have owned gold before the gift.
        long gold = DataStore.User.GetTotalGold();
        string id = DataStore.User.GetId();
        game.OpenSettings();
        game.WaitAndTap("Account/Row/Move");
        game.WaitAndTap("Which/Window/Away");
        game.RunUntil(() => ScriptTarget.Find("Question/Window/Issue") != null);
        // Has to exist before the tap on Issue, to see what is saved during it. Lock and transfer
        // id must reach the disk together: (false, false) and then (true, true), with no save
        // holding just one of them.
        using var saves = new SavePoints(game.Files);
        game.WaitAndTap("Question/Window/Issue");
        game.RunUntil(() => ScriptTarget.Find("ToTitle") != null);
        string transferId = DataStore.User.GetTransferId();
        // Single also makes sure that exactly one such dialog is open; it must show the very id
        // that was stored.
        Assert.Equal(transferId, Scene.Current.Roots.Select(root => root.Find("MoveDialogs/Packed/Window/Transfer/Value")).OfType<SceneObject>().Single().Get<Label>()!.Text);
        game.PressBack();
        game.RunUntil(() => NewestDialog.Find() != null);
        // Nobody plays an account here that could be taken over there.
        Assert.Equal([(false, false), (true, true)], saves.Look(() => (DataStore.User.GetAccountLock(), DataStore.User.GetTransferId() != "")));

        Use(otherDevice.Path);
        var dialog = Open<ModelChangeInputDialog>("menu/AccountDialog");
        var go = dialog.Object.Find("Window/Go")!.Get<CommonButton>()!;
        var transfer = FieldOf(dialog, "Transfer");
        // The second half comes from a Japanese input method.
        transfer.Append($" {transferId[..4].ToLowerInvariant()} {string.Concat(transferId[4..].Select(sign => (char)(sign - '0' + '０')))} ");
        // Runs the field's handler with its present text. The move below succeeds only if spaces,
        // small letters and wide digits, such as ７ for 7, have been turned back into the issued
        // id.
        transfer.Changed!(transfer.Text);
        Write(dialog, "Left", id[..3]);
        Write(dialog, "Middle", id[3..6]);
        // Two of the three parts of the id are not enough to go on.
        Assert.False(go.IsEnable);
        Write(dialog, "Right", id[6..]);
        Assert.True(go.IsEnable);
        dialog.TransferModelChange();
        // The id arrives first; the transfer id is emptied afterwards, when the server has
        // confirmed the end of the move.
        game.RunUntil(() => DataStore.User.GetId() == id);
        game.RunUntil(() => DataStore.User.GetTransferId() == "");
        Assert.Equal((gold, false, "Maple"), (DataStore.User.GetTotalGold(), DataStore.User.GetAccountLock(), DataStore.User.GetUserName()));
        Assert.True(LogIn());

        // Back on the old device the account now lives elsewhere, so calling the move back cannot
        // restore it and clears the id instead.
        Use(game.Files.Path);
        Open<ModelChangeCancelDialog>("menu/AccountAwayDialog").CancelModelChange();
        game.RunUntil(() => DataStore.User.GetId() == "");
    }

    [Fact]
    public void A_move_can_be_called_back()
    {
        CreateAccount();
        string transferId = PackAccount();
        bool goesOn = false;
        var dialog = Open<ModelChangeCancelDialog>("menu/AccountAwayDialog");
        dialog.SetCancelCallBack(() => goesOn = true);
        dialog.CancelModelChange();
        game.RunUntil(() => goesOn);
        Assert.Equal("", DataStore.User.GetTransferId());
        // The withdrawn id must be worthless: only a refusal sets the code, while a successful
        // migration would leave it at 0 and the wait unfulfilled.
        int refused = 0;
        UserRestClient.MigrateData(DataStore.User.GetId(), transferId, _ => { }, code => refused = code);
        game.RunUntil(() => refused != 0);
    }

    /// <summary>He clicks here and there while the game starts. The words that he has noted for the other device would be worth nothing.</summary>
    [Fact]
    public void Nobody_calls_a_move_back_by_clicks_that_were_meant_for_the_title()
    {
        const string Back = "AccountAwayDialog/Window/Back";
        game.EnterMenu();
        game.OpenSettings();
        game.WaitAndTap("Account/Row/Move");
        game.WaitAndTap("Which/Window/Away");
        game.WaitAndTap("Question/Window/Issue");
        game.WaitAndTap("ToTitle");
        game.WaitAndTap("Buttons/Button");
        game.RunUntil(() => ScriptTarget.Find(Back) != null, 2_000);
        // Remembered now, because the clicks have to hit this place before the dialog is there
        // again.
        var place = ScriptTarget.Find(Back)!.Value;
        _ = Scene.Load("Splash");
        // Counts rounds in which the dialog was there, not clicks, as the start takes a varying
        // number of them. Twelve such rounds of 15 steps must pass without effect; the range check
        // ends a start that does not get there.
        for (int seen = 0, click = 0; seen < 12; click++)
        {
            Assert.InRange(click, 0, 200);
            // Wanders from the button to the left, by 0, 60, 120 and 180, and begins again.
            game.Canvas.Tap(place.X - click % 4 * 60, place.Y);
            game.Run(15);
            Assert.NotEqual("", DataStore.User.GetTransferId());
            if (Scene.Find<ModelChangeCancelDialog>() != null)
                seen++;
        }
        // A deliberate tap, once the dialog has been up for a while, does call the move back.
        game.WaitAndTap(Back);
        game.RunUntil(() => DataStore.User.GetTransferId() == "");
    }

    [Theory]
    [InlineData("download", """{"data":{"savedata":"bm90IGEgYmFja3Vw","etag":"wrong"}}""")]
    [InlineData("download", """{"data":{"savedata":"???","etag":"0d1b08c34858921bc7c662b228acb7ba"}}""")]
    [InlineData("login", """{"errCode":"40001"}""")]
    public void A_move_that_fails_leaves_the_device_as_it_was(string call, string answer)
    {
        string id = CreateAccount(), transferId = PackAccount();
        Use(otherDevice.Path);
        // An account of its own on the receiving device, so that the test can tell whether a
        // failed move has overwritten it.
        DataStore.User.SetId("own");
        DataStore.User.SetPassWord("secret");
        // Still serves the first folder although Storage has moved on, for that is where the
        // packed account is known.
        using var server = new TestServer(new InsideServers(game.Files.Path));
        server.Answer(call, answer);
        var dialog = MoveIn(id, transferId);
        game.RunUntil(() => Director.I.Object.Find("Overlay/Dialogs")!.Children.Count > 0);
        Assert.Equal(("own", "secret", false), (DataStore.User.GetId(), DataStore.User.GetPassWord(), Director.I.Dialog.IsActiveLoadingDialog));
        // The dialog stays open, so that the player can try again.
        Assert.True(dialog.Object.IsActive);
    }

    [Fact]
    public void A_move_whose_end_the_server_never_heard_of_is_ended_at_the_next_start()
    {
        string id = CreateAccount(), transferId = PackAccount();
        Use(otherDevice.Path);
        using var server = new TestServer(new InsideServers(game.Files.Path));
        // The last call of the move fails, after the account itself has come over.
        server.Answer("complete", """{"errCode":"50000"}""", 400);
        var dialog = MoveIn(id, transferId);
        game.RunUntil(() => !dialog.Object.IsActive);
        // The account is here and unlocked; the transfer id stays behind as the sign that the end
        // has still to be reported.
        Assert.Equal((id, transferId, false), (DataStore.User.GetId(), DataStore.User.GetTransferId(), DataStore.User.GetAccountLock()));

        server.AnswerAsUsual("complete");
        bool isDone = false;
        AccountMove.Complete(() => isDone = true);
        game.RunUntil(() => isDone);
        Assert.Equal("", DataStore.User.GetTransferId());
        Assert.True(LogIn());
    }

    /// <summary>Nothing is deleted here before the player says so.</summary>
    [Fact]
    public void An_account_that_was_called_back_before_it_had_arrived_leaves_room_for_a_new_game()
    {
        game.EnterMenu();
        string id = DataStore.User.GetId(), transferId = PackAccount();
        Use(otherDevice.Path);
        using var server = new TestServer(new InsideServers(game.Files.Path));
        // Leaves the receiving device with the id and an unfinished move, which the old device
        // then calls back.
        server.Answer("complete", """{"errCode":"50000"}""", 400);
        MoveIn(id, transferId);
        game.RunUntil(() => NewestDialog.Find() != null);
        server.AnswerAsUsual("complete");

        Use(game.Files.Path);
        bool isBack = false;
        var away = Open<ModelChangeCancelDialog>("menu/AccountAwayDialog");
        away.SetCancelCallBack(() => isBack = true);
        away.CancelModelChange();
        game.RunUntil(() => isBack);
        // The old device owns the account again, so the other one now holds an id that it can no
        // longer use.
        Assert.True(LogIn());

        Use(otherDevice.Path);
        StartUntilRefused();
        // Going back is no consent: the id must still be stored afterwards, and the next start is
        // refused again.
        game.PressBack();
        game.RunUntil(() => Scene.IsLoaded("Splash"));
        Assert.Equal(id, DataStore.User.GetId());
        StartUntilRefused();
        // Whoever clicks here and there while the game starts hasn't read it yet.
        var anew = ScriptTarget.Find("Buttons/Button")!.Value;
        Restart();
        // The same hasty clicking as for calling a move back, here to the right of the button; the
        // id must outlast twelve rounds with the refusal in view.
        for (int seen = 0, click = 0; seen < 12; click++)
        {
            Assert.InRange(click, 0, 200);
            game.Canvas.Tap(anew.X + click % 4 * 60, anew.Y);
            game.Run(15);
            Assert.Equal(id, DataStore.User.GetId());
            if (IsRefused())
                seen++;
        }
        // The last of the dialog's buttons gives the account up. Its callback is run directly, so
        // this step does not depend on when taps begin to count.
        Scene.Find<StandardCommonDialog>()!.Object.Find("Window/Buttons")!.Children[^1].Get<CommonButton>()!.ClickCallback!();
        game.RunUntil(() => DataStore.User.GetId() == "");
        game.EnterMenu();
        Assert.NotEqual(id, DataStore.User.GetId());

        void StartUntilRefused()
        {
            Restart();
            game.RunUntil(
                () =>
                {
                    // Looked at before tapping, because the refusal has a Buttons/Button of its
                    // own, and a tap there would answer it.
                    if (IsRefused())
                        return true;
                    game.Tap("Buttons/Button");
                    return false;
                },
                2000);
            game.Run(30);
        }

        // Imitates a new start within the same process: open dialogs and the user's status would
        // otherwise survive it.
        static void Restart()
        {
            Director.I.Dialog.RemoveAllDialog();
            Director.I.UserCommon.ResetStatus();
            _ = Scene.Load("MainMenu");
        }

        static bool IsRefused() => NewestDialog.Find()?.Object.Find("Window/Content")?.Get<Label>()?.Text == Texts.Find("MainMenu/Move_CalledBack");
    }

    [Fact]
    public void A_language_is_spoken_at_once_and_told_at_the_end()
    {
        var told = LocalizeType.None;
        var dialog = Open<TutorialLanguageDialog>("menu/LanguageDialog");
        dialog.Init(type => told = type, LocalizeType.Japanese);
        // Choosing changes the words on screen at once; the callback given to Init is told when
        // the change button is clicked.
        dialog.OnClickLanguageButton(LocalizeType.Korean);
        Assert.Equal("어떤 말로 할까요?", dialog.Object.Find("Window/Title/Text")!.Get<Label>()!.Text);
        dialog.OnClickLanguageChangeButton();
        Assert.Equal(LocalizeType.Korean, told);
        game.RunUntil(() => !dialog.IsAlive());
    }

    /// <summary>
    /// A saved name of null means refused. 13 kana are cut to 12 and 27 Hangul to 24; line breaks
    /// and emoji are dropped, and a name with nothing left is refused. Insults are found in wide
    /// letters too, but ばかり passes although it begins like one.
    /// </summary>
    [Theory]
    [InlineData("Maple", "Maple")]
    [InlineData("日本\n語\r\n", "日本語")]
    [InlineData("あいうえおかきくけこさしす", "あいうえおかきくけこさし")]
    [InlineData("한글이름은이십사글자까지쓸수있습니다요정말로그렇습니다", "한글이름은이십사글자까지쓸수있습니다요정말로그렇")]
    [InlineData("🍎Ma🍏ple", "Maple")]
    [InlineData("", null)]
    [InlineData("　 ", null)]
    [InlineData("👩‍🌾", null)]
    [InlineData("ＩＤＩＯＴ!", null)]
    [InlineData("バカ", null)]
    [InlineData("ばかり", "ばかり")]
    public void A_name_fits_and_is_no_insult(string typed, string? saved)
    {
        bool isDone = false;
        var dialog = Open<UserNameDialog>("menu/NameDialog");
        dialog.Init(() => isDone = true);
        var field = dialog.Object.Find("Window/Name")!.Get<TextField>()!;
        // The field must take text without being tapped first.
        Assert.True(field.IsWriting);
        field.Append(typed);
        field.Changed!(field.Text);
        dialog.Object.Find("Window/Ok")!.Get<CommonButton>()!.ClickCallback!();
        // A refused name is neither stored nor reported as done, and the field is emptied for the
        // next try.
        Assert.Equal((saved ?? "", saved != null), (DataStore.User.GetUserName(), isDone));
        if (saved == null)
            Assert.Equal("", field.Text);
    }

    [Fact]
    public void A_word_goes_into_a_full_name_where_it_is_typed()
    {
        var field = FieldOf(Open<UserNameDialog>("menu/NameDialog"), "Name");
        InputFeed.Type("一二三四五六七八九十百千");
        InputFeed.Strike(new(Key.Home));
        InputFeed.Type("ねこ");
        game.Run(2);
        // The name holds 12 of these signs and is full. The two new ones stay at the front, and
        // the last two, 百 and 千, fall off the end.
        Assert.Equal("ねこ一二三四五六七八九十", field.Text);
    }

    /// <summary>Typed into nothing, letters were keys: E pressed OK once more.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Who_is_told_to_try_another_name_just_types_it(bool hasMouse)
    {
        var field = FieldOf(Open<UserNameDialog>("menu/NameDialog"), "Name");
        game.WaitAndTap("Window/Ok");
        game.RunUntil(() => ScriptTarget.Find("Buttons/Button") != null);
        if (hasMouse)
            game.Tap("Buttons/Button");
        else
            game.Press(Key.Enter);
        game.Run(60);
        // A keystroke comes in twice, as a key and as text. The field must get the text, and the
        // key must not press a button.
        InputFeed.Press(Key.E, true);
        InputFeed.Type("e");
        game.Run(2);
        Assert.Equal("e", field.Text);
    }

    [Fact]
    public void Two_random_names_are_never_the_same()
    {
        var names = new ChooseRandomName();
        names.Init();
        string last = "";
        for (int i = 0; i < 200; i++)
        {
            // The previous name is passed in so that it can be avoided. Just neighbours are
            // compared, so an earlier name may come again.
            string next = names.GetRandomName(last, LocalizeType.TraditionalChinese);
            Assert.NotEqual(last, next);
            last = next;
        }
    }

    /// <summary>On this device, with something to lose.</summary>
    string CreateAccount()
    {
        bool isDone = false;
        // There is no failure handler: if the call is refused, isDone stays false and the wait
        // below is not fulfilled.
        UserRestClient.CreateUser("Maple", account =>
        {
            DataStore.User.SetId(account.Id);
            DataStore.User.SetPassWord(account.Password);
            isDone = true;
        }, null);
        game.RunUntil(() => isDone);
        DataStore.User.SetUserName("Maple");
        DataStore.User.AddGold(Gold, PaymentType.Free);
        Assert.True(LogIn());
        return DataStore.User.GetId();
    }

    /// <summary>
    /// Packs the current account without the dialogs, so one must exist already. The transfer id
    /// and the lock are stored before the upload, and the id is verified only after the upload has
    /// succeeded.
    /// </summary>
    string PackAccount()
    {
        bool isDone = false;
        UserRestClient.CreateTransferId(transferId =>
        {
            DataStore.User.SetTransferId(transferId);
            DataStore.User.SetAccountLock(true);
            UserRestClient.UploadSaveData(() => UserRestClient.VerifyTransferId(transferId, () => isDone = true, null), null, isBackGround: false);
        }, null);
        game.RunUntil(() => isDone);
        return DataStore.User.GetTransferId();
    }

    bool LogIn()
    {
        // Null means that no answer has come yet, which keeps a refusal apart from waiting.
        bool? isDone = null;
        AppRestClient.Login(() => isDone = true, _ => isDone = false);
        game.RunUntil(() => isDone != null);
        return isDone!.Value;
    }

    /// <summary>Types both words of a packed account and taps.</summary>
    ModelChangeInputDialog MoveIn(string id, string transferId)
    {
        // Returns without waiting for the outcome, since some callers expect the move to succeed
        // and others to fail.
        var dialog = Open<ModelChangeInputDialog>("menu/AccountDialog");
        dialog.UpdateInputTransferId(transferId);
        dialog.OnUserIdInputComplete(id);
        dialog.TransferModelChange();
        return dialog;
    }

    /// <summary>
    /// Runs 30 steps after opening, so that the dialog has had time to appear before a test uses
    /// it.
    /// </summary>
    T Open<T>(string template) where T : CommonDialog
    {
        var dialog = Template.Find(template).Create(game.Canvas.Root).Get<T>()!;
        dialog.OpenDialog();
        game.Run(30);
        return dialog;
    }

    /// <summary>
    /// Setting Text is enough for the dialog to notice: the Go button reacts to the third part of
    /// the id.
    /// </summary>
    static void Write(CommonDialog dialog, string field, string text) => FieldOf(dialog, field).Text = text;

    /// <summary>
    /// Looks at any depth by the object's name; a wrong name gives null, which shows up at the
    /// caller.
    /// </summary>
    static TextField FieldOf(CommonDialog dialog, string name)
    {
        var fields = new List<TextField>();
        dialog.Object.CollectBelow(fields);
        return fields.Find(field => field.Object.Name == name)!;
    }

    /// <summary>
    /// Moves just the local save. A TestServer made on game.Files.Path stays there, so both devices
    /// talk to the same server.
    /// </summary>
    static void Use(string folder) => Storage.Use(folder, Define.SaveFileName.PassWord);
}
