namespace Tessaron.Engine;

using System.Collections.Concurrent;

/// <summary>Finds again what somebody still holds; what nobody holds any more goes with the next garbage collection. Any thread may ask.</summary>
sealed class WeakCache<TKey, TValue> where TKey : notnull where TValue : class
{
    readonly ConcurrentDictionary<TKey, WeakReference<TValue>> references = [];

    public TValue? Find(TKey key) => references.TryGetValue(key, out var reference) && reference.TryGetTarget(out var value) ? value : null;

    public void Add(TKey key, TValue value) => references[key] = new(value);

    public void Remove(TKey key) => references.TryRemove(key, out _);

    public void Clear() => references.Clear();
}
