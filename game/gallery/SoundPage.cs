/*
 * Lists the text files of the sound folder by name and first line, and plays one at a time through
 * a single emitter. The name of what sounds is kept in played, which is null in silence: Play sets
 * it, and OnFrame clears it when the voice has ended. Each change is followed by a refresh,
 * because Show reads played to mark the cell.
 */
namespace Tessaron.Gallery;

using Tessaron.Engine;

/// <summary>All sounds and pieces of music, to be heard at a tap; a second tap stops what goes on.</summary>
public sealed class SoundPage : Component
{
    const string Band = "band";

    public RecyclingList List;
    public SoundEmitter Player;

    string[] names, titles;
    string? played;

    protected override void OnStarted()
    {
        string[] files = [.. Directory.EnumerateFiles(Content.PathOf("sound"), "*.txt").Where(file => Path.GetFileNameWithoutExtension(file) != Band).Order(StringComparer.Ordinal)];
        names = Array.ConvertAll(files, file => Path.GetFileNameWithoutExtension(file));
        // Same order as the names, since both are read by one index. First throws on an empty
        // file, so each needs a title line.
        titles = Array.ConvertAll(files, file => File.ReadLines(file).First().TrimStart('#', ' '));
        List.Fill(names.Length, Show);
    }

    protected override void OnFrame()
    {
        if (played == null || Player.Voice.IsPlaying)
            return;
        played = null;
        List.Refresh();
    }

    void Show(CanvasRect cell, int index)
    {
        // Only the first colon divides: "Rain: slow: soft" gives "Rain" and "slow: soft". Without
        // a colon the story stays empty.
        string[] parts = titles[index].Split(':', 2, StringSplitOptions.TrimEntries);
        cell.Object.Find("Face/On")!.IsActiveSelf = names[index] == played;
        cell.Object.Find("Number")!.Get<Label>()!.Text = names[index];
        cell.Object.Find("Name")!.Get<Label>()!.Text = parts[0];
        cell.Object.Find("Story")!.Get<Label>()!.Text = parts.Length > 1 ? parts[1] : "";
        cell.Get<Button>()!.Clicked = () => _ = Play(names[index]);
    }

    async Task Play(string name)
    {
        // Compared before played is cleared below, or no tap would count as the second.
        bool isSecondTap = name == played;
        Player.Voice.Stop();
        played = null;
        // Loading takes time in which the page may be closed, hence the test for life after the
        // await and again before the refresh.
        if (!isSecondTap && await Audio.Load(name) is { } clip && this.IsAlive())
        {
            Player.Play(clip);
            played = name;
        }
        if (this.IsAlive())
            List.Refresh();
    }
}
