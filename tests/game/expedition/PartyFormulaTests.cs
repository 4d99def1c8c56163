/*
 * Checks the formulas for a party's strength, travel time, luck, gold and experience against small
 * tables written for the purpose. The constructor writes the tables, hands two of them over as
 * downloaded masters, saves three heroes, and only then starts the managers, which have to find
 * all this in place. The tests then call PunitiveForceDataManager directly with lists of hero ids,
 * and no scene is played.
 */
namespace Tessaron.Tests;

using Tessaron.Character;
using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.MainMenu;

[Collection("game")]
public sealed class PartyFormulaTests : IDisposable
{
    /// <summary>A slow hero of fire who finds more, a strong one of light who earns more, and a fast one of the dark.</summary>
    const int Fire = 101, Light = 201, Dark = 301, Stranger = 401, Nobody = PunitiveForceDataManager.NoneId;

    readonly StartedGame game = new();
    readonly TestTables tables = new();
    readonly PunitiveForceDataManager rules;

    public PartyFormulaTests()
    {
        // The numbers are chosen to hit the limits: an attack of 9000 lies above the 5000 that
        // count, and a skill of level 20 above its MaxLevel of 10.
        tables.Write("Character", """
            Code,Rarity,BaseHp,BaseAttack,BaseLuck,BaseMove,MagicSkillList (MagicSkill MagicSkillLevel TargetWeapon ReleaseLevel)
            000101,Rare,400,100,101,20,TreasureChestAppearenceRateUp 4 Own 50; TreasureChestHighRareRateUp 20 Own 1
            000201,Rare,100,9000,900,40,EnemyDropGoldUp 3 Own 50; ComboEnemyDropGoldUp 1 Own 1
            000301,Rare,300,50,100,80,
            000401,Rare,900,900,200,80,
            """);
        tables.Write("CharacterWeapon", """
            Code,Attribute
            000101,Fire
            000201,Light
            000301,Dark
            000401,Fire
            """);
        tables.Write("MagicSkill", """
            Id,SkillType,MaxLevel,Value,Rate
            EnemyDropGoldUp,Parameter,10,5,5
            ComboEnemyDropGoldUp,ComboTerms,10,15,5
            TreasureChestAppearenceRateUp,Parameter,10,3,3
            TreasureChestHighRareRateUp,Parameter,10,3,3
            """);
        tables.Write("PotentialBoostStatus", """
            Level,LuckRate,GoldRate,TreasureRate
            0,0,0,0
            1,10,20,30
            2,10,500,30
            """);
        foreach (string table in (string[])["MagicSkill.json", "PotentialBoostStatus.json"])
            DataStore.Download.UpdateMaster(table, ContentTables.ToJson(table));
        // The Stranger has rows in the tables but isn't saved, so the player doesn't own that hero
        // and it must add nothing to a party.
        foreach (int hero in (int[])[Fire, Light, Dark])
            DataStore.Character.SaveCharacter(new() { Id = hero, Level = 1 });
        new SceneObject("Heroes").Add<CharacterBehaviourManager>().Init();
        rules = new SceneObject("Rules").Add<PunitiveForceDataManager>();
    }

    public void Dispose()
    {
        tables.Dispose();
        game.Dispose();
    }

    /// <summary>Attack and life count up to 5,000 each, half as much again where the attribute helps. Each member shortens what is left of the hour.</summary>
    [Theory]
    [InlineData(new[] { Nobody, Nobody, Nobody, Nobody, Nobody }, Attribute.None, 1000, 0, 0, 3600)]
    [InlineData(new[] { Nobody }, Attribute.None, 0, 1, 0, 3600)]
    [InlineData(new[] { Stranger, Fire }, Attribute.Random, 1000, 0.5f, 500, 3600)]
    [InlineData(new[] { Fire }, Attribute.Tree, 1000, 0.75f, 750, 3600)]
    [InlineData(new[] { Fire }, Attribute.Water, 1000, 0.25f, 250, 3600)]
    [InlineData(new[] { Light }, Attribute.Water, 10000, 0.51f, 5100, 2700)]
    [InlineData(new[] { Light, Dark }, Attribute.Dark, 8000, 1, 8000, 1350)]
    public void A_party_has_strength_and_needs_time(int[] members, Attribute attribute, int needed, float rate, int strength, long time)
    {
        var stage = new EventStageNameData { Attribute = attribute, PunitiveForceLevel = needed, PunitiveForceTime = 3600 };
        // Light against the dark: attack 9000 is cut to 5000, life adds 100, and half as much
        // again makes 7650. Dark adds 50 + 300, which gives the 8000 needed and a rate of 1. The
        // wrong attribute halves: fire in water has 250 of its 500. Where nothing is needed, even
        // an empty party has a rate of 1.
        Assert.Equal((rate, strength, needed), rules.GetSuccessRate(stage, members));
        // The factors multiply: a move of 40 leaves three quarters and one of 80 a half, so 3600
        // becomes 2700 and then 1350. A move of 20 saves nothing.
        Assert.Equal(time, rules.GetClaerTime(stage, members));
    }

