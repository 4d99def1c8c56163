namespace Tessaron.Engine;

/// <summary>Lets templates fill a field that isn't public.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class FieldAttribute : Attribute;
