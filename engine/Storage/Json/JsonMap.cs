namespace Tessaron.Engine;

/// <summary>A JSON object by its members' names, in the order in which they were added.</summary>
public sealed class JsonMap : OrderedDictionary<string, object?>;
