namespace Tessaron.Data;

using Tessaron.Define;

public static partial class DataStore
{
    // Points are counted on this device. Until the server has heard of them, its own number is older and doesn't count.
    public static partial class PvpBattle
    {
        const int NoLeague = -1;

        /// <summary>The league of the match that was begun last, which the match itself doesn't know.</summary>
        public static int GetEntryLeague() => values.Get(UserPvpBattleKind.EntryLeague, NoLeague);
        public static void SaveEntryLeague(int league) => values.Set(UserPvpBattleKind.EntryLeague, league);

        /// <summary>Saves points that the server has still to be told of. Whatever else they are won with belongs into the same commit.</summary>
        public static void SaveUnsentPoint(int point, int league) => Commit(() =>
        {
            SavePoint(point);
            values.Set(UserPvpBattleKind.UnsentLeague, league);
        });

        /// <summary>The league of points that the server may not know yet; null if it knows all.</summary>
        public static int? GetUnsentLeague() => values.Get(UserPvpBattleKind.UnsentLeague, NoLeague) is not NoLeague and var league ? league : null;

        /// <summary>The server has them, or their league is over.</summary>
        public static void DeleteUnsentLeague() => values.Delete(UserPvpBattleKind.UnsentLeague);
    }
}
