namespace Tessaron.Engine;

using System.Globalization;

/// <summary>Writes pictures of the window, so that somebody can look at a run later. Their names tell the seconds since the start.</summary>
public sealed class WindowPictures : Component
{
    readonly List<Task> writing = [];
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
        pictures.StartRoutine(pictures.Take());
    }

    protected internal override void OnDestroyed() => Task.WaitAll(writing);

    IEnumerator<Wait> Take()
    {
        while (true)
        {
            yield return Wait.EndOfFrame;
            if (Time.UnscaledNow < due)
                continue;
            due = Math.Max(due + seconds, Time.UnscaledNow);
            var picture = Drawing.Capture();
            string path = Path.Combine(folder, string.Create(CultureInfo.InvariantCulture, $"{Time.UnscaledNow:0000.00}.png"));
            if (picture.Width > 0)
                writing.Add(Task.Run(() => File.WriteAllBytes(path, picture.EncodePng())));
        }
    }
}
