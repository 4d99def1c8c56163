namespace Tessaron.Data;

using Tessaron.Engine;

/// <summary>A record, and where it was written.</summary>
sealed record TableRecord(object Value, TextTable Table, TableRow Row);
