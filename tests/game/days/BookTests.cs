/*
 * Checks the order of the weapon book and the payment of a reward in the character book. For the
 * first, short texts are read into weapon rows, sorted into pages by WeaponBookOrder and written
 * back as text, so that input and result can be compared at a glance. The second test needs a
 * started game and plays the claim through its scene.
 */
namespace Tessaron.Tests;

using Tessaron.Book;
using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;

[Collection("game")]
public sealed class BookTests
{
    /// <summary>
    /// A row marked "?" starts at exactly this time, and GetPages is asked for the same time. A
    /// weapon whose time equals now is therefore still left out.
    /// </summary>
    const long Now = 100;

    /// <summary>Weapons are written as kind, number, and what they become; "2!" stands in the second series, "?" comes out later.</summary>
    [Theory]
    [InlineData("S1 S2 B3", "S1 S2 B3")]
    [InlineData("S1 S2 S3! B4!", "S1 S2 | S3 B4")]
    [InlineData("B1 S2", "S2 B1")]
    [InlineData("S1>5 S2 S5", "S1 S5 S2")]
    [InlineData("S1>5 S2>5? S5?", "S1")]
    [InlineData("S1>5? S5 S2", "S2")]
    [InlineData("S1>5 S2 S5>1", "S1 S5 S2")]
    [InlineData("S1>9 S2 S9!", "S1 S9 S2")]
    [InlineData("S1 S2 S3 S4 S5 S6 S7 B1 B2 B3 B4 B5 B6", "S1 S2 S3 S4 S5 S6 S7 | B1 B2 B3 B4 B5 B6")]
    [InlineData("S1 S2 S3 S4 S5 S6>20 S7 S8 S9 S10 S11 S12 S20", "S1 S2 S3 S4 S5 S6 S20 | S7 S8 S9 S10 S11 S12")]
    [InlineData("", "")]
    public void Weapons_share_a_page_by_series_kind_and_family(string weapons, string pages)
    {
        var rows = weapons.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(Read).ToList();
        // A row counts as evolved if one with a lower id leads to it. In "S1>5 S2 S5>1" that holds
        // for S5 but not for S1, so a circle still has a beginning.
        foreach (var row in rows)
            row.EvolutionCount = rows.Exists(other => other.NextEvolution == row.Id && other.Id < row.Id) ? 1 : 0;
        // Thirteen rows are too many for one page. Seven swords and six bombs part by kind, while
        // S20 stays beside S6, from which it comes, and the break follows it.
        var book = WeaponBookOrder.GetPages(rows, Now);
        Assert.Equal(pages, string.Join(" | ", book.Select(page => string.Join(' ', page.Select(Write)))));
    }

    [Fact]
    public void A_gift_of_a_book_is_paid_once_with_its_mark()
    {
        using var game = new StartedGame();
        game.EnterMenu();
        // Exactly as many heroes are saved as the reward asks for.
        foreach (int id in DataStore.Character.LoadMaster().Select(hero => hero.Id).Take(CharacterBookManager.RewardConditionsCharacterCount))
            DataStore.Character.SaveCharacter(new() { Id = id });
        long gems = DataStore.User.GetTotalGem();
        _ = Scene.Load(nameof(SceneName.CharacterBook));
        game.RunUntil(() => Scene.IsLoaded(nameof(SceneName.CharacterBook)) && ScriptTarget.Find("Claim") != null);
        using var saves = new SavePoints(game.Files);
        Assert.True(game.Tap("Claim"));
        game.Run(60);
        Assert.Null(ScriptTarget.Find("Claim"));
        LoggedErrors.AssertNone();
        // The mark and the 60 gems must turn up in the same saved state. With either one alone,
        // the gift could be lost or paid twice.
        Assert.Equal([(0, gems), (1, gems + 60)], saves.Look(() => (DataStore.Character.GetCharacterBookReward(), DataStore.User.GetTotalGem())));
    }

    static WeaponData Read(string text)
    {
        // "S1>5?" loses its mark and its letter and splits into 1 and 5. The marks are looked up
        // in the whole text further down.
        string[] parts = text.Trim('!', '?')[1..].Split('>');
        // Bombs get 100 added to their number, so B1 is 101 and doesn't clash with S1. The number
        // after ">" gets nothing added and so names a sword.
        return new()
        {
            WeaponType = text[0] == 'S' ? WeaponType.Sword : WeaponType.Bomb,
            Id = int.Parse(parts[0]) + (text[0] == 'S' ? 0 : 100),
            NextEvolution = parts.Length > 1 ? int.Parse(parts[1]) : 0,
            SeriesId = text.Contains('!') ? 2 : 1,
            StartTimeBook = text.Contains('?') ? Now : 0,
        };
    }

    /// <summary>
    /// The remainder takes the 100 of the bombs off again.
    /// </summary>
    static string Write(WeaponData weapon) => $"{(weapon.WeaponType == WeaponType.Sword ? 'S' : 'B')}{weapon.Id % 100}";
}
