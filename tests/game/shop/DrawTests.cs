/*
 * Checks the two prize draws of the shop: their odds, tables and seeds, what a turn costs and what
 * becomes of surplus heroes. The odds are measured over many draws and held against the
 * percentages of the served page, which ReadPage pairs with the names in the page's source. The
 * other tests first set stock, seeds or heroes in the saved data, then use the dialogs or the draw
 * classes. Each test enters the menu before it touches any of them.
 */
namespace Tessaron.Tests;

using System.Globalization;
using System.Text.RegularExpressions;
using Tessaron.Character;
using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.MainMenu;
using Tessaron.Server;
using Tessaron.Util;

/// <summary>What the medal machine and the Little Tree give.</summary>
[Collection("game")]
public sealed partial class DrawTests : IDisposable
{
    const int Draws = 100_000, Fig = 201;

    readonly StartedGame game = new(isKnown: true);

    public void Dispose() => game.Dispose();

    static long Medals => ItemPatternBehaviourManager.I.GetStockCount(ItemType.Material, MedalDraw.MedalId);

    /// <summary>Each kind of prize comes as often as the page says that the server writes.</summary>
    [Fact]
    public void Prizes_come_as_often_as_the_page_says()
    {
        game.EnterMenu();
        var shares = ReadPage();
        // ReadPage pairs by position and stops at the shorter list, so a lost line could go
        // unnoticed without this count.
        Assert.Equal(26, shares.Count);
        // ToDictionary throws on a key that comes twice, so goods that stand in several rows are
        // taken once, and their first row decides the section.
        var sections = new[] { DataStore.MedalGacha.LoadItemMaster().Cast<GachaItemData>(), DataStore.FreeGacha.LoadItemMaster() }
            .Select(items => items.DistinctBy(item => (item.Type, item.Id)).ToDictionary(item => (item.Type, item.Id), item => $"{item.Type}{item.RareSection}")).ToArray();
        var machine = new PrizeTable(DataStore.MedalGacha.LoadProbabilityMaster(), DataStore.MedalGacha.LoadItemMaster());
        Compare(Count(() => [machine.Draw()], sections[0]), "Medal", _ => Draws);

        var tree = Template.Find("shop/LittleTree").Create(CommonBehaviourManager.I.CanvasSecond).Get<FreeGachaDialog>()!;
        // Weapons are measured against twice the number of draws, so 20,000 weapons of one section
        // among 200,000 make 10 percent.
        Compare(Count(tree.GetGachaItem, sections[1]), "Free", kind => kind.StartsWith("Weapon", StringComparison.Ordinal) ? 2 * Draws : Draws);

        // A key such as FreeWeapon1 loses its first part and is looked up as Weapon1. A section
        // that was not drawn counts as 0, and half a percentage point is allowed for chance.
        void Compare(Dictionary<string, int> counts, string name, Func<string, int> all) => Assert.All(
            shares.Where(share => share.Key.StartsWith(name, StringComparison.Ordinal)),
            share => Assert.Equal(share.Value, 100d * counts.GetValueOrDefault(share.Key[name.Length..]) / all(share.Key[name.Length..]), 0.5));

        // A prize that isn't in the item table makes the lookup throw, which fails the test.
        static Dictionary<string, int> Count(Func<IEnumerable<ItemPatternData>> draw, Dictionary<(ItemType, int), string> sections) =>
            Enumerable.Range(0, Draws).SelectMany(_ => draw()).CountBy(prize => sections[(prize.Type, prize.Id)]).ToDictionary();
    }

    [Fact]
    public void Nothing_points_at_the_Little_Tree_once_it_sleeps()
    {
        game.EnterMenu();
        var lessons = DataStore.Tutorial.GetTutorialData();
        lessons.FreeGachaTutorial = false;
        DataStore.Tutorial.SetTutorialData(lessons);
        Director.I.UserCommon.AddExperience(DataStore.UserRank.LoadMaster().Find(row => row.Level == MainMenuTutorialManager.MissionAndFreeGachaRank)!.TotalExperience, ItemPatternBehaviourManager.I.AddItemToUser);
        // The menu is loaded anew so that it starts with the flag cleared and the rank reached.
        _ = Scene.Load("MainMenu");
        game.EnterMenu();
        MainMenuManager.I.ToFreeGachaShop();
        var mark = Scene.Find<FreeGachaGroup>()!.Object.Find("Notice")!.Get<NoticeController>()!;
        Assert.True(mark.IsActive());
        game.WaitAndTap("LessonMessage/Anywhere");
        // Too hasty: the page still glides to the tree.
        game.Tap("Foot/Pages/Home");
        foreach (string next in new[] { "LittleTreeCard/Visit", "Wake" })
            game.WaitAndTap(next);
        game.Run(60);
        Assert.False(mark.IsActive());
    }

