namespace Tessaron.Data;

/// <summary>The column holds the ids of rows of another table; 0 is none.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class RowOfAttribute<TRow> : RowOfAttribute
{
    public override System.Type Row => typeof(TRow);
}

public abstract class RowOfAttribute : System.Attribute
{
    public abstract System.Type Row { get; }
}
