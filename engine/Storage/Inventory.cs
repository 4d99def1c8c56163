namespace Tessaron.Engine;

/// <summary>Which files a folder should have, and in which run of the game each was last saved. It changes in the same commit as they do.</summary>
sealed class Inventory
{
    public const string Name = "inventory";

    /// <param name="noted">What it was; null if that is lost.</param>
    /// <param name="present">Then these are all that are known.</param>
    public Inventory(Dictionary<string, object>? noted, Func<IEnumerable<string>> present)
    {
        Runs = noted ?? present().Where(name => name != Name).ToDictionary(name => name, object (_) => 0);
        IsLost = noted == null && Runs.Count > 0;
        Run = Runs.Values.OfType<int>().DefaultIfEmpty().Max() + 1;
    }

    /// <summary>The number of this run; those before it have smaller ones.</summary>
    public int Run { get; }

    public bool IsLost { get; }

    /// <summary>By the names of the files.</summary>
    public Dictionary<string, object> Runs { get; }

    /// <summary>False if it says so already.</summary>
    public bool Note(FileChange file)
    {
        if (file.IsDeletion)
            return Runs.Remove(file.Name);
        if (Runs.TryGetValue(file.Name, out object? run) && run.Equals(Run))
            return false;
        Runs[file.Name] = Run;
        return true;
    }
}
