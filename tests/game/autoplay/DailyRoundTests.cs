/*
 * Lets parts of the DailyRound run on a prepared save and checks what they leave in DataStore.
 * Each test enters the menu, changes the save, mostly enters the menu again so that it opens on
 * the new data, and then walks through the steps. A part of the round is a lazy sequence: each
 * MoveNext does one step, and RunUntil asks for one per frame until none is left. Since the game's
 * data are static, tests of the "game" collection don't run side by side.
 */
namespace Tessaron.Tests;

using Tessaron.AllianceBoost;
using Tessaron.Autoplay;
using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.MainMenu;
using Tessaron.Util;
using Define = Tessaron.Define.Define;

[Collection("game")]
public sealed class DailyRoundTests : IDisposable
{
    const int Compost = 9, HpSeed = 3, Plank = 1011, Veteran = 1031, Rank = 12, Newcomer = 1101;

    readonly StartedGame game = new(isKnown: true);

    /// <summary>
    /// The weapons of the chosen basket in the order of its slots. Empty slots hold dummies, which
    /// are left out.
    /// </summary>
    static List<UserWeaponData> Carried =>
        DataStore.Weapon.GetDeck(DataStore.Weapon.GetDeckIndex())!.IndexList.ConvertAll(index => DataStore.Weapon.GetList(index)!).FindAll(weapon => !weapon.IsDummy);

    public void Dispose() => game.Dispose();

    [Fact]
    public void Heroes_who_stay_at_home_take_turns_and_what_they_learn_pays_for_fruit_the_same_evening()
    {
        game.EnterMenu();
        DataStore.Tutorial.SetTutorialData(new(isDone: true));
        DataStore.User.SetUserRank(Rank);
        // One hero starts at level 9 and the other as a newcomer, so the check below that both
        // reach 10 shows that neither was passed over.
        DataStore.Character.SaveCharacter(new() { Id = Define.CharacterStartId, Level = 9 });
        DataStore.Character.SaveCharacter(new() { Id = Newcomer });
        ItemPatternBehaviourManager.I.AddItemToUser([new(ItemType.Money, 0, 20_000), new(ItemType.Material, Compost, 50)]);
        game.EnterMenu();
        using var steps = new DailyRound().RipenFruit().GetEnumerator();
        // MoveNext turns false when the round is over. A round that hangs is ended by the limit.
        game.RunUntil(() => !steps.MoveNext(), 20_000);
        Assert.All(DataStore.Character.GetCharacterList(), hero => Assert.InRange(hero.Level, 10, 16));
        Assert.InRange(DataStore.Mission.GetJudgeData(MissionJudge.OnceAllianceBoostCount), 5, 20);
        LoggedErrors.AssertNone();
        // Hardly any points may be left over: they were to be spent on fruit.
        Assert.InRange(AllianceBoard.StockAp, 0, 3);
        Assert.True(Scene.IsLoaded("MainMenu"));
    }

