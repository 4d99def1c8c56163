/*
 * Raises one hero on the sheet and weighs what was gained against what it cost. Open puts hero and
 * level into GalleryMenu.FirstPage, loads HeroSheets and waits for the level button. The tests
 * then call the handlers of buttons and dialogs directly, often without a frame in between, and
 * read the result from the stores. They note gold and counts beforehand and compare differences,
 * so they don't depend on how much the page gives.
 */
namespace Tessaron.Tests;

using Tessaron.Character;
using Tessaron.Character.CharacterDetail;
using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Gallery;
using Tessaron.MainMenu;
using Tessaron.Util;

/// <summary>A player who has plenty of everything raises a hero.</summary>
[Collection("game")]
public sealed class HeroSheetTests : IDisposable
{
    const int Russet = 101, Compost = 9, FireResin = 4, HeartSeed = (int)ItemKind.HpSeed, ReturnedSeed = (int)ItemKind.HpSeedReset, Wax = (int)ItemKind.RareLimitOver;

    readonly StartedGame game = new();

    public void Dispose()
    {
        GalleryMenu.FirstPage = "";
        game.Dispose();
    }

    /// <summary>
    /// Asks the store again at each access, so a comparison after a step sees the hero as saved by
    /// then.
    /// </summary>
    static UserCharacterData Saved => DataStore.Character.GetCharacter(Russet)!;
    static long Gold => DataStore.User.GetTotalGold();
    /// <summary>
    /// A standard dialog is the sign of a refusal. The question before seeds are returned opens the
    /// same kind, so there this only says that a dialog has come.
    /// </summary>
    static bool IsRefused => Scene.Find<StandardCommonDialog>() != null;

    [Fact]
    public void A_level_costs_gold_and_compost_and_each_tenth_brings_alliance_points()
    {
        Open(9);
        var (gold, compost, points) = (Gold, Count(ItemType.Material, Compost), DataStore.AllianceBoost.GetAlliancePoint());
        LevelUp();
        // The step from 9 to 10 costs 1,500 gold and 2 compost and brings 6 points; the next one,
        // to 11, must leave the points where they are.
        Assert.Equal((10, gold - 1_500, compost - 2, points + 6), (Saved.Level, Gold, Count(ItemType.Material, Compost), DataStore.AllianceBoost.GetAlliancePoint()));
        LevelUp();
        Assert.Equal((11, points + 6), (Saved.Level, DataStore.AllianceBoost.GetAlliancePoint()));
        Assert.False(IsRefused);
    }

    [Fact]
    public void Levels_in_quick_succession_ring_one_after_the_other()
    {
        Open(9);
        game.RunUntil(() => Director.I.Sound.IsLoadedSE(SeDefine.CharacterLevelUp));
        LevelUp();
        game.Run(10);
        LevelUp();
        // Two levels ten frames apart may leave just one player with this sound; a second one
        // would ring over the first.
        Assert.Single(Director.I.Sound.SeSoundPlayers, player => player.Se == SeDefine.CharacterLevelUp);
    }

    [Fact]
    public void A_level_that_could_not_be_saved_is_not_kept_by_the_next_one()
    {
        Open(9);
        // The increment happens while the message is built, so the hero passed in already stands
        // at 10 when the exception is thrown. If that stuck, the next level would make 11.
        Assert.Throws<IOException>(() => CharacterDetailSingleManager.I.Grow([], user => throw new IOException($"No room for level {++user.Level}."), 0, null));
        LevelUp();
        Assert.Equal(10, Saved.Level);
    }

