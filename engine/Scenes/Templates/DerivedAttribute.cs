namespace Tessaron.Engine;

/// <summary>Marks a property that follows from others: templates can't fill it, and copies don't take it over.</summary>
[AttributeUsage(AttributeTargets.Property)]
public sealed class DerivedAttribute : Attribute;
