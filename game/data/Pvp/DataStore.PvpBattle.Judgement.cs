namespace Tessaron.Data;

using Tessaron.Define;
using Tessaron.Engine;

public static partial class DataStore
{
    // The end of a league is judged on this device, and then the server moves the player. Until it has answered, nobody knows whether it did.
    public static partial class PvpBattle
    {
        /// <summary>Null unless an answer is still missing.</summary>
        public static JudgedLeague? GetJudgedLeague() => values.GetRecord<JudgedLeague>(UserPvpBattleKind.JudgedLeague);
        public static void SaveJudgedLeague(JudgedLeague judged) => values.SetRecord(UserPvpBattleKind.JudgedLeague, judged);
        public static void DeleteJudgedLeague() => values.Delete(UserPvpBattleKind.JudgedLeague);
    }
}

/// <summary>What the end of a league has made of the player.</summary>
public sealed class JudgedLeague
{
    /// <summary>The one that ended.</summary>
    [JsonKey("a")] public int League;

    [JsonKey("b")] public UserPvpData Result = new();
}