    /// <summary>A tap trusts nothing that was drawn before.</summary>
    [Theory]
    [InlineData(50, 99, 500_000, 120, false, false)]
    [InlineData(9, 7, 500_000, 120, false, true)]
    [InlineData(9, 8, 1_499, 120, false, true)]
    [InlineData(9, 8, 500_000, 1, false, true)]
    [InlineData(9, 8, 1_499, 1, false, true)]
    [InlineData(9, 99, 500_000, 120, true, true)]
    public void No_level_comes_for_nothing(int level, int rank, int gold, int compost, bool isAway, bool isRefused)
    {
        Open(level, isAway ? SendAway : null);
        DataStore.User.SetUserRank(rank);
        // Spends down to the exact amount after the sheet was drawn, so what it shows is out of
        // date. Three rows miss by one: rank 7 instead of 8, 1,499 gold of 1,500, 1 compost of 2.
        // At level 50 nothing is taken either, but no dialog opens.
        DataStore.User.UseGold(Gold - gold);
        ItemPatternBehaviourManager.I.RemoveItemToUser(ItemType.Material, Compost, Count(ItemType.Material, Compost) - compost);
        LevelUp();
        Assert.Equal((level, gold, compost, isRefused), (Saved.Level, (int)Gold, (int)Count(ItemType.Material, Compost), IsRefused));
    }

    /// <summary>Keys only get to what can be pressed. To a finger, too, it is the first reason.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Whoever_plays_with_keys_reads_why_a_hero_who_is_away_gets_no_seeds(bool areThereSeeds)
    {
        Open(1, SendAway);
        // Returned seeds can be planted as well, so both kinds have to go before there are none.
        if (!areThereSeeds)
            foreach (var (type, id) in new[] { (ItemType.StatusUp, HeartSeed), (ItemType.Special, ReturnedSeed) })
                ItemPatternBehaviourManager.I.RemoveItemToUser(type, id, Count(type, id));
        CharacterDetailSingleManager.I.OpenStatusUpDialog(SeedStatus.Hp);
        game.Run(60);
        // Stops as soon as Plant has the focus, since one more step down would send Enter
        // elsewhere.
        for (int i = 0; i < 5 && KeyFocus.Current?.Name != "Plant"; i++)
            game.Press(Key.Down);
        game.Press(Key.Enter);
        game.Run(60);
        Assert.True(IsRefused);
    }

    [Fact]
    public void Traits_and_knacks_open_once_and_for_their_price()
    {
        Open(4);
        var shown = CharacterDetailSingleManager.I;
        shown.OpenMagicSkillOpenDialog(2);
        // One level short: the press must change nothing. The dialog stays open, and the loop
        // below presses the same one once level 5 is reached.
        Press<MagicSkillOpenDialog>("Yes");
        Assert.False(Saved.OpenMagicSkills[2]);
        LevelUp();
        // Counted after the level, which takes compost itself. The two rounds together may cost 3
        // compost and 10 resin, the price of one.
        var (compost, resin) = (Count(ItemType.Material, Compost), Count(ItemType.Material, FireResin));
        for (int i = 0; i < 2; i++)
        {
            Press<MagicSkillOpenDialog>("Yes");
            shown.OpenTechnicalAttackOpenDialog(0);
            Press<TechnicalAttackOpenDialog>("Yes");
        }
        Assert.Equal((true, true), (Saved.OpenMagicSkills[2], Saved.OpenTechnicalAttacks[0]));
        Assert.Equal((compost - 3, resin - 10), (Count(ItemType.Material, Compost), Count(ItemType.Material, FireResin)));
    }

    /// <summary>Only the medal can be pressed beside it, which explains itself once more.</summary>
    [Fact]
    public void Enter_closes_what_explains_a_knack()
    {
        Open(5);
        var heroes = CharacterBehaviourManager.I;
        heroes.OpenTechnicalAttackDetailDialog(heroes.TechnicalDataDic[heroes.GetCharaData(Russet).TechnicalAttackList[0].TechnicalAttackId], default);
        game.Run(60);
        game.Press(Key.Enter);
        game.Run(60);
        Assert.Empty(Scene.FindAll<TechnicalAttackDetailDialog>());
    }

