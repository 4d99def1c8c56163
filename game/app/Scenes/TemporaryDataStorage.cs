namespace Tessaron.Util;

using Tessaron.Define;

/// <summary>What one scene leaves for the next. It stays until somebody removes it, and ends with the run.</summary>
public sealed class TemporaryDataStorage
{
    readonly Dictionary<TempKey, object?> data = [];

    /// <summary>Replaces what is there. Whoever asks for it has to name the same type.</summary>
    public void Add<T>(TempKey key, T value) => data[key] = value;

    /// <exception cref="InvalidCastException">It was stored as another type.</exception>
    public T Get<T>(TempKey key, T defaultValue) => data.TryGetValue(key, out object? value) ? (T)value! : defaultValue;

    public bool Remove(TempKey key) => data.Remove(key);

    public bool Exists(TempKey key) => data.ContainsKey(key);

    public void Clear() => data.Clear();
}
