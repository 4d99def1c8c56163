namespace Tessaron.Engine;

// Others may have changed rights, or put something else in the place of a file. The game mends what it can, and names what it can't.
sealed partial class SafeFolder
{
    /// <summary>Makes sure that these files can be read and replaced.</summary>
    /// <exception cref="FolderRefusedException">One of them belongs to somebody else.</exception>
    public void Admit(IReadOnlyCollection<string> names)
    {
        foreach (string folder in names.Where(name => name.Contains('/')).Select(name => name[..name.IndexOf('/')]).Distinct())
            MakeFolder(PlaceOf(folder));
        foreach (string name in names)
            if (FindRefusal(PlaceOf(name)) is { } refusal && !(refusal.Reason == FolderRefusal.Denied && PutBack(name)))
                throw refusal;
    }

    /// <summary>Makes sure that there is a folder, and that files can be made in it.</summary>
    void MakeFolder(string path)
    {
        try
        {
            if (!Directory.Exists(path))
            {
                PutAside(path);
                Directory.CreateDirectory(path);
            }
            Allow(path, isFolder: true);
            File.Create(Path.Combine(path, ".try"), 1, FileOptions.DeleteOnClose).Dispose();
        }
        catch (Exception reason) when (reason is IOException or UnauthorizedAccessException)
        {
            throw new FolderRefusedException(path, reason);
        }
    }

    /// <summary>Null if the file can be used, or isn't there.</summary>
    static FolderRefusedException? FindRefusal(string path)
    {
        try
        {
            if (!File.Exists(path))
                return null;
            Allow(path, isFolder: false);
            HeldFile.Await(() => File.OpenHandle(path, FileMode.Open, FileAccess.ReadWrite, FileShare.ReadWrite | FileShare.Delete)).Dispose();
            return null;
        }
        catch (Exception reason) when (reason is IOException or UnauthorizedAccessException)
        {
            // What else may be wrong shows when it is read.
            var refusal = new FolderRefusedException(path, reason);
            return refusal.Reason is FolderRefusal.Held or FolderRefusal.Denied ? refusal : null;
        }
    }

    /// <summary>Gives the right to use it to ourselves, if it is ours.</summary>
    static void Allow(string path, bool isFolder)
    {
        if (OperatingSystem.IsWindows())
        {
            // On a folder it forbids nothing.
            if (!isFolder && File.GetAttributes(path) is var attributes && attributes.HasFlag(FileAttributes.ReadOnly))
                File.SetAttributes(path, attributes & ~FileAttributes.ReadOnly);
            return;
        }
        var mode = File.GetUnixFileMode(path);
        var wanted = mode | UnixFileMode.UserRead | UnixFileMode.UserWrite | (isFolder ? UnixFileMode.UserExecute : UnixFileMode.None);
        if (wanted != mode)
            File.SetUnixFileMode(path, wanted);
    }

    /// <summary>Only a file may stand here, or nothing.</summary>
    void ClearPlace(string path)
    {
        if (!IsFile(path))
            PutAside(path);
    }

    /// <summary>Not a folder, and no pipe or socket either: whoever reads those may wait for ever.</summary>
    static bool IsFile(string path)
    {
        if (!File.Exists(path))
            return false;
        try
        {
            // Nobody waits who opens a pipe for both.
            using var file = new FileStream(path, FileMode.Open, FileAccess.ReadWrite, FileShare.ReadWrite | FileShare.Delete);
            return file.CanSeek;
        }
        catch (Exception reason) when (reason is IOException or UnauthorizedAccessException)
        {
            return reason.HResult != NoDevice;
        }
    }

    /// <summary>Keeps what stands at a path under another name. A link that leads nowhere just goes.</summary>
    void PutAside(string path)
    {
        if (new FileInfo(path).LinkTarget != null)
            File.Delete(path);
        else if (Path.Exists(path))
        {
            string aside = FindFreeName(path);
            Log.Warning($"{path} was in the way and is now {aside}.");
            Directory.Move(path, aside);
        }
    }

    /// <summary>In the folder itself, and like the last part of the path.</summary>
    public string FindFreeName(string path)
    {
        string aside = Path.Combine(root, Path.GetFileName(path) + ".aside");
        for (int number = 2; Path.Exists(aside); number++)
            aside = Path.Combine(root, $"{Path.GetFileName(path)}.aside{number}");
        return aside;
    }
}
