/*
 * Checks which lesson the hero sheet gives for a hero's level and the presents already had, and
 * what can be tapped during it. Each test names a hero and a page in GalleryMenu.FirstPage and
 * loads HeroSheets. Level, flags and stock are changed only once the sheet is there, and frames
 * have to run before the lesson is looked for.
 */
namespace Tessaron.Tests;

using Tessaron.Character.CharacterDetail;
using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Gallery;
using Tessaron.MainMenu;
using Tessaron.Util;

[Collection("game")]
public sealed class HeroLessonTests : IDisposable
{
    const int Russet = 101, Fig = 201;

    readonly StartedGame game = new();

    public void Dispose()
    {
        // The field is static and would carry the page over into the next test.
        GalleryMenu.FirstPage = "";
        game.Dispose();
    }

    /// <summary>Whoever broke a lesson off gets no present twice, and goes on where it makes sense.</summary>
    /// <param name="given">The presents that the player has had: for levels, a trait, a knack.</param>
    /// <param name="title">What is taught then, if anything.</param>
    [Theory]
    [InlineData(Russet, 1, 0, "CharacterDetail_Title_1")]
    [InlineData(Russet, 7, 0, "CharacterDetail_Title_3")]
    [InlineData(Russet, 4, 1, null)]
    [InlineData(Russet, 5, 1, "CharacterDetail_Title_3")]
    [InlineData(Russet, 5, 2, "CharacterDetail_Title_4")]
    [InlineData(Russet, 5, 3, "CharacterSeed_Title_1")]
    [InlineData(Fig, 1, 0, null)]
    public void The_sheet_teaches_what_is_due(int hero, int level, int given, string? title)
    {
        GalleryMenu.FirstPage = $"{hero} lesson";
        _ = Scene.Load("HeroSheets");
        game.RunUntil(() => Scene.Find<LvUpButton>() is { Object.IsActive: true });
        CharacterDetailSingleManager.I.UserCharacterData.Level = level;
        // The number counts presents in a fixed order: 2 sets the flags for levels and the trait
        // but not the last one, and title 4 is due. No frame runs between level and flags, so the
        // game meets both together.
        DataStore.Tutorial.SetTutorialData(new() { CharacterLevelUpTutorial = given > 0, CharacterMagicSkillTutorial = given > 1, CharacterDetailTutorial = given > 2 });
        game.Run(120);
        string? expected = title != null ? Texts.Find($"Tutorial/Tutorial_{title}") : null;
        // Without a dialog the whole chain yields null, which is what a row without a title
        // expects.
        Assert.Equal(expected, Scene.Find<TutorialMessageDialog>()?.Object.Find("Window/Title/Text")!.Get<Label>()!.Text);
    }

    [Fact]
    public void Only_what_there_is_a_seed_for_can_be_tapped()
    {
        GalleryMenu.FirstPage = $"{Russet} lesson";
        _ = Scene.Load("HeroSheets");
        game.RunUntil(() => Scene.Find<LvUpButton>() is { Object.IsActive: true });
        var road = ItemPatternBehaviourManager.I;
        // Takes away exactly the stock there is, so these two kinds stand at zero, while the
        // attack seeds added next are at least one.
        foreach (var seed in new[] { ItemKind.HpSeed, ItemKind.LuckSeed })
            road.RemoveItemToUser(ItemType.StatusUp, (int)seed, (int)road.GetStockCount(ItemType.StatusUp, (int)seed));
        road.AddItemToUser(ItemType.StatusUp, (int)ItemKind.AttackSeed, 1);
        DataStore.Tutorial.SetTutorialData(new() { CharacterDetailTutorial = true });
        game.Run(120);
        Scene.Find<CharacterDetailTutorialManager>()!.StartCharacterDetailTutorial();
        game.Run(30);
        Assert.True(game.Tap("LessonMessage/Anywhere"));
        game.Run(30);
        Assert.Equal(["AttackSeeds"], new[] { "HpSeeds", "AttackSeeds", "LuckSeeds" }.Where(pot => ScriptTarget.Find(pot) != null));
    }

    [Fact]
    public void A_second_pot_opened_at_once_is_not_explained_again()
    {
        GalleryMenu.FirstPage = $"{Russet} seeds";
        _ = Scene.Load("HeroSheets");
        foreach (string tap in new[] { "LessonMessage/Anywhere", "HpSeeds", "LessonMessage/Anywhere" })
            game.WaitAndTap(tap);
        game.PressBack();
        game.WaitAndTap("AttackSeeds");
        // The frames give a message time to appear; asked at once, the null would prove nothing.
        game.Run(40);
        Assert.Null(ScriptTarget.Find("LessonMessage/Anywhere"));
    }
}
