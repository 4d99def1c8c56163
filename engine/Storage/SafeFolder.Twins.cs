namespace Tessaron.Engine;

// Each file has a twin. It is renewed as soon as the disk has a new version for certain, before the kept one is forgotten: so a
// file without a kept version is the same as its twin, and a damaged one comes back without any loss.
sealed partial class SafeFolder
{
    /// <summary>At most so long apart lie the times of files that were saved at one stroke.</summary>
    static readonly TimeSpan OneCommit = TimeSpan.FromSeconds(1);

    /// <summary>One at a time: an older version mustn't come last.</summary>
    readonly Lock flushing = new();

    /// <summary>Files whose twins may be missing or old, since another version of the game or the player has been at work here.</summary>
    IReadOnlyCollection<string> doubted = [];

    /// <summary>Compares these files with their twins at the next flush.</summary>
    public void Doubt(IReadOnlyCollection<string> names)
    {
        doubted = names;
        AskForFlush();
    }

    /// <summary>
    /// Programs that keep folders of two machines alike may bring back an older file alone. It makes room for its newer twin if the
    /// others have gone on since. Otherwise the player may have gone back to an older folder, and the twin is kept aside. So it is
    /// where the file came without its time, and may be an older one.
    /// </summary>
    /// <param name="mark">The file that tells whether the folder as a whole is as it was last.</param>
    public void MendOld(IReadOnlyCollection<string> names, string mark)
    {
        lock (flushing)
        {
            var changed = names.Where(IsUnlikeTwin).ToList();
            if (changed.Count == 0)
                return;
            var old = changed.Where(name => TimeOf(PlaceOf(name)) < TimeOf(TwinOf(name))).ToList();
            var last = names.Max(name => TimeOf(PlaceOf(name))) + OneCommit;
            foreach (string name in changed)
                if (old.Contains(name) && !old.Contains(mark) && TimeOf(TwinOf(name)) <= last)
                {
                    PutAside(PlaceOf(name));
                    File.Copy(TwinOf(name), PlaceOf(name));
                }
                else if (old.Contains(name) || !changed.Contains(mark))
                    File.Copy(TwinOf(name), FindFreeName(name));
        }
    }

    /// <summary>Replaces a file that something else has damaged or taken away by its twin. False if there is none that fits the other files.</summary>
    /// <exception cref="IOException">The disk refuses it.</exception>
    public bool PutBack(string name)
    {
        lock (flushing)
        lock (gate)
        {
            if (unflushed.Contains(name) || ReadFile(TwinOf(name)) is not { } twin || !isSound(name, twin) || !AreTwinsNew())
                return false;
            string source = In(written, name), place = PlaceOf(name);
            File.WriteAllBytes(source, twin);
            ClearPlace(place);
            File.Move(source, place, true);
        }
        Log.Warning($"The file \"{name}\" was damaged or gone. Its twin takes its place.");
        return true;
    }

    /// <summary>Whether no file has gone on without its twin. What is damaged tells nothing.</summary>
    bool AreTwinsNew() => Directory.GetFiles(twins).Select(NameOf).Where(name => !unflushed.Contains(name)).All(name =>
        FindRefusal(PlaceOf(name)) != null
        || Read(name) is not { } contents || !isSound(name, contents)
        || ReadFile(TwinOf(name)) is not { } twin || !isSound(name, twin)
        || contents.AsSpan().SequenceEqual(twin));

    /// <summary>The game gives both the same time.</summary>
    bool IsUnlikeTwin(string name)
    {
        string place = PlaceOf(name), twin = TwinOf(name);
        return !unflushed.Contains(name) && File.Exists(place) && File.Exists(twin)
            && TimeOf(place) != TimeOf(twin)
            && ReadFile(place) is { } contents && ReadFile(twin) is { } saved && !contents.AsSpan().SequenceEqual(saved)
            && isSound(name, contents) && isSound(name, saved);
    }

    static DateTime TimeOf(string path) => File.GetLastWriteTimeUtc(path);

    void RenewTwin(string name, bool isChanged)
    {
        byte[]? contents = Read(name);
        if (contents == null && isChanged)
            File.Delete(TwinOf(name));
        else if (contents != null && isSound(name, contents))
        {
            ClearPlace(TwinOf(name));
            if (FindRefusal(TwinOf(name)) != null)
                File.Delete(TwinOf(name));
            if (!contents.AsSpan().SequenceEqual(ReadFile(TwinOf(name))))
                File.WriteAllBytes(TwinOf(name), contents);
            var time = TimeOf(PlaceOf(name));
            if (TimeOf(TwinOf(name)) != time)
                File.SetLastWriteTimeUtc(TwinOf(name), time);
        }
        else if (isChanged)
            throw new IOException($"The disk has damaged the file \"{name}\".");
    }

    string TwinOf(string name) => In(twins, name);
}
