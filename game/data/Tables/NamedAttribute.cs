namespace Tessaron.Data;

/// <summary>Designers may write the number of the column as the member of an enumeration.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class NamedAttribute<TEnum> : NamedAttribute where TEnum : struct, Enum
{
    public override System.Type Names => typeof(TEnum);
}

public abstract class NamedAttribute : System.Attribute
{
    public abstract System.Type Names { get; }
}
