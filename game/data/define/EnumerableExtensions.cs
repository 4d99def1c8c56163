namespace Tessaron.Util;

public static class EnumerableExtensions
{
    /// <summary>Keeps the first element of each key.</summary>
    public static IEnumerable<T> Distinct<T, TKey>(this IEnumerable<T> source, Func<T, TKey> keySelector) where TKey : notnull =>
        source.Distinct(new DelegateComparer<T, TKey>(keySelector));
}
