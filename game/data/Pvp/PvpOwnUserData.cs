namespace Tessaron.Data.Network;

using Tessaron.Define;
using Tessaron.Engine;

/// <summary>Where the player stands in the league.</summary>
public sealed class PvpOwnUserData
{
    [JsonKey("pp")] public int BattlePoint;
    [JsonKey("ct")] public string ClassName = "";
    [JsonKey("cp")] public int ClassPopulation;

    /// <summary>−1 without a place.</summary>
    [JsonKey("cr")] public int ClassOrder = -1;

    /// <summary>The season to which this belongs; below 0 for somebody who is nobody.</summary>
    [JsonKey("pv")] public int UpdateToken;

    [JsonKey("betCnt")] public int BetCnt;
    [JsonKey("deck")] public PvpDeckData DeckData = new();

    public PvpClass PvpClassType
    {
        get => PvpClassName.Read(ClassName);
        set => ClassName = PvpClassName.Write(value);
    }

    public bool IsDummy => UpdateToken < 0;
}
