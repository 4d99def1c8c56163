/*
 * Describes another player as exchanged in JSON, with the league kept as a name and the deck
 * nested. PvpClassType translates ClassName and stores nothing itself.
 */
namespace Tessaron.Data.Network;

using Tessaron.Define;
using Tessaron.Engine;

/// <summary>Another player with the deck to be fought.</summary>
public class PvpOtherUserData
{
    [JsonKey("ui")] public string UserId = "";
    [JsonKey("un")] public string UserName = "";
    [JsonKey("ur")] public int UserRank;
    [JsonKey("cm")] public int CombatPoint;
    [JsonKey("ct")] public string ClassName = "";
    [JsonKey("cr")] public int ClassOrder;
    [JsonKey("pp")] public int BattlePoint;
    [JsonKey("isFriend")] public bool IsFriend;
    [JsonKey("country")] public LocalizeType LocalizeType;
    [JsonKey("deck")] public PvpDeckData DeckData = new();

    /// <summary>
    /// Reading and writing back can change the text: an unknown name reads as Beginner and is then
    /// written as "Beginner".
    /// </summary>
    public PvpClass PvpClassType
    {
        get => PvpClassName.Read(ClassName);
        set => ClassName = PvpClassName.Write(value);
    }
}
