namespace Tessaron.Server;

using Tessaron.Data;
using Tessaron.Data.Network;
using Tessaron.Define;

/// <summary>One of the games that share missions.</summary>
[Table("LinkedApp")]
public sealed class LinkedApp
{
    public CooperationAppli App;
    public bool IsEnabled;

    /// <summary>What players of this game read while it can't be linked.</summary>
    public LocalizeText Description = new();
}
