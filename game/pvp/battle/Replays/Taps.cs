namespace Tessaron.Pvp.Replay;

using System.Numerics;
using Tessaron.Battle.Player;
using Tessaron.Battle.TechnicalAttack;
using Tessaron.Define.Battle;
using Tessaron.Pvp.SpecialAttack;

/// <summary>
/// What the first player taps waits here for its step: knacks, and places to which he warps. Only the first step of each moment
/// takes one, so that a replay, which knows nothing finer than moments, can do the same.
/// </summary>
sealed class Taps(PlayerObject player)
{
    readonly Queue<Action> waiting = [];
    int lastMoment = int.MaxValue;

    public void Add(TechnicalAttackOperationData operation) => waiting.Enqueue(() => player.TechnicalAttackManager.StartTechnicalAttack(operation));

    public void Add(Vector2 place) => waiting.Enqueue(() => FindWarp(player)?.SetWarpPosition(place));

    public void Take(int moment)
    {
        if (moment == lastMoment)
            return;
        lastMoment = moment;
        if (waiting.TryDequeue(out var tap))
            tap();
    }

    /// <summary>Null while he isn't about to warp.</summary>
    public static PvpWarpSpecialAttackData? FindWarp(PlayerObject player) =>
        player.SpecialAttackManager!.TotalInvoke<PvpWarpSpecialAttackData>(SpecialAttackType.Warp, isAllInvoke: false, out var warps) ? warps[0] : null;
}