    [Fact]
    public void The_rarest_hero_grows_and_climbs_and_food_goes_to_weapons_that_will_be_carried_for_long()
    {
        game.EnterMenu();
        DataStore.Tutorial.SetTutorialData(new(isDone: true));
        DataStore.User.SetUserRank(Rank);
        ItemPatternBehaviourManager.I.AddItemToUser([new(ItemType.Money, 0, 50_000), new(ItemType.Material, Compost, 50), new(ItemType.StatusUp, HpSeed, 2), new(ItemType.Character, Newcomer, 1), new(ItemType.Weapon, Veteran, 1), .. Enumerable.Repeat(new ItemPatternData(ItemType.Weapon, Plank, 1), 12)]);
        game.EnterMenu();
        var round = new DailyRound();
        // Concat takes the parts strictly in turn: feeding begins only when the climber has been
        // raised, and filling when all have been fed. One enumerator runs through all three.
        using var steps = round.RaiseClimber().Concat(round.FeedBasket()).Concat(round.FillBasket()).GetEnumerator();
        game.RunUntil(() => !steps.MoveNext(), 20_000);
        var hero = DataStore.Character.GetCharacter(Newcomer)!;
        Assert.True(hero.Level > 10);
        // The newcomer has been chosen, and the 2 says that both seeds went to her.
        Assert.Equal((Newcomer, 2, true), (DataStore.Character.GetSelectedCharacterId(), hero.UpCountHp, hero.OpenMagicSkills[2]));
        // A basket has room for four of a kind.
        Assert.Equal([Veteran, Plank, Plank, Plank], Carried.Select(weapon => weapon.WeaponId));
        // The rare weapon in the first slot must have had more of the food than the last plank.
        Assert.True(Carried[0].WeaponLevel > Carried[3].WeaponLevel);
        // Just the four that are carried: of the twelve planks handed out, nine have been used up.
        Assert.Equal(4, DataStore.Weapon.GetAllList().Count(weapon => !weapon.IsDummy));
        Assert.True(Scene.IsLoaded("MainMenu"));
    }

    [Fact]
    public void Weapons_of_the_basket_take_rings_and_forms_and_better_ones_come_in()
    {
        const int Knife = 1011, NextKnife = 1012, BestKnife = 1013, Kindling = 337, TopLevel = 20;
        game.EnterMenu();
        DataStore.Tutorial.SetTutorialData(new(isDone: true));
        // Hands out four each of the resins 4 to 8, three Knives, one BestKnife and twelve
        // Kindling. No NextKnife is among them, so the one expected below has to come from the
        // round.
        ItemPatternBehaviourManager.I.AddItemToUser(
            [.. Enumerable.Range(4, 5).Select(resin => new ItemPatternData(ItemType.Material, resin, 4)), .. new[] { Knife, Knife, Knife, BestKnife }.Concat(Enumerable.Repeat(Kindling, 12)).Select(id => new ItemPatternData(ItemType.Weapon, id, 1))]);
        var knife = DataStore.Weapon.GetAllList().First(weapon => weapon.WeaponId == Knife);
        (knife.WeaponLevel, knife.Experience) = (TopLevel, 10_000);
        // The list holds the level and the basket only the index, so both have to be saved.
        DataStore.Weapon.SaveList(knife);
        var basket = DataStore.Weapon.GetAllDeck()[0];
        // In the first slot of the first basket, this knife is what the round finds to work on.
        basket.IndexList[0] = knife.Index;
        DataStore.Weapon.SaveDeck(basket.DeckIndex, basket);
        game.EnterMenu();
        var round = new DailyRound();
        using var steps = round.GraftBasket().Concat(round.FeedBasket()).Concat(round.FillBasket()).GetEnumerator();
        game.RunUntil(() => !steps.MoveNext(), 40_000);
        // The better knife has come in and taken the first slot with two rings, and no plain Knife
        // is carried any more.
        Assert.Equal([(BestKnife, 2), (NextKnife, 0)], Carried.Select(weapon => (weapon.WeaponId, weapon.LimitBreak)));
        Assert.DoesNotContain(DataStore.Weapon.GetAllList(), weapon => weapon.WeaponId == Kindling);
        LoggedErrors.AssertNone();
    }

