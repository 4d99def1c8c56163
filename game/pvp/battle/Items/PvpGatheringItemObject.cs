namespace Tessaron.Pvp.Item;

using System.Numerics;
using Tessaron.Battle;
using Tessaron.Battle.Item;
using Tessaron.Battle.Player;

/// <summary>Strength for knacks that flies to one hero and to nobody else.</summary>
public class PvpGatheringItemObject : GatheringItemObject
{
    PvpPlayerObject? playerObject;

    /// <param name="random">Of whoever lets it go.</param>
    public void StartGathering(Vector2 position, PvpPlayerObject playerObject, BattleRandom random)
    {
        Position = position;
        Object.Place.Jump();
        this.playerObject = playerObject;
        TargetPosition = new(() => playerObject.Center);
        GatheringFlag = new(static () => true);
        StartGathering();
        SetGatheringVelocity(random.Range(awayRange.Min, awayRange.Max));
    }

    public override void ReflectOnPlayer(PlayerObject playerObject)
    {
        if (playerObject == this.playerObject)
            base.ReflectOnPlayer(playerObject);
    }
}
