namespace Tessaron.Engine;

/// <summary>The player's files of this run.</summary>
public static class Storage
{
    const string PreferencesName = "preferences";

    static SaveFolder? files;
    static KeyValueFile? preferences;

    public static SaveFolder Files => files ?? throw new InvalidOperationException("The folder of the player's files hasn't been set.");

    /// <summary>Small notes of the program itself, no part of the player's progress. They reach the disk when written.</summary>
    public static KeyValueFile Preferences => preferences ??= OpenNotes(PreferencesName);

    /// <summary>Called once at the start, before anything is read.</summary>
    /// <exception cref="FolderRefusedException">The game is already running with this folder, or something there can't be read or written.</exception>
    public static void Use(string folder, string password)
    {
        files?.Dispose();
        files = new(folder, password);
        preferences = null;
    }

    /// <summary>Whether a game has ever saved something in this folder.</summary>
    public static bool IsUsed(string folder) => File.Exists(Path.Combine(folder, Inventory.Name));

    /// <summary>Called once the game has ended.</summary>
    public static void Close()
    {
        Files.Flush();
        Files.Dispose();
    }

    /// <summary>Runs the action as soon as the disk has everything that the game has saved.</summary>
    internal static void WhenSettled(Action action)
    {
        if (files == null)
            action();
        else
            files.WhenSettled(action);
    }

    /// <summary>Damaged notes are worth no alarm: they begin anew.</summary>
    internal static KeyValueFile OpenNotes(string name)
    {
        if (!(Files.IsSound(name) && !Files.IsMissing(name)) && !Files.PutBack(name))
        {
            Log.Warning($"The file \"{name}\" was damaged and begins anew.");
            Files.Delete(name);
        }
        return Files.Open(name);
    }
}
