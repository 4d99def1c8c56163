namespace Tessaron.Engine;

using System.Runtime.CompilerServices;

/// <summary>A saved file, wholly in memory: truth values, whole numbers, single floats and texts under text keys.</summary>
public sealed class KeyValueFile
{
    readonly SaveFolder folder;
    readonly string name;
    readonly bool isPacked;
    readonly StrongBox<int> version;
    Dictionary<string, object> values;
    int shownVersion;

    internal KeyValueFile(SaveFolder folder, string name, bool isPacked)
    {
        (this.folder, this.name, this.isPacked) = (folder, name, isPacked);
        values = folder.Load(name);
        version = folder.VersionOf(name);
        shownVersion = version.Value;
    }

    public IReadOnlyCollection<string> Keys => Values.Keys;

    public bool Has(string key) => Values.ContainsKey(key);

    /// <exception cref="KeyNotFoundException">There is no such key.</exception>
    /// <exception cref="InvalidCastException">The value was saved as another type.</exception>
    public T Get<T>(string key) => (T)Values[key];

    /// <summary>Changes the value in memory only.</summary>
    public void Set<T>(string key, T value) where T : notnull
    {
        if (value is not (bool or int or long or float or string))
            throw new ArgumentException($"A saved file can't hold a {typeof(T).Name}.");
        Values[key] = value;
    }

    /// <summary>False if there was no such key. Changes the file in memory only.</summary>
    public bool Remove(string key) => Values.Remove(key);

    /// <summary>Replaces the file on the disk. When the call returns, no end of the program can take the values back.</summary>
    public void Write() => folder.Save(name, Values, isPacked);

    Dictionary<string, object> Values
    {
        get
        {
            if (shownVersion != version.Value)
            {
                values = folder.Load(name);
                shownVersion = version.Value;
            }
            return values;
        }
    }
}
