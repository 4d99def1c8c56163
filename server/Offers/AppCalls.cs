/*
 * Registers two calls that don't look at who asks: one gives the bare time, the other versions,
 * time and any maintenance of the game, worked out anew at each request.
 */
namespace Tessaron.Server;

using com.qorv.Ads;
using Tessaron.Data.Network;
using Tessaron.Engine;
using static Tessaron.Define.Define;

/// <summary>Tells how the servers are, to whoever comes.</summary>
sealed class AppCalls(MaintenancePlan maintenance, TimeProvider clock)
{
    public void AddTo(CallTable calls)
    {
        calls.Open("GET /appdata", _ => GetAppData());
        calls.Open("GET /time", _ => new JsonMap { ["time"] = clock.Now() });
    }

    AppData GetAppData()
    {
        // Looked up once, so that flags and descriptions agree. Null means open: both flags are
        // then false.
        var closed = maintenance.Find(ClosedService.Game);
        return new()
        {
            Versions = new() { Android = AppVersion, Ios = AppVersion },
            Maintenance = new() { Android = closed != null, Ios = closed != null },
            MaintenanceDescriptions = closed == null ? new() : new() { Android = closed.Description, Ios = closed.Description },
            RewardType = AdPlatform.NetworkA,
            ServerTime = clock.Now(),
        };
    }
}
