/*
 * Tests the rules for owning and raising heroes on the manager itself, without loading a hero
 * scene. The constructor stores the graft table, starts the reward road and then the hero manager.
 * Where a test needs a hero of its own in the store, it saves one through DataStore and has the
 * manager take it over, by SetUserCharaData or by a fresh Init.
 */
namespace Tessaron.Tests;

using Tessaron.Character;
using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Util;
using Define = Tessaron.Define.Define;

[Collection("game")]
public sealed class HeroStoreTests : IDisposable
{
    const int Russet = 101, Lampion = 501, Carambola = 1101;

    readonly StartedGame game = new();
    readonly CharacterBehaviourManager heroes;

    public HeroStoreTests()
    {
        const string Grafts = "CharacterOverLimit.json";
        // The table goes in before the managers start, so whatever they read at their start
        // already sees it.
        DataStore.Download.UpdateMaster(Grafts, ContentTables.ToJson(Grafts));
        Template.Find("reward/Road").Create().Get<ItemPatternBehaviourManager>()!.Init();
        heroes = new SceneObject("Heroes").Add<CharacterBehaviourManager>();
        heroes.Init();
    }

    public void Dispose() => game.Dispose();

    /// <summary>Grafts and twins that are there, twins that come, twins that are there then, and how many of them nobody needs.</summary>
    [Theory]
    [InlineData(Lampion, 2, 1, 5, 6, 0)]
    [InlineData(Lampion, 2, 1, 8, 7, 2)]
    [InlineData(Lampion, 5, 0, 3, 0, 3)]
    [InlineData(Russet, 0, 14, 1, 15, 0)]
    [InlineData(Russet, 0, 16, 1, 16, 1)]
    public void Twins_are_kept_as_far_as_they_can_be_grafted(int hero, int grafts, int twins, int coming, int left, int surplus)
    {
        DataStore.Character.SaveCharacter(new() { Id = hero, OverLimitCount = grafts, HaveCount = twins });
        heroes.SetUserCharaData();
        heroes.CreateCharaById(hero, out var over, coming);
        // Lampion with 2 grafts can use 7 more twins: 1 + 5 = 6 are kept, and of 1 + 8 = 9 two are
        // left over. With 5 grafts nothing is kept, and Russet without any has room for 16.
        Assert.Equal((left, surplus), (DataStore.Character.GetCharacter(hero)!.HaveCount, over.Count));

        DataStore.Character.SaveCharacter(new() { Id = hero, OverLimitCount = grafts, HaveCount = twins });
        heroes.SetUserCharaData();
        // From the same start, twins drawn in one go must come out like a single call with a
        // count. A hero without surplus may have no entry, and the default then counts 0.
        heroes.CreateCharaByIdMulti([.. Enumerable.Repeat(hero, coming)], out var overs);
        Assert.Equal((left, surplus), (DataStore.Character.GetCharacter(hero)!.HaveCount, overs.GetValueOrDefault(hero).Count));
    }

    [Fact]
    public void A_new_hero_comes_with_all_twins_and_the_traits_that_cost_nothing()
    {
        var drawn = heroes.CreateCharaByIdMulti([Carambola, Carambola, Carambola], out var over);
        Assert.Empty(over);
        Assert.True(drawn.TrueForAll(user => user == drawn[0]));
        var saved = DataStore.Character.GetCharacter(Carambola)!;
        // The first of the three draws is the hero, the other two are twins.
        Assert.Equal((1, 2, true), (saved.Level, saved.HaveCount, saved.IsNew));
        Assert.Equal([true, true, false], saved.OpenMagicSkills[..3]);
    }

    [Fact]
    public void Traits_that_cost_nothing_open_for_heroes_of_older_files()
    {
        DataStore.Character.SaveCharacter(new() { Id = Russet });
        // The constructor's manager started before this hero was saved, so another one has to
        // start, and its Init is what opens the two traits.
        heroes.Object.Destroy();
        new SceneObject("Later").Add<CharacterBehaviourManager>().Init();
        Assert.Equal(2, DataStore.Character.GetCharacter(Russet)!.OpenMagicSkills.Count(isOpen => isOpen));
    }

    [Fact]
    public void Seeds_and_traits_raise_what_a_hero_is_worth()
    {
        var master = heroes.GetCharaData(Lampion);
        var user = new UserCharacterData { Id = Lampion, Level = 11, UpCountHp = 5 };
        Assert.Equal(Define.GetCharacterHp(master, 11, 0, 5, 2), heroes.GetCurrentHp(user));
        // Five levels of a trait that adds 2 % each.
        Assert.Equal((int)(heroes.GetCurrentHp(user) * 1.1f), heroes.GetHpIncludedMagicSkill(user));
        Assert.Equal(heroes.GetMove(master, 11, 0), heroes.GetMoveIncludedMagicSkill(user));
    }

    [Fact]
    public void Levels_and_grafts_have_a_price_and_an_end()
    {
        var prices = CharacterLevelLimitDataManager.I;
        var master = heroes.GetCharaData(Lampion);
        // The result tells whether the end is reached: false comes with the price of the next
        // step, true at MaxLv with a default one. The fifth graft costs 3 twins, a sixth is not to
        // be had, and a hero of normal rarity gets none.
        Assert.False(prices.GetLevelUpData(master, new() { Level = prices.MaxLv - 1 }, out var level));
        Assert.Equal((40, 10), (level.UserRank, level.ItemCount));
        Assert.True(prices.GetLevelUpData(master, new() { Level = prices.MaxLv }, out level));
        Assert.Equal(default, level);
        Assert.False(prices.GetLimitUpData(master, new() { OverLimitCount = 4 }, out var graft));
        Assert.Equal(3, graft.ChararCount);
        Assert.True(prices.GetLimitUpData(master, new() { OverLimitCount = 5 }, out _));
        Assert.True(prices.GetLimitUpData(new() { Rarity = Rarity.Normal }, new(), out _));
    }
}
