/*
 * Checks the picture, figure, motion and animator files of the content folders. All tests but the
 * animators' are queries that yield a line of text for each fault and hand them to
 * Faults.AssertNone. Pictures supplies the SVG files to the palette and drawing tests, FaultOf
 * turns a failed load into such a line, and IsClosed judges the loops.
 */
namespace Tessaron.Tests;

using System.Text.RegularExpressions;
using Tessaron.Engine;

/// <summary>The rules of our art, so that new pictures belong to the family and figures do what the game asks of them.</summary>
public partial class ArtTests
{
    const string Ink = "#2B1840";

    /// <summary>
    /// Pictures in a folder that isn't named here are left out of the palette and drawing tests.
    /// </summary>
    static readonly string[] folders = ["backgrounds", "field", "figures", "knacks", "portraits", "shots", "tiles", "ui", "weapons"];

    [Fact]
    public void Pictures_use_the_palette_and_backgrounds_have_no_ink()
    {
        // Colours are compared as text, so their case counts: #2b1840 isn't #2B1840.
        var palette = Colors().Matches(File.ReadAllText(Content.PathOf("palette.svg"))).Select(match => match.Value).Append("#FFFFFF").ToHashSet();
        Faults.AssertNone(
            from file in Pictures()
            let isBackground = Directory.GetParent(file)!.Name == "backgrounds"
            from line in File.ReadLines(file).Index()
            from Match color in Colors().Matches(line.Item)
            where isBackground ? color.Value == Ink : !palette.Contains(color.Value)
            select $"{file}({line.Index + 1}): {color.Value} {(isBackground ? "is for what can be touched" : "isn't in the palette")}");
    }

    [Fact]
    public void Pictures_can_be_drawn() => Faults.AssertNone(Pictures().Select(FaultOf).OfType<string>());

    /// <summary>
    /// The first case that fits decides. A name is judged by its part before the first hyphen, so
    /// an effect needs no more than Main even if it has an Attack motion, and a hero with an Attack
    /// motion would be asked for Collision_Attack instead of eyes. Bones and polygons count alike.
    /// </summary>
    [Fact]
    public void Figures_have_the_bones_that_the_game_asks_for() => Faults.AssertNone(
        from file in Directory.EnumerateFiles(Content.PathOf("figures"), "*.svg")
        let figure = FigureKit.Read(Path.GetFileNameWithoutExtension(file))
        let names = figure.Skeleton.Bones.Select(bone => bone.Name).Concat(figure.Skeleton.Polygons.Select(polygon => polygon.Name)).ToHashSet()
        from needed in Path.GetFileNameWithoutExtension(file).Split('-')[0] is "effect" or "field" or "gacha" or "growth" or "lobby" or "logo" or "shot" ? ["Main"]
            : figure.MotionNames.Contains("Attack") ? ["Main", "HitScale", "Base", "HPBone", "Collision", "Collision_Attack"]
            : Path.GetFileName(file).StartsWith("hero-") ? ["Main", "HitScale", "Base", "HPBone", "Collision", "Eyes", "EyesShut", "EyesGlad", "EyesAsleep"]
            : new[] { "Main", "HitScale", "Base", "HPBone", "Collision" }
        where !names.Contains(needed)
        select $"{file}: {needed} is missing");

    /// <summary>
    /// A last key exactly at the end is fine. A track with both faults is reported once, for its
    /// late key.
    /// </summary>
    [Fact]
    public void Motions_end_in_time_and_loops_dont_jump() => Faults.AssertNone(
        from file in Directory.EnumerateFiles(Content.PathOf("motions"))
        from motion in MotionReader.Read(File.ReadAllBytes(file), file).Values
        from track in motion.Tracks
        let fault = track.Keys[^1].Time > motion.Seconds ? "has a key after the end"
            : motion.IsLoop && !IsClosed(track, motion.Seconds) ? "jumps where the loop closes" : null
        where fault != null
        select $"{file}: {motion.Name}, {track.Target}, {track.Channel} {fault}");

    [Fact]
    public void Animators_can_be_read() => Assert.All(Directory.EnumerateFiles(Content.PathOf("animators")),
        file => Assert.NotNull(AnimatorMachine.Find(Path.GetFileNameWithoutExtension(file))));

    static IEnumerable<string> Pictures() => folders.SelectMany(folder => Directory.EnumerateFiles(Content.PathOf(folder), "*.svg", SearchOption.AllDirectories));

    static string? FaultOf(string file)
    {
        // Only a PictureException becomes text; any other exception ends the test at that file.
        try
        {
            Picture.Load(file);
            return null;
        }
        catch (PictureException fault)
        {
            return fault.Message;
        }
    }

    /// <summary>Whole turns lead back to the same picture.</summary>
    static bool IsClosed(MotionTrack track, float end)
    {
        // A turn from 10 to 370 differs by 360 and is closed, one from 10 to 350 isn't. On other
        // channels start and end must be equal.
        var (from, to) = (track.At(0), track.At(end));
        return from == to || (track.Channel == MotionChannel.Turn && (to.X - from.X) % 360 == 0);
    }

    [GeneratedRegex("#[0-9A-Fa-f]{6}")]
    private static partial Regex Colors();
}
