namespace Tessaron.Tests;

using Tessaron.AllianceBoost;
using Tessaron.Autoplay;
using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Util;
using Define = Tessaron.Define.Define;

[Collection("game")]
public sealed class DailyRoundTests : IDisposable
{
    const int Compost = 9, HpSeed = 3, Plank = 1011, Veteran = 1031, Rank = 12, Newcomer = 1101;

    readonly StartedGame game = new(isKnown: true);

    public void Dispose() => game.Dispose();

    [Fact]
    public void Heroes_who_stay_at_home_take_turns_and_what_they_learn_pays_for_fruit_the_same_evening()
    {
        game.EnterMenu();
        DataStore.Tutorial.SetTutorialData(new(isDone: true));
        DataStore.User.SetUserRank(Rank);
        DataStore.Character.SaveCharacter(new() { Id = Define.CharacterStartId, Level = 9 });
        DataStore.Character.SaveCharacter(new() { Id = Newcomer });
        ItemPatternBehaviourManager.I.AddItemToUser([new(ItemType.Money, 0, 20_000), new(ItemType.Material, Compost, 50)]);
        game.EnterMenu();
        using var steps = new DailyRound().RipenFruit().GetEnumerator();
        game.RunUntil(() => !steps.MoveNext(), 20_000);
        Assert.All(DataStore.Character.GetCharacterList(), hero => Assert.InRange(hero.Level, 10, 16));
        Assert.InRange(DataStore.Mission.GetJudgeData(MissionJudge.OnceAllianceBoostCount), 5, 20);
        LoggedErrors.AssertNone();
        Assert.InRange(AllianceBoard.StockAp, 0, 3);
        Assert.True(Scene.IsLoaded("MainMenu"));
    }

    [Fact]
    public void The_rarest_hero_grows_and_climbs_and_the_basket_eats_what_nobody_carries()
    {
        game.EnterMenu();
        DataStore.Tutorial.SetTutorialData(new(isDone: true));
        DataStore.User.SetUserRank(Rank);
        ItemPatternBehaviourManager.I.AddItemToUser([new(ItemType.Money, 0, 50_000), new(ItemType.Material, Compost, 50), new(ItemType.StatusUp, HpSeed, 2), new(ItemType.Character, Newcomer, 1), new(ItemType.Weapon, Veteran, 1), .. Enumerable.Repeat(new ItemPatternData(ItemType.Weapon, Plank, 1), 12)]);
        var veteran = DataStore.Weapon.GetAllList().First(weapon => weapon.WeaponId == Veteran);
        (veteran.WeaponLevel, veteran.LimitBreak) = (9, 1);
        DataStore.Weapon.SaveList(veteran);
        game.EnterMenu();
        var weapons = DataStore.Weapon.GetAllList();
        var carried = weapons.First(weapon => weapon.WeaponId == Plank);
        var basket = DataStore.Weapon.GetAllDeck()[0];
        basket.IndexList[0] = carried.Index;
        DataStore.Weapon.SaveDeck(basket.DeckIndex, basket);
        var round = new DailyRound();
        using var steps = round.RaiseClimber().Concat(round.FeedBasket()).GetEnumerator();
        game.RunUntil(() => !steps.MoveNext(), 20_000);
        var hero = DataStore.Character.GetCharacter(Newcomer)!;
        Assert.True(hero.Level > 10);
        Assert.Equal((Newcomer, 2, true), (DataStore.Character.GetSelectedCharacterId(), hero.UpCountHp, hero.OpenMagicSkills[2]));
        Assert.True(DataStore.Weapon.GetAllList().Count < weapons.Count);
        Assert.DoesNotContain(DataStore.Weapon.GetAllList(), weapon => weapon.WeaponId == Veteran);
        // Those behind an eaten one move up.
        int place = DataStore.Weapon.GetDeck(basket.DeckIndex)!.IndexList[0];
        Assert.True(DataStore.Weapon.GetAllList().Find(weapon => weapon.Index == place) is { WeaponId: Plank, WeaponLevel: > 1 });
        Assert.True(Scene.IsLoaded("MainMenu"));
    }

    [Fact]
    public void Weapons_of_the_basket_take_rings_and_forms_and_better_ones_come_in()
    {
        const int Knife = 1011, NextKnife = 1012, BestKnife = 1013, TopLevel = 20;
        game.EnterMenu();
        DataStore.Tutorial.SetTutorialData(new(isDone: true));
        ItemPatternBehaviourManager.I.AddItemToUser(
            [.. Enumerable.Range(4, 5).Select(resin => new ItemPatternData(ItemType.Material, resin, 4)), .. new[] { BestKnife, Knife, Knife, Knife, Knife, Knife }.Select(id => new ItemPatternData(ItemType.Weapon, id, 1))]);
        var knife = DataStore.Weapon.GetAllList().First(weapon => weapon.WeaponId == Knife);
        (knife.WeaponLevel, knife.Experience) = (TopLevel, 10_000);
        DataStore.Weapon.SaveList(knife);
        var basket = DataStore.Weapon.GetAllDeck()[0];
        basket.IndexList[0] = knife.Index;
        DataStore.Weapon.SaveDeck(basket.DeckIndex, basket);
        game.EnterMenu();
        var round = new DailyRound();
        using var steps = round.FillBasket().Concat(round.GraftBasket()).Concat(round.FeedBasket()).GetEnumerator();
        game.RunUntil(() => !steps.MoveNext(), 40_000);
        var weapons = DataStore.Weapon.GetAllList();
        var carried = DataStore.Weapon.GetDeck(basket.DeckIndex)!.IndexList.Select(index => weapons.Find(weapon => weapon.Index == index)!).ToList();
        Assert.Equal(BestKnife, carried[0].WeaponId);
        // Four of a kind are carried.
        Assert.Equal(2, carried.Find(weapon => weapon.WeaponId == NextKnife)?.LimitBreak);
        LoggedErrors.AssertNone();
    }

    /// <summary>Else a day that was broken off could never be lived again.</summary>
    [Fact]
    public void Nobody_waits_for_a_party_that_is_still_out()
    {
        game.EnterMenu();
        DataStore.PunitiveForce.AddPunitiveData(new() { Id = 1, IsSortie = true, ReturnTime = Director.I.UserCommon.GetNowTime() + 3600 });
        var round = new DailyRound();
        Assert.Empty(round.MeetParty().Concat(round.SendParty()));
    }
}
