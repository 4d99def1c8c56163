/*
 * Opens the dialogs that show rewards, purchases and details, and checks that taps at awkward
 * moments neither lose a gift nor close anything twice. The constructor sets up the shared manager
 * road, which owns most of these dialogs; Open shows a reward of a given kind, and Create makes a
 * dialog without opening it. Their close callbacks count in closed, which the tests wait for and,
 * where they open several in a row, reset before each round. After closing, the back key must work
 * again and the cover must let taps through.
 */
namespace Tessaron.Tests;

using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Item.DropItem;
using Tessaron.Util;

[Collection("game")]
public sealed class RewardDialogTests : IDisposable
{
    const int Resin = 4, Wax = (int)ItemKind.LegendaryLimitOver;

    readonly StartedGame game = new();
    readonly ItemPatternBehaviourManager road;
    /// <summary>
    /// Counts close callbacks. A value of 2 after one dialog means that it closed twice.
    /// </summary>
    int closed;

    public RewardDialogTests()
    {
        Director.I.UserCommon.Init();
        road = Template.Find("reward/Road").Create().Get<ItemPatternBehaviourManager>()!;
        road.Init();
    }

    public void Dispose() => game.Dispose();

    /// <summary>
    /// True when the player can act again: the back key is enabled and the cover over the screen
    /// takes no taps.
    /// </summary>
    static bool IsFree => Director.I.BackKey.IsEnabled && !Director.I.Object.Find("Overlay/Cover")!.Get<Image>()!.TakesTaps;

    static bool IsOpen(CommonDialog dialog) => dialog.Object.IsActive;

    /// <summary>One icon shows many things in turn. Frames of weapons are narrower, and their numbers stood beside them.</summary>
    [Theory]
    [InlineData("common/ItemIcon")]
    [InlineData("app/UtilItemIcon")]
    public void A_number_stands_in_the_frame_of_its_thing(string template)
    {
        var icon = Template.Find(template).Create(game.Canvas.Root);
        // The same icon shows material, weapon, weapon, material. The edges must match in pairs,
        // first with last and second with third, so the way back from the narrow frame is checked
        // too.
        float[] edges = [.. new[] { ItemType.Material, ItemType.Weapon, ItemType.Weapon, ItemType.Material }.Select(type =>
        {
            // Each template may carry only one of the two components; the call on a missing one is
            // skipped.
            icon.Get<CommonItemIcon>()?.SetData(new() { type = type, path = "", rare = Rarity.Rare, count = 2, name = "" });
            icon.Get<UtilCommonItemIcon>()?.SetData(type, 1, 2, false);
            game.Run(1);
            // The right edge of the number, rounded to three decimals so that tiny float
            // differences do not break the comparison for equality.
            return MathF.Round(icon.Find("Count")!.Get<CanvasRect>()!.GetWorldCorners().Max(corner => corner.X), 3);
        })];
        Assert.Equal((edges[0], edges[1], true), (edges[3], edges[2], edges[1] < edges[0]));
    }

    /// <summary>From the moment in which a dialog opens, somebody taps and taps.</summary>
    [Theory]
    [InlineData("one")]
    [InlineData("one by one")]
    [InlineData("three")]
    [InlineData("sixty")]
    [InlineData("bought")]
    public void Impatient_fingers_end_a_dialog_once_and_lose_nothing(string kind)
    {
        // Pauses of 1, 4, 7 and so on up to 37 frames let the taps fall on different moments of
        // opening and closing.
        for (int pause = 1; pause < 40; pause += 3)
        {
            closed = 0;
            // Each round expects exactly 100 gold on display, so what the round before counted up
            // must be cleared first.
            Director.I.UserCommon.ResetCurrentGoldGem();
            Open(kind);
            game.RunUntil(() =>
            {
                if (kind is "sixty" or "bought")
                    game.Canvas.Tap(568, 58);
                else
                    game.Canvas.Tap(568, 320);
                game.Run(pause);
                return closed > 0;
            });
            // Runs on after the close, so that a second callback or a cover that stays up would
            // still be noticed.
            game.Run(60);
            Assert.Equal((1, true, 100), (closed, IsFree, Director.I.UserCommon.CurrentGold));
        }
    }

