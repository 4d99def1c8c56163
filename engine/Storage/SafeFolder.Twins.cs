namespace Tessaron.Engine;

// Each file has a twin. It is renewed as soon as the disk has a new version for certain, before the kept one is forgotten: so a
// file without a kept version is the same as its twin, and a damaged one comes back without any loss.
sealed partial class SafeFolder
{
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
    /// Programs that keep folders of two machines alike may bring back an older file alone: it makes room for its twin. Where the mark has
    /// changed as well, the player has put another folder here, which counts. The other version is kept aside.
    /// </summary>
    /// <param name="mark">The file that tells whether the folder as a whole is as the game has left it.</param>
    public void MendOld(IReadOnlyCollection<string> names, string mark)
    {
        lock (flushing)
        {
            var changed = names.Where(IsUnlikeTwin).ToList();
            foreach (string name in changed)
                if (changed.Contains(mark))
                    File.Copy(TwinOf(name), FindFreeName(name));
                else
                {
                    PutAside(PlaceOf(name));
                    File.Copy(TwinOf(name), PlaceOf(name));
                }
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
    bool AreTwinsNew() => !Directory.GetFiles(twins).Select(NameOf).Any(name => FindRefusal(PlaceOf(name)) == null && IsUnlikeTwin(name));

    bool IsUnlikeTwin(string name) =>
        !unflushed.Contains(name)
        && Read(name) is { } contents && ReadFile(TwinOf(name)) is { } twin && !contents.AsSpan().SequenceEqual(twin)
        && isSound(name, contents) && isSound(name, twin);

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
        }
        else if (isChanged)
            throw new IOException($"The disk has damaged the file \"{name}\".");
    }

    string TwinOf(string name) => In(twins, name);
}
