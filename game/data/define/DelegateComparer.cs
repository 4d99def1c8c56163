namespace Tessaron.Util;

/// <summary>Takes two things for equal when their keys are.</summary>
public sealed class DelegateComparer<T, TKey>(Func<T, TKey> selector) : IEqualityComparer<T> where TKey : notnull
{
    public bool Equals(T? x, T? y) => EqualityComparer<TKey>.Default.Equals(selector(x!), selector(y!));

    public int GetHashCode(T o) => selector(o).GetHashCode();
}
