namespace Tessaron.Battle;

/// <summary>
/// A value that belongs to somebody else and is asked for anew at each reading. Binding it to another function redirects
/// everybody who holds it.
/// </summary>
public sealed class Reference<T>
{
    static readonly Func<T> unbound = static () => default!;

    Func<T> funcValue = unbound;

    public Reference() { }

    public Reference(Func<T> funcValue) => SetReference(funcValue);

    public T Value => funcValue();

    public void SetReference(Func<T> funcValue) => this.funcValue = funcValue;

    /// <summary>Reads where the other one reads now; what that is bound to later doesn't matter here.</summary>
    public void CopyReference(Reference<T> reference) => funcValue = reference.funcValue;

    public void ClearReference() => funcValue = unbound;

    public static implicit operator T(Reference<T> reference) => reference.Value;
}
