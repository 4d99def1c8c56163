namespace Tessaron.Server;

/// <summary>Knows which servers are closed just now.</summary>
sealed class MaintenancePlan(TimeProvider clock)
{
    readonly ServerTable<Maintenance> table = ServerTable<Maintenance>.Own();

    public Maintenance? Find(ClosedService service) =>
        table.Rows.FirstOrDefault(row => row.Service == service && row.From <= clock.Now() && clock.Now() < row.Until);
}
