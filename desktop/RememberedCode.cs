namespace Tessaron.Desktop;

using System.Runtime;
using Tessaron.Define;
using Tessaron.Engine;

/// <summary>
/// Lets the runtime note what code the start and each scene call, and compile just that in the next game before it is called.
/// <see cref="EarlyCompilation"/> is for what nobody has seen yet.
/// </summary>
static class RememberedCode
{
    /// <summary>Among the player's files.</summary>
    public const string FolderName = "code";

    /// <summary>A second visit would leave only what was new in it.</summary>
    static readonly HashSet<string> noted = [];

    static string? folder, coming;

    /// <summary>Whether an earlier game has left something.</summary>
    public static bool HasNotes => Directory.Exists(folder);

    /// <summary>To be called as early as possible.</summary>
    /// <param name="notes">A folder, which needn't exist yet.</param>
    public static void Begin(string notes)
    {
        folder = notes;
        ProfileOptimization.SetProfileRoot(notes);
        ProfileOptimization.StartProfile("Start");
    }

    /// <summary>To be called once a frame.</summary>
    public static void Follow()
    {
        if (coming == Scene.Coming)
            return;
        coming = Scene.Coming;
        // The opening leaves time to compile what Home needs, so that belongs to it.
        if (coming is not (null or nameof(SceneName.First)) && Scene.Current.Name != nameof(SceneName.Splash))
            ProfileOptimization.StartProfile(noted.Add(coming) && !EarlyCompilation.IsRunning ? coming : null);
    }

    /// <summary>Nothing is noted until another scene comes.</summary>
    public static void Pause()
    {
        if (folder == null)
            return;
        Directory.CreateDirectory(folder);
        ProfileOptimization.StartProfile(null);
    }
}
