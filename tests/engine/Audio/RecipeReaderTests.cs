/*
 * Checks the path from a recipe's text to notes: RecipeReader resolves the recipes it uses and
 * reports mistakes with name and line, and Score turns the words of a part into pitches and beats.
 * A recipe's text comes from a function by name, and null means there is none.
 */
namespace Tessaron.Tests;

using Tessaron.Engine;

public class RecipeReaderTests
{
    const string Note = "sound a\nwave sine\namp 1 0~50\n";

    [Theory]
    [InlineData("wvae 1\n", "x.txt:1: 'wvae'")]
    [InlineData("loud\n", "x.txt:1: 'loud' needs")]
    [InlineData("loud -2o\n", "x.txt:1: '-2o'")]
    [InlineData("\n\nwave sine\n", "x.txt:3: 'wave' needs an 'amp'")]
    [InlineData("wave sine\namp 0 1:5\n", "x.txt:2: '1:5'")]
    [InlineData("wave sine\npitch H4\namp 0~5\n", "x.txt:2: 'H4'")]
    [InlineData("wave sine\npitch -3\namp 0~5\n", "x.txt:2: '-3'")]
    [InlineData("use y\n", "x.txt:1: there is no recipe y")]
    [InlineData("use x\n", "x.txt:1: x uses itself")]
    [InlineData(Note + "part A\nb | x |\n", "x.txt:5: there is no sound b")]
    [InlineData(Note + "part A\na | x y |\n", "x.txt:5: 'y'")]
    [InlineData(Note + "part A\na | [x |\n", "x.txt:5: a [")]
    [InlineData(Note + "part A\na | = |\n", "x.txt:5: there is no bar")]
    [InlineData(Note + "part A like B\n", "x.txt:4: there is no part B")]
    [InlineData(Note + "play A\n", "x.txt:4: there is no part A")]
    [InlineData("loud -20\n", "x.txt: it makes no sound")]
    [InlineData("sound a\ngain 3\n", "x.txt: the sound a has no")]
    public void MistakesAreNamedWithTheirLine(string recipe, string message)
    {
        var mistake = Assert.Throws<RecipeException>(() => RecipeReader.Read("x", name => name == "x" ? recipe : null));
        Assert.StartsWith(message, mistake.Message);
    }

    /// <summary>
    /// The recipe's own loudness of -10 replaces the -20 it takes over, while the takes stay. Sound
    /// b has the single layer of a, to which the noise adds nothing.
    /// </summary>
    [Fact]
    public void UsedRecipesAreTakenOver()
    {
        var recipe = Read("use base\nloud -10\nnoise\namp 1 0~9\nsound b like a\ngain -3",
            ("base", "loud -20\ntakes 0 1\n" + Note));

        Assert.Equal(-10, recipe.Loudness);
        Assert.Equal([0, 1], recipe.Takes);
        Assert.Single(recipe.Instruments["b"].Layers);
        Assert.Equal(-3, recipe.Instruments["b"].Gain);
    }

    /// <summary>
    /// Pitches count semitones from A4: C5 is 3, E5 is 7, G5 is 10. Numbers climb the chord's tones
    /// past the octave, so for Am 4 is A5 = 12 and 5 is C6 = 15.
    /// </summary>
    [Theory]
    [InlineData("C", "*", "3 7 10")]      // from A4 up: C5 E5 G5
    [InlineData("Em", "*", "2 7 10")]     // B4 E5 G5: the nearest place of each tone
    [InlineData("Am", "1 3 4 5", "0 7 12 15")]
    [InlineData("D/F#", "r R q", "9 21 0")]
    [InlineData("C", "F#5 A4+E5 Bb4", "9 0 7 1")]
    public void WordsBecomeNotes(string chord, string words, string pitches)
    {
        var score = new Score(Read(Note + $"part A\nchords | {chord} |\na | {words} |"));

        Assert.Equal(pitches, string.Join(' ', score.Tracks.Single().Notes.SelectMany(note => note.Pitches)));
    }

    /// <summary>
    /// The first bar has four words of one beat each, and the brackets divide theirs by three. A
    /// dash prolongs what stands before it: the x in brackets lasts 0.67, and the silence runs on
    /// into the second bar, whose two words take two beats each.
    /// </summary>
    [Fact]
    public void WordsOfABarShareItsTime()
    {
        var score = new Score(Read(Note + "part A\na | x [x - x] .. - | - x |"));

        var notes = score.Tracks.Single().Notes.Where(note => !note.IsSilent).Select(note => $"{note.Beat:0.##}:{note.Beats:0.##}");
        Assert.Equal("0:1 1:0.67 1.67:0.33 6:2", string.Join(' ', notes));
    }

    /// <summary>
    /// For an unknown name FirstOrDefault gives an empty pair, whose Text is null.
    /// </summary>
    static SoundRecipe Read(string text, params (string Name, string Text)[] others) =>
        RecipeReader.Read("x", name => name == "x" ? text : others.FirstOrDefault(other => other.Name == name).Text);
}
