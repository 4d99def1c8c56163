namespace Tessaron.Data;

/// <summary>The column holds Unix seconds. Designers write a day or a time in UTC: 2026-01-31 or 2026-01-31T15:00.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class UnixTimeAttribute : System.Attribute;
