/*
 * Holds which technical attack was used and when; RandomWarpClickReplayData adds a place and
 * passes the rest to the constructor here.
 */
namespace Tessaron.Data;

using Tessaron.Engine;

/// <summary>A technical attack of the player.</summary>
public class TechnicalAttackReplayData
{
    [JsonKey("a")] public int Id;
    [JsonKey("b")] public int GameTime;

    public TechnicalAttackReplayData() { }

    public TechnicalAttackReplayData(int id, int pvpGameTime) => (Id, GameTime) = (id, pvpGameTime);
}