    [Fact]
    public void A_party_goes_to_the_hardest_test_that_it_is_certain_to_do_and_is_let_in_the_day_after()
    {
        const int Test = MainMenuTutorialManager.PunitiveForceQuestId, RankOfTest = 15, Middling = 2, Hardest = 3;
        game.EnterMenu();
        DataStore.Tutorial.SetTutorialData(new(isDone: true));
        DataStore.User.SetUserRank(RankOfTest);
        foreach (int id in new[] { 101, 201, 301, 401, 501, 601 })
            DataStore.Character.SaveCharacter(new() { Id = id, Level = 15 });
        // All three difficulties count as cleared once, so it is the strength of the six heroes
        // that decides and not what is open.
        for (int difficulty = 1; difficulty <= Hardest; difficulty++)
            DataStore.Stage.SaveStage(new() { Id = Test, StageKind = StageKind.EventStage, Difficulty = difficulty, ClearCount = 1 });
        game.EnterMenu();
        var round = new DailyRound();
        using var sending = round.SendParty().GetEnumerator();
        game.RunUntil(() => !sending.MoveNext(), 10_000);
        var party = Assert.Single(DataStore.PunitiveForce.GetPunitiveList());
        // Difficulty 2, not 3: the hardest one is open too, but success there isn't certain.
        Assert.Equal((Test, Middling, true), (party.Id, party.Difficulty, party.IsSortie));
        // Puts the return one second into the past instead of waiting for it. The changed party
        // has to be saved and the menu entered again before it can be met.
        party.ReturnTime = Director.I.UserCommon.GetNowTime() - 1;
        DataStore.PunitiveForce.AddPunitiveData(party);
        game.EnterMenu();
        using var meeting = round.MeetParty().GetEnumerator();
        game.RunUntil(() => !meeting.MoveNext(), 10_000);
        // Meeting the party must also free its heroes, or they would count as being out for good.
        Assert.Empty(DataStore.PunitiveForce.GetAllSortieCharacters());
        Assert.True(Scene.IsLoaded("MainMenu"));
    }

    [Fact]
    public void All_tickets_are_shaken_and_gems_go_to_weapons_once_a_legendary_hero_has_come()
    {
        ItemKind[] tickets = [ItemKind.RareGachaTicket, ItemKind.WeaponGachaTicket, ItemKind.LegendaryCharacterConfirmedTicket, ItemKind.UltraRareWeaponConfirmedTicket];
        game.EnterMenu();
        DataStore.Tutorial.SetTutorialData(new(isDone: true));
        game.EnterMenu();
        // What the player already holds is subtracted, so there are exactly 750 gems: 300 + 150 +
        // 300, as reckoned below.
        ItemPatternBehaviourManager.I.AddItemToUser([new(ItemType.Gem, 0, 750 - (int)DataStore.User.GetTotalGem()), .. tickets.Select(ticket => new ItemPatternData(ItemType.Ticket, (int)ticket, 2))]);
        using var steps = new DailyRound().ShakeBoughs().GetEnumerator();
        game.RunUntil(() => !steps.MoveNext(), 40_000);
        Assert.All(tickets, ticket => Assert.Equal(0, ItemPatternBehaviourManager.I.GetStockCount(ItemType.Ticket, (int)ticket)));
        // The first ten heroes cost half, 300, and so do the first ten weapons, 150. The others cost 300. Newcomers have ten more tickets for weapons.
        Assert.Equal(0, DataStore.User.GetTotalGem());
        // The tickets give 4 on each side, two kinds with two each. Gems buy 10 heroes but 20
        // weapons, and the other 10 weapons come from the newcomers' tickets.
        Assert.Equal((1 + 4 + 10, 10 + 4 + 10 + 10), (DataStore.Mission.GetJudgeData(MissionJudge.OnceCharacterGacha), DataStore.Mission.GetJudgeData(MissionJudge.OnceWeaponGacha)));
        LoggedErrors.AssertNone();
    }

    /// <summary>Else a day that was broken off could never be lived again.</summary>
    [Fact]
    public void Nobody_waits_for_a_party_that_is_still_out()
    {
        game.EnterMenu();
        // Out for another hour, and so neither to be met nor to be replaced by a new party.
        DataStore.PunitiveForce.AddPunitiveData(new() { Id = 1, IsSortie = true, ReturnTime = Director.I.UserCommon.GetNowTime() + 3600 });
        var round = new DailyRound();
        // No frame runs here: both parts must end without a single step, for a step that waits
        // would hold up the whole round.
        Assert.Empty(round.MeetParty().Concat(round.SendParty()));
    }
}
