/*
 * Tells in one message which gachas are cheaper now, together with the server's time.
 */
namespace Tessaron.Data.Network;

using Tessaron.Engine;

/// <summary>What is cheaper just now.</summary>
public sealed class GachaEventHeldData
{
    [JsonKey("freeGacha")] public bool IsFreeGacha;
    /// <summary>
    /// Starts empty, so a new object can be looped over without a null check.
    /// </summary>
    [JsonKey("halfPriceGacha")] public List<HalfPriceGachaData> HalfPriceGachaDatas = [];
    [JsonKey("time")] public long ServerTime;
}
