namespace Tessaron.Util;

/// <summary>The form in which lists stand in the player's files.</summary>
public sealed class Serialization<T>
{
    public List<T> target = [];

    public Serialization() { }

    public Serialization(List<T> target) => this.target = target;

    public List<T> Target => target;
}