    [Theory]
    [InlineData("one")]
    [InlineData("three")]
    public void Whoever_hurries_a_gift_by_a_double_tap_still_sees_it(string kind)
    {
        Open(kind);
        // Only five frames after opening, so the double tap comes while the gift is still
        // appearing. It may hurry the gift along but must not close it; that takes the later
        // single tap.
        game.Run(5);
        game.DoubleClick(new(568, 320));
        game.Run(30);
        Assert.Equal(0, closed);
        game.Canvas.Tap(568, 320);
        game.RunUntil(() => closed > 0);
    }

    [Fact]
    public void A_reward_without_a_title_has_the_usual_one_whatever_came_before()
    {
        List<ItemPatternData> gifts = [new(ItemType.Material, Resin, 1)];
        // Opens the same reward twice, first with a title and then with null. The second must show
        // the default title and not the one left from the first.
        road.OpenRewardDailog(gifts, "Today's stamp", null, isUpdateTextManual: false);
        road.OpenRewardDailog(gifts, null, null, isUpdateTextManual: false);
        game.Run(30);
        Assert.Equal(OneItemBonusResultDialog.DefaultTitle, ScriptTarget.FindText("Title/Text"));
    }

    /// <summary>Somebody taps its button again and again, from before it is seen.</summary>
    [Theory]
    [InlineData("pack", "Window/Close")]
    [InlineData("details", "TapAnywhere")]
    [InlineData("drops", "Window/Close")]
    [InlineData("review", "Window/Close")]
    [InlineData("review", "Window/Rate")]
    [InlineData("review", "Window/Opinion")]
    public void Impatient_fingers_close_what_only_tells_something(string kind, string button)
    {
        var dialog = Create(kind);
        // Opened once only to learn where the button stands. In the rounds below that spot is
        // tapped from the first frame, when the button could not yet be looked up reliably.
        dialog.OpenDialog();
        game.Run(60);
        var place = ScriptTarget.Find(button)!.Value;
        dialog.CloseDialog();
        game.Run(60);
        for (int pause = 1; pause < 40; pause += 3)
        {
            // Closing the dialog after the look for its button may already have counted, so each
            // round starts at zero.
            closed = 0;
            dialog.OpenDialog();
            game.RunUntil(() =>
            {
                game.Canvas.Tap(place.X, place.Y);
                game.Run(pause);
                return closed > 0;
            });
            game.Run(60);
            Assert.Equal((1, true, false), (closed, IsFree, IsOpen(dialog)));
        }
    }

    /// <summary>As with gems that are bought a second time: the shop was opened later than the dialog was made.</summary>
    [Theory]
    [InlineData("one")]
    [InlineData("weapon")]
    public void One_that_is_kept_comes_back_in_front_of_what_was_opened_since(string kind)
    {
        // Made before the shop box, so by order of creation alone it would lie behind it on the
        // overlay.
        var weapon = Template.Find("reward/WeaponDetails").Create(Director.I.Overlay.Content).Get<WeaponDetailDialog>()!;
        weapon.SetCloseAction(() => closed++);
        Show();
        // Covers the whole screen and takes its place above the dialog. If the dialog did not come
        // back to the front, the tap in the second Show would meet the box.
        game.Canvas.AddBox("Shop", 0, 0, 1136, 640, Director.I.Overlay.Content).Add<Image>();
        Show();

        void Show()
        {
            closed = 0;
            if (kind == "weapon")
                weapon.SetWeaponData(new WeaponData(), 1, 0, 0, false, true, false, WeaponDetailDialog.LockType.None);
            else
                Open(kind);
            game.Run(60);
            Assert.True(game.Tap(kind == "weapon" ? "Window/Close" : "TapAnywhere"));
            game.RunUntil(() => closed > 0);
            game.Run(60);
        }
    }

