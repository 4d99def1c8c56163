namespace Tessaron.Engine;

// What the disk refuses, full or taken away as it may be, stays in memory: the game reads it there, and nothing is lost while it runs.
public sealed partial class SaveFolder
{
    /// <summary>The newest contents by the names of the files; null for those that are to be deleted.</summary>
    readonly OrderedDictionary<string, byte[]?> waiting = [];

    Action? settled;

    /// <summary>Whether something had no room that isn't one of these files.</summary>
    bool isRoomWanted;

    public bool IsWaiting => waiting.Count > 0 || isRoomWanted;

    /// <summary>Runs the action as soon as the disk has everything. Whoever tells others of what was saved does so in here.</summary>
    public void WhenSettled(Action action)
    {
        if (IsWaiting)
            settled += action;
        else
            action();
    }

    /// <summary>Somebody had no room on the disk. The action tries anew once the player has made some.</summary>
    public void WaitForRoom(Action action)
    {
        isRoomWanted = true;
        settled += action;
    }

    /// <summary>Writes all that waits at one stroke; false if the disk still refuses it.</summary>
    public bool WriteWaiting()
    {
        if (!TryWrite([.. waiting.Select(file => new CommitEntry(new(file.Key, file.Value == null), file.Value == null ? null : () => file.Value))]))
            return false;
        waiting.Clear();
        isRoomWanted = false;
        var actions = settled;
        settled = null;
        actions?.Invoke();
        return true;
    }

    /// <summary>Writes what the game can do without, on any thread: if the disk refuses it, it isn't there. It counts once it is taken.</summary>
    public void Draft(string name, Dictionary<string, object> values)
    {
        Check(name);
        try
        {
            files.Draft(name, Encrypt(name, values, isPacked: false, new(), draftCipher));
        }
        catch (Exception refusal) when (refusal is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"The disk refuses a file that the game can do without: {refusal.Message}");
        }
    }

    /// <summary>Puts a draft in its place, or forgets it.</summary>
    public void EndDraft(string name, bool isTaken)
    {
        if (!files.HasDraft(name))
            return;
        if (isTaken && !IsWaiting)
            TryWrite(WithInventory([new(new(name, IsDeletion: false), null)]));
        else
            files.DropDraft(name);
    }

    void Write(IReadOnlyCollection<CommitEntry> changes)
    {
        if (changes.Count == 0)
            return;
        var all = WithInventory(changes);
        if (!IsWaiting && TryWrite(all))
            return;
        foreach (var (file, contents) in all)
            waiting[file.Name] = contents?.Invoke().ToArray();
    }

    bool TryWrite(IReadOnlyCollection<CommitEntry> changes)
    {
        try
        {
            foreach (var (file, contents) in changes)
                if (contents != null)
                    HeldFile.Await(() => files.Prepare(file.Name, contents()));
            files.Change([.. changes.Select(change => change.File)]);
        }
        catch (Exception refusal) when (refusal is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"The disk refuses a change: {refusal.Message}");
            return false;
        }
        Changed?.Invoke();
        return true;
    }

    IReadOnlyCollection<CommitEntry> WithInventory(IReadOnlyCollection<CommitEntry> changes)
    {
        bool isNew = false;
        foreach (var change in changes)
            isNew |= inventory.Note(change.File);
        return isNew ? [.. changes, new(new(Inventory.Name, IsDeletion: false), () => Encrypt(Inventory.Name, inventory.Runs, isPacked: false))] : changes;
    }
}