    [Fact]
    public void Lists_show_all_strength_of_a_hero()
    {
        var stage = new EventStageNameData { Attribute = Attribute.Dark };
        // Attack isn't cut to 5000 here, unlike in the party's sum: (9000 + 100) * 1.5 = 13650.
        Assert.Equal((13650, Sign.Plus, Attribute.Light), rules.GetCharacterSuccess(stage, Hero(Light)));
        Assert.Equal((350, Sign.None, Attribute.Dark), rules.GetCharacterSuccess(stage, Hero(Dark)));
        Assert.Equal([145, 400, 133], new[] { Fire, Light, Dark }.Select(hero => rules.GetCharacterDropRate(Hero(hero))));
    }

    /// <summary>Luck is cut to a whole number before what the player has bought raises it.</summary>
    [Theory]
    [InlineData(new[] { Nobody }, 0, 0, 0, 1)]
    [InlineData(new[] { Dark }, 0, 0.66667f, 1, 1)]
    [InlineData(new[] { Fire, Dark }, 0, 0.872f, 2, 1.3f)]
    [InlineData(new[] { Fire, Dark }, 1, 1.072f, 2, 1.3f)]
    [InlineData(new[] { Fire, Light, Fire, Light, Fire }, 1, 1.902f, 3, 1.3f)]
    public void A_lucky_party_finds_more(int[] members, int potential, float rate, int stars, float better)
    {
        BuyPotentials(potential);
        Assert.Equal(rate, rules.GetDropItemRate(members), 0.001f);
        Assert.Equal(stars, rules.GetDropItemStarCount(rules.GetDropItemRate(members)));
        // Level 20 counts as 10, and 10 * 3 percent gives 1.3. The same hero three times in the
        // party brings no more than once.
        Assert.Equal(better, rules.GetItemHighRareRate(members), 0.001f);
    }

    /// <summary>
    /// Exactly 0 has no star and anything above it has one; two begin at 0.75 and three at 1.45,
    /// both limits included.
    /// </summary>
    [Fact]
    public void A_star_begins_at_its_rate() =>
        Assert.Equal([0, 1, 1, 2, 2, 3], new[] { 0, 0.001f, 0.749f, 0.75f, 1.449f, 1.45f }.Select(rules.GetDropItemStarCount));

    /// <summary>Traits and what the player has bought add up, to three times the pay at most.</summary>
    [Theory]
    [InlineData(4, 0, 1300)]
    [InlineData(2, 1, 750)]
    [InlineData(4, 2, 3000)]
    [InlineData(0, 2, 0)]
    public void Gold_is_paid_by_the_floor(int reached, int potential, int gold)
    {
        BuyPotentials(potential);
        // Floors reached give the share, then the bonuses are added to 1: for 2 of 4 floors, 500 *
        // (1 + 0.3 + 0.2) = 750. With the second potential the sum would be above 3 and is held
        // there. No floor means no gold.
        Assert.Equal(gold, rules.GetGold(new() { StageCount = 4, PunitiveForceGold = 1000 }, reached, [Light, Nobody]));
    }

    /// <summary>Whoever isn't certain to do it still comes at least one floor far, and never by chance to the end.</summary>
    [Fact]
    public void Parties_turn_back_somewhere_on_the_way()
    {
        var stage = new EventStageNameData { StageCount = 4, PunitiveForceExperience = 200 };
        int[] Reach(float rate) => [.. Enumerable.Range(0, 400).Select(_ => rules.GetReachedStage(stage, rate))];
        Assert.All(Reach(1), reached => Assert.Equal(4, reached));
        Assert.Equal([1, 2, 3, 4], Reach(0.7f).Distinct().Order());
        // About 280 of 400 are to be expected at 0.7. The wide range keeps chance from failing the
        // test.
        Assert.InRange(Reach(0.7f).Count(reached => reached == 4), 200, 360);
        // Two of four floors give half of the 200, and chance adds up to 29.
        Assert.All(Enumerable.Range(0, 100), _ => Assert.InRange(rules.GetExp(stage, 2), 100, 129));
        RandomGenerator.Global.Seed(5);
        Assert.Equal(0, rules.GetExp(stage, 0));
        // Shows that a party without a floor draws no random number: the next one after seed 5
        // must still be the first.
        uint next = RandomGenerator.Global.Next();
        RandomGenerator.Global.Seed(5);
        Assert.Equal(RandomGenerator.Global.Next(), next);
    }

    static UserCharacterData Hero(int id) => CharacterBehaviourManager.I.GetUserCharaData(id);

    /// <summary>
    /// Sets all three kinds to the same level. Level 0 is saved too and has rates of 0 in the
    /// table, so it changes nothing.
    /// </summary>
    static void BuyPotentials(int level)
    {
        foreach (var type in (PotentialBoostType[])[PotentialBoostType.LuckUp, PotentialBoostType.DropMoneyUp, PotentialBoostType.TreasureAppearance])
            DataStore.PotentialBoost.SavePotentialBoost(new() { Id = (int)type, Level = level });
    }
}