    [Fact]
    public void Each_kind_of_prize_has_goods()
    {
        game.EnterMenu();
        AssertWhole(DataStore.MedalGacha.LoadProbabilityMaster(), DataStore.MedalGacha.LoadItemMaster());
        AssertWhole(DataStore.FreeGacha.LoadProbabilityMaster(), DataStore.FreeGacha.LoadItemMaster());
        // The sequences are compared in order, so the keys must also come sorted by type.
        Assert.Equal(FreeGachaDialog.LimitDic.Keys, DataStore.FreeGacha.LoadProbabilityMaster().Select(row => row.Type.ChangeType()).Distinct().Order());

        // Each row of the odds needs an item of its type and section with a usable range of
        // counts, or a draw could land on a row with nothing to give.
        static void AssertWhole(IEnumerable<GachaProbabilityData> odds, IEnumerable<GachaItemData> items) => Assert.All(odds, row =>
            Assert.Contains(items, item => item.Type == row.Type && item.RareSection == row.RareSection && item.MinCount > 0 && item.MaxCount >= item.MinCount));
    }

    [Fact]
    public void One_turn_and_ten_have_a_seed_each_and_the_dice_of_the_game_stay()
    {
        game.EnterMenu();
        // Ten turns cost 50 and one costs 5: 59 leaves 9, then 4, and the last turn is refused
        // without taking anything.
        ItemPatternBehaviourManager.I.AddItemToUser(ItemType.Material, MedalDraw.MedalId, 59);
        DataStore.User.SetMedalGachaSeed(1, 7);
        DataStore.User.SetMedalGachaSeed(10, 7);
        var machine = new MedalDraw();
        // Noted to show that a draw doesn't move the shared generator on.
        var before = RandomGenerator.Global.State;
        var first = machine.GetGachaItem(10);
        int seed = DataStore.User.GetMedalGachaSeed(10);
        Assert.Equal((before, 7), (RandomGenerator.Global.State, DataStore.User.GetMedalGachaSeed(1)));
        // The draw leaves a next seed behind, so the old one is put back. Equal prizes and an
        // equal next seed then show that a turn can be repeated from its seed.
        DataStore.User.SetMedalGachaSeed(10, 7);
        var again = machine.GetGachaItem(10);
        Assert.Equal(first.Select(Describe), again.Select(Describe));
        Assert.Equal(seed, DataStore.User.GetMedalGachaSeed(10));

        Assert.Equal((10, 9L), (machine.Turn(10)!.Views.Length, Medals));
        Assert.Equal((1, 4L), (machine.Turn(1)!.Views.Length, Medals));
        Assert.Equal((null, 4L), (machine.Turn(1), Medals));

        static (ItemType, int, int) Describe(ItemPatternData prize) => (prize.Type, prize.Id, prize.Quantity);
    }

    /// <summary>
    /// Ten turns cost 50 medals, so with 49 the keys begin at the single turn.
    /// </summary>
    [Theory]
    [InlineData(49, "One")]
    [InlineData(50, "Ten")]
    public void Keys_begin_at_the_turns_that_can_be_paid(int medals, string button)
    {
        game.EnterMenu();
        ItemPatternBehaviourManager.I.AddItemToUser(ItemType.Material, MedalDraw.MedalId, medals);
        Template.Find("shop/MedalMachine").Create(CommonBehaviourManager.I.CanvasSecond).Get<MedalGachaDialog>()!.OpenDialog();
        game.Run(60);
        game.Press(Key.Down);
        Assert.Equal(button, KeyFocus.Current?.Name);
    }