    /// <summary>
    /// The gold on display is noted while each page is open. It is still 0 on the page with the 50
    /// gold and reaches 50 on the third, so it counts up when the page closes, not when it opens.
    /// </summary>
    [Fact]
    public void Pages_have_their_own_titles_and_count_up_as_they_close()
    {
        road.OpenRewardDailogOneByOne(
            [new(ItemType.Material, Resin, 3), new(ItemType.Money, 0, 50), new(ItemType.Material, Wax, 1)], null, ["First", "", "Third"], () => closed++);
        var dialog = road.OneItemResultDialog;
        List<(string, long)> pages = [];
        while (closed == 0)
        {
            game.Run(60);
            pages.Add((dialog.Object.GetBelow<Animator>()!.Object.Find("Title/Text")!.Get<Label>()!.Text, Director.I.UserCommon.CurrentGold));
            dialog.CloseDialog();
            // Waits for the end or for the next page to be open. Going on sooner would note the
            // title of the page that is just closing.
            game.RunUntil(() => closed > 0 || IsOpen(dialog) && dialog.Object.GetBelow<Animator>()!.GetBool("isOpen"));
        }
        Assert.Equal([("First", 0), (OneItemBonusResultDialog.DefaultTitle, 0), ("Third", 50)], pages);
    }

    /// <summary>It lies outside the window, and must not stand there alone.</summary>
    [Theory]
    [InlineData("one")]
    [InlineData("three")]
    public void How_to_go_on_comes_and_goes_with_the_gift(string kind)
    {
        Open(kind);
        var dialog = kind == "one" ? (CommonDialog)road.OneItemResultDialog : road.ResultDialog;
        var window = dialog.Object.GetBelow<Animator>()!.Object;
        // Compares the two opacities in each frame from opening until the close callback, with the
        // closing begun at frame 60, so fading in and fading out are both covered.
        for (int frame = 0; closed == 0; frame++)
        {
            if (frame == 60)
                dialog.CloseDialog();
            game.Run();
            Assert.Equal(Opacity(window), Opacity(dialog.Object.Find("TapAnywhere/Hint")!));
        }

        // A target without a pose counts as fully opaque.
        static float Opacity(SceneObject target) => target.Place.Pose?.Color.A ?? 1;
    }

    /// <summary>Somebody looks away while gifts come that nobody has seen before.</summary>
    [Fact]
    public void Each_page_of_new_gifts_waits_for_a_tap()
    {
        road.OpenRewardDailogOneByOne([new(ItemType.Money, 0, 50), new(ItemType.Material, Resin, 3), new(ItemType.Material, Wax, 1)], null, ["First", "Second", "Third"], () => closed++);
        foreach (string title in new[] { "First", "Second", "Third" })
        {
            // A long wait without any tap: the title must still be the same and nothing may have
            // closed. Only the tap below leads to the next page.
            game.Run(600);
            Assert.Equal((title, 0), (ScriptTarget.FindText("Title/Text"), closed));
            Assert.True(game.Tap("TapAnywhere"));
        }
        game.RunUntil(() => closed > 0);
    }

    /// <summary>One that is opened next stays as long as it should.</summary>
    [Fact]
    public void Things_seen_before_go_by_themselves()
    {
        road.OpenKnownReward([new ItemPatternData(ItemType.Material, Resin, 1)], null, () => closed++, isUpdateTextManual: false);
        // Still open after 60 frames, so there is time to see the gift before it goes without a
        // tap.
        game.Run(60);
        Assert.Equal(0, closed);
        game.RunUntil(() => closed > 0);
        // Opened right after one that closed by itself. If the earlier countdown were still
        // running, it would close this dialog within the 600 frames, and closed would become 2.
        Open("three");
        game.Run(600);
        Assert.Equal((1, true), (closed, IsOpen(road.ResultDialog)));
    }

