namespace Tessaron.Engine;

using System.Globalization;

/// <summary>Writes pictures of the window, so that somebody can look at a run later. Unless they are asked for by name, they are called after the seconds since the start.</summary>
public sealed class WindowPictures : Component
{
    static WindowPictures? current;

    readonly List<Task> writing = [];
    readonly Queue<string> wanted = [];
    string folder = "";
    double seconds, due;

    /// <summary>Begins with the current frame; a host without a window has nothing to show.</summary>
    public static void Start(string folder, double everySeconds)
    {
        Directory.CreateDirectory(folder);
        var holder = new SceneObject("WindowPictures");
        holder.KeepForEver();
        var pictures = holder.Add<WindowPictures>();
        (pictures.folder, pictures.seconds) = (folder, everySeconds);
        pictures.StartRoutine(pictures.Watch());
        current = pictures;
    }

    /// <summary>One more, of this frame. Nothing happens in a run without pictures.</summary>
    public static void Take(string name) => current?.wanted.Enqueue(name);

    protected internal override void OnDestroyed()
    {
        current = null;
        Task.WaitAll(writing);
    }

    IEnumerator<Wait> Watch()
    {
        while (true)
        {
            yield return Wait.EndOfFrame;
            while (wanted.TryDequeue(out string? name))
                Write(name);
            if (Time.UnscaledNow < due)
                continue;
            due = Math.Max(due + seconds, Time.UnscaledNow);
            Write(string.Create(CultureInfo.InvariantCulture, $"{Time.UnscaledNow:0000.00}"));
        }
    }

    void Write(string name)
    {
        var picture = Drawing.Capture();
        if (picture.Width > 0)
            writing.Add(Task.Run(() => File.WriteAllBytes(Path.Combine(folder, name + ".png"), picture.EncodePng())));
    }
}