    [Fact]
    public void What_a_hero_has_learnt_is_called_by_its_name()
    {
        Open(5);
        var shown = CharacterDetailSingleManager.I;
        shown.OpenMagicSkillOpenDialog(2);
        Press<MagicSkillOpenDialog>("Yes");
        Assert.Contains(shown.SkillDataDic[shown.CharacterData.MagicSkillList[2].MagicSkill].SkillName, Told());
        shown.OpenTechnicalAttackOpenDialog(0);
        Press<TechnicalAttackOpenDialog>("Yes");
        Assert.Contains(shown.TechnicalDataDic[shown.CharacterData.TechnicalAttackList[0].TechnicalAttackId].TechnicalAttackName, Told());

        static string? Told() => ScriptTarget.FindText("UnLockDialog/Window/Text");
    }

    [Fact]
    public void Returned_seeds_go_first_and_ten_fill_the_pot()
    {
        Open(1);
        // Leaves one returned seed, so of eleven presses the first takes that one, the next nine
        // take ordinary seeds, and the last finds the pot full at 10.
        ItemPatternBehaviourManager.I.RemoveItemToUser(ItemType.Special, ReturnedSeed, Count(ItemType.Special, ReturnedSeed) - 1);
        var (seeds, gold, points) = (Count(ItemType.StatusUp, HeartSeed), Gold, DataStore.AllianceBoost.GetAlliancePoint());
        CharacterDetailSingleManager.I.OpenStatusUpDialog(SeedStatus.Hp);
        for (int i = 0; i < 11; i++)
            Press<StatusUpDialog>("Plant");
        Assert.Equal((10, 0, seeds - 9), (Saved.UpCountHp, Count(ItemType.Special, ReturnedSeed), Count(ItemType.StatusUp, HeartSeed)));
        Assert.Equal((gold - 19_000, points + 9), (Gold, DataStore.AllianceBoost.GetAlliancePoint()));

        Scene.Find<SeedResetButton>()!.OnClickButton();
        game.RunUntil(() => IsRefused);
        Scene.Find<StandardCommonDialog>()!.GetButton(1)!.ClickCallback!();
        // All ten come back as returned seeds, the nine ordinary ones too, and the 19,000 gold
        // stays spent.
        Assert.Equal((0, 10, gold - 19_000), (Saved.UpCountHp, Count(ItemType.Special, ReturnedSeed), Gold));
    }

    [Fact]
    public void Grafts_take_twins_and_wax_for_those_who_are_missing()
    {
        Open(1);
        long wax = Count(ItemType.LimitOver, Wax);
        CharacterDetailSingleManager.I.OpenCharaLimitUpDialog();
        var dialog = Scene.Find<CharaLimitUpDialog>()!;
        dialog.OnClickLimitUp();
        dialog.OnClickLimitUp();
        Assert.Equal((2, 0, wax), (Saved.OverLimitCount, Saved.HaveCount, Count(ItemType.LimitOver, Wax)));
        // With no twin left and the box for wax not ticked, a third press does nothing; ticked,
        // the same press takes 3 wax.
        dialog.OnClickLimitUp();
        Assert.Equal(2, Saved.OverLimitCount);
        dialog.Object.Find("Window/Wax")!.Get<CheckBox>()!.IsOn = true;
        dialog.OnClickLimitUp();
        Assert.Equal((3, wax - 3), (Saved.OverLimitCount, Count(ItemType.LimitOver, Wax)));
    }

    static long Count(ItemType type, int id) => ItemPatternBehaviourManager.I.GetStockCount(type, id);

    static void SendAway() => DataStore.PunitiveForce.AddPunitiveData(new() { IsSortie = true, CharacterList = [Russet] });

    static void LevelUp() => Scene.Find<LvUpButton>()!.OnClickLvUp();

    /// <summary>
    /// Throws if no such dialog is open, so a press also proves that it is there.
    /// </summary>
    static void Press<T>(string button) where T : CommonDialog =>
        Scene.Find<T>()!.Object.Find($"Window/{button}")!.Get<CommonButton>()!.ClickCallback!();

    void Open(int level, Action? before = null)
    {
        // Has to run before the scene loads, so that the sheet is built with the hero already
        // away.
        before?.Invoke();
        GalleryMenu.FirstPage = $"{Russet} {level}";
        _ = Scene.Load("HeroSheets");
        game.RunUntil(() => Scene.Find<LvUpButton>() is { Object.IsActive: true });
    }
}
