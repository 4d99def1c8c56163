namespace Tessaron.Server;

using Tessaron.Engine;

/// <summary>
/// Makes a database usable again that can't be read or written as it lies there. What it replaces is kept beside it, and comes
/// back if nothing has helped.
/// </summary>
/// <param name="copy">An older one.</param>
sealed class FileMender(string path, string copy)
{
    /// <summary>The newest changes stand in the first one for a while. They belong to their file alone and would damage another one.</summary>
    static readonly string[] companions = ["-wal", "-shm"];

    /// <summary>Some seconds' worth.</summary>
    const int MostTries = 100;

    /// <summary>Where the files are now that stood here at first; null for those that weren't there.</summary>
    readonly Dictionary<string, string?> originals = [];

    /// <summary>Windows lets nobody use a file that a backup or a virus scanner has open. Nothing is wrong with it then, and no remedy may touch it.</summary>
    /// <returns>Whether somebody had it and has let go.</returns>
    /// <exception cref="FolderRefusedException">Somebody still has it.</exception>
    public static bool AwaitOthers(string path)
    {
        int tries = 0;
        for (; OperatingSystem.IsWindows() && Parts(path).Select(FindHolder).FirstOrDefault(holder => holder != null) is { } holder; tries++)
        {
            if (tries == MostTries)
                throw holder;
            Thread.Sleep(50);
        }
        return tries > 0;
    }

    /// <summary>Whether that has helped is seen when the file is opened.</summary>
    /// <exception cref="DiskFullException">There is no room for it; nothing has changed.</exception>
    public void Try(FileRemedy remedy)
    {
        try
        {
            switch (remedy)
            {
                case FileRemedy.Unlock:
                    Unlock();
                    break;
                case FileRemedy.WriteAnew:
                    Replace(path);
                    break;
                case FileRemedy.TakeCopy:
                    Replace(copy);
                    break;
                case FileRemedy.BeginAnew:
                    SetAside(path);
                    SetAside(copy);
                    break;
            }
        }
        catch (Exception refusal) when (refusal is IOException or UnauthorizedAccessException)
        {
            if (DiskFullException.IsMeant(refusal))
                throw new DiskFullException(refusal);
            Log.Warning($"That didn't help: {refusal.Message}");
        }
    }

    /// <summary>Lets everything be as it was before the first remedy.</summary>
    public void GoBack()
    {
        foreach (var (part, original) in originals)
            try
            {
                File.Delete(part);
                if (original != null)
                    Directory.Move(original, part);
            }
            catch (Exception refusal) when (refusal is IOException or UnauthorizedAccessException)
            {
                Log.Warning($"{part} didn't come back: {refusal.Message}");
            }
    }

    void Unlock()
    {
        if (OperatingSystem.IsWindows())
            File.SetAttributes(path, FileAttributes.Normal);
        else
            foreach (string part in Parts(path).Where(File.Exists))
                File.SetUnixFileMode(part, File.GetUnixFileMode(part) | UnixFileMode.UserRead | UnixFileMode.UserWrite);
    }

    /// <summary>All of the new file is there before the old one goes.</summary>
    void Replace(string source)
    {
        if (IsEmpty(source))
            throw new IOException($"{source} is empty.");
        string next = path + ".new";
        File.WriteAllBytes(next, File.ReadAllBytes(source));
        string changes = source + companions[0], nextChanges = next + companions[0];
        File.Delete(nextChanges);
        if (File.Exists(changes) && !IsEmpty(changes))
            File.WriteAllBytes(nextChanges, File.ReadAllBytes(changes));
        SetAside(path);
        if (File.Exists(nextChanges))
            HeldFile.Await(() => File.Move(nextChanges, path + companions[0]));
        HeldFile.Await(() => File.Move(next, path));
    }

    /// <summary>As pipes and devices are, too, which may let us wait or read for ever.</summary>
    static bool IsEmpty(string file) => (File.ResolveLinkTarget(file, true) ?? new FileInfo(file)) is FileInfo { Length: 0 };

    static IEnumerable<string> Parts(string file) => companions.Prepend("").Select(companion => file + companion);

    /// <summary>Null if nobody else has the file open.</summary>
    static FolderRefusedException? FindHolder(string part)
    {
        try
        {
            if (File.Exists(part))
                File.OpenHandle(part, FileMode.Open, FileAccess.ReadWrite, FileShare.ReadWrite | FileShare.Delete).Dispose();
            return null;
        }
        catch (Exception reason) when (reason is IOException or UnauthorizedAccessException)
        {
            var refusal = new FolderRefusedException(part, reason);
            return refusal.Reason == FolderRefusal.Held ? refusal : null;
        }
    }

    /// <summary>What a remedy has put there needn't be kept.</summary>
    void SetAside(string file)
    {
        foreach (string part in Parts(file))
            if (originals.ContainsKey(part))
                File.Delete(part);
            else if (Path.Exists(part))
            {
                // Noted only afterwards: what stays here must not pass for something that a remedy has made.
                string original = FindFreeName(part);
                Directory.Move(part, original);
                originals[part] = original;
            }
            else
                originals[part] = null;
    }

    static string FindFreeName(string part)
    {
        string name = part + ".damaged";
        for (int i = 2; Path.Exists(name); i++)
            name = $"{part}.damaged{i}";
        return name;
    }
}
