namespace Tessaron.Engine;

/// <summary>Puts the hooks of a component type before (negative) or after (positive) those of all others.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class ExecutionOrderAttribute(int order) : Attribute
{
    public int Order { get; } = order;
}
