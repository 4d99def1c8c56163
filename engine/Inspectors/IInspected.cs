namespace Tessaron.Engine;

/// <summary>Tells an <see cref="Inspector"/> itself what can be changed about it, in place of its public fields.</summary>
public interface IInspected
{
    IEnumerable<InspectedValue> InspectedValues { get; }
}
