namespace Tessaron.Engine;

/// <summary>
/// The name of a field in JSON, where it isn't the field's own. Several names are for a field that holds a record: its
/// members stand among those of the outer one under these names, in their order.
/// </summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class JsonKeyAttribute(params string[] names) : Attribute
{
    public IReadOnlyList<string> Names => names;
}
