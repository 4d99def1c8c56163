namespace Tessaron.Server;

/// <summary>Knows which servers are closed just now.</summary>
sealed class MaintenancePlan(ServerTables tables, TimeProvider clock)
{
    public Maintenance? Find(ClosedService service) =>
        tables.Rows<Maintenance>().FirstOrDefault(row => row.Service == service && row.From <= clock.Now() && clock.Now() < row.Until);
}