    /// <summary>Only so many twins can be grafted; for the others there is wax.</summary>
    [Fact]
    public void Twins_without_use_become_wax()
    {
        game.EnterMenu();
        var heroes = CharacterBehaviourManager.I;
        heroes.CreateCharaById(Fig, out _);
        // A thousand more twins fill the hero up, so that HaveCount then reads the most it can
        // hold.
        heroes.CreateCharaById(Fig, out _, 1000);
        int room = heroes.GetUserCharaData(Fig).HaveCount;
        heroes.GetUserCharaData(Fig).HaveCount = room - 1;
        long wax = ItemPatternBehaviourManager.I.GetStockCount(ItemType.LimitOver, (int)ItemKind.RareLimitOver);
        var hero = new ItemPatternData(ItemType.Character, Fig, 1);
        var prizes = Prizes.Give([hero, new(ItemType.Money, 1, 5), hero, hero]);
        // One place is left for three heroes. The last in the list gets it, the first and third
        // entries become one wax each, and the money passes unchanged.
        Assert.Equal([1, 0, 1, 0], prizes.Over.Select(over => over.Count));
        Assert.Equal([ItemType.LimitOver, ItemType.Money, ItemType.LimitOver, ItemType.Character], prizes.Kept.Select(view => view.type));
        Assert.Equal((room, wax + 2), (heroes.GetUserCharaData(Fig).HaveCount, ItemPatternBehaviourManager.I.GetStockCount(ItemType.LimitOver, (int)ItemKind.RareLimitOver)));
    }

    [Fact]
    public void A_surplus_hero_is_seen_on_the_reel_before_it_is_wax()
    {
        game.EnterMenu();
        var draw = new MedalDraw();
        // Looks for a seed whose single draw gives a hero; First throws if none of the 10,000
        // does.
        int seed = Enumerable.Range(0, 10_000).First(seed => DrawOnce(seed).Type == ItemType.Character);
        var hero = DrawOnce(seed);
        CharacterBehaviourManager.I.CreateCharaById(hero.Id, out _);
        CharacterBehaviourManager.I.CreateCharaById(hero.Id, out _, 1000);
        ItemPatternBehaviourManager.I.AddItemToUser(ItemType.Material, MedalDraw.MedalId, MedalDraw.CostUnit);
        var machine = Template.Find("shop/MedalMachine").Create(CommonBehaviourManager.I.CanvasSecond).Get<MedalGachaDialog>()!;
        machine.OpenDialog();
        machine.GachaButtonAction(MedalDraw.SingleCount);
        // The trial draws have moved the seed on, so the found one is set again before the
        // question is agreed to.
        DataStore.User.SetMedalGachaSeed(1, seed);
        NewestDialog.Press(1);
        var name = machine.Object.Find("Window/Machine/Reel3/Prize/ItemIcon/Name")!.Get<Label>()!;
        // The two waits run one after the other, so the hero's name must be seen before the wax.
        game.RunUntil(() => name.Text == ItemPatternBehaviourManager.I.GetItemName(hero));
        game.RunUntil(() => name.Text.Contains("Wax"));

        ItemPatternData DrawOnce(int seed)
        {
            DataStore.User.SetMedalGachaSeed(1, seed);
            return draw.GetGachaItem(1)[0];
        }
    }

    /// <summary>The words name each share in the order of the holes.</summary>
    Dictionary<string, double> ReadPage()
    {
        string words = File.ReadAllText(Content.PathOf("pages/en/medalgacha/medalgacha_001.html"));
        using var host = new HttpClient(new InsideServers(game.Files.Path));
        string page = host.GetStringAsync(UrlDefine.MedalGacha).Result;
        // The first placeholder in the source belongs to the first percentage on the page, and so
        // on. The invariant culture reads the point as a decimal point on any machine.
        return Shares().Matches(words).Zip(Numbers().Matches(page)).ToDictionary(
            pair => pair.First.Groups[1].Value, pair => double.Parse(pair.Second.Groups[1].Value, CultureInfo.InvariantCulture));
    }

    /// <summary>
    /// Takes the name from a placeholder that ends a list item; the name has to end in a digit.
    /// </summary>
    [GeneratedRegex(@"{(\w+\d)}</li>")]
    private static partial Regex Shares();

    /// <summary>
    /// The percent sign stays outside the group, so 12.5% gives 12.5.
    /// </summary>
    [GeneratedRegex(@"([\d.]+)%</li>")]
    private static partial Regex Numbers();
}
