namespace Tessaron.Server;

using Tessaron.Data;
using Tessaron.Data.Network;

/// <summary>A time in which one of the servers is closed.</summary>
[Table("Maintenance")]
public sealed class Maintenance
{
    public ClosedService Service;

    /// <summary>In Unix seconds.</summary>
    public long From, Until;

    /// <summary>What players read meanwhile.</summary>
    public LocalizeText Description = new();
}

public enum ClosedService { Game, Duels, Linkage }