    [Fact]
    public void What_was_bought_counts_up_once()
    {
        // The stored total is right at once, while the number on display starts at 0 and catches
        // up over the next frames. It must end at 100, not 200, although both the purchase and the
        // dialog deal with the same gold.
        road.SetBuyResult(new(ItemType.Money, 0, 100), CommonIconLoader.I.GoldIcon, PaymentType.Paid, null, null);
        Assert.Equal((100, 0), (DataStore.User.GetTotalGold(), Director.I.UserCommon.CurrentGold));
        game.Run(60);
        Assert.Equal(100, Director.I.UserCommon.CurrentGold);
    }

    /// <summary>
    /// FindTreasure gives the index of the best thing, or -1 if none is special enough. Rare
    /// material and plain gold yield -1, gems beat gold at index 1, and of two equal legendary
    /// weapons the first wins, at index 2.
    /// </summary>
    [Fact]
    public void The_best_thing_decides_how_a_gift_sounds()
    {
        ItemViewData rare = View(ItemType.Material, Rarity.Rare), gold = View(ItemType.Money, Rarity.Normal), gems = View(ItemType.Gem, Rarity.Normal), legend = View(ItemType.Weapon, Rarity.Legendary);
        Assert.Equal((-1, 1, 2), (ItemPatternBehaviourManager.FindTreasure([rare, gold]), ItemPatternBehaviourManager.FindTreasure([gold, gems]), ItemPatternBehaviourManager.FindTreasure([gems, rare, legend, legend])));

        static ItemViewData View(ItemType type, Rarity rarity) => new() { type = type, rare = rarity, count = 1 };
    }

    /// <summary>
    /// Four finds become three: the two entries of 5 resin are the same and merge into one, while 1
    /// resin stays apart because its count differs. Wax leads, and of the resin the larger count
    /// comes first.
    /// </summary>
    [Fact]
    public void Finds_are_listed_once_and_the_rarest_first()
    {
        ItemPatternData resin = new(ItemType.Material, Resin, 1), more = new(ItemType.Material, Resin, 5), wax = new(ItemType.LimitOver, Wax, 1);
        Assert.Equal([wax, more, resin], DropItemDialog.ItemListAdjust([resin, more, wax, new(ItemType.Material, Resin, 5)]));
    }

    /// <summary>
    /// Gives back a dialog that is not yet opened and already counts its closing. The pack takes
    /// the callback when it is made, the others through SetCloseAction.
    /// </summary>
    CommonDialog Create(string kind)
    {
        switch (kind)
        {
            case "pack":
                return road.GetBuyResultDailogDailyPack("Calendar", CommonIconLoader.I.GemIcon, () => closed++);
            case "details":
                road.ItemDetailDialog.SetData(new(ItemType.Material, Resin, 1));
                road.ItemDetailDialog.SetCloseAction(() => closed++);
                return road.ItemDetailDialog;
            default:
                var dialog = Template.Find(kind == "drops" ? "reward/Drops" : "reward/Review").Create(Director.I.Overlay.Content).Get<CommonDialog>()!;
                dialog.SetCloseAction(() => closed++);
                return dialog;
        }
    }

    /// <summary>
    /// Each kind contains the 100 gold exactly once, whatever the number of other things, so a
    /// caller can expect the same total for all of them.
    /// </summary>
    void Open(string kind)
    {
        ItemPatternData gold = new(ItemType.Money, 0, 100), resin = new(ItemType.Material, Resin, 1);
        switch (kind)
        {
            case "one": road.OpenRewardDailog(gold, null, Close, isUpdateTextManual: true); break;
            case "one by one": road.OpenRewardDailogOneByOne([resin, gold], null, null, Close); break;
            case "three": road.OpenRewardDailog([resin, gold, resin], null, Close, isUpdateTextManual: true); break;
            case "sixty": road.OpenRewardDailog([gold, .. Enumerable.Repeat(resin, 59)], null, Close, isUpdateTextManual: true); break;
            // Unlike the other calls, this one only prepares the dialog, so it has to be opened
            // here.
            case "bought": road.GetBuyResultDailog([gold, resin], null, Close).OpenDialog(); break;
        }

        void Close() => closed++;
    }
}
