/*
 * Keeps the tickets for fights as a map from type name to count, next to the time of the last
 * returned ticket and the stake of the last fight. GetTicketList turns the saved map into typed
 * counts, and the methods that change a count read it, alter one entry and write the whole map
 * back. Total is worked out on request by GetTicketCount and is refused by SaveTicketCount.
 */
namespace Tessaron.Data;

using Tessaron.Define;
using Tessaron.Engine;

public static partial class DataStore
{
    /// <summary>The tickets that a fight costs.</summary>
    public static partial class PvpBattle
    {
        public static Dictionary<TicketType, int> GetTicketList()
        {
            var tickets = new Dictionary<TicketType, int>();
            // Names are matched without regard to case; unknown ones and None are skipped. A count
            // that can't be read as a whole number becomes 0.
            foreach (var (name, count) in values.GetMap(UserPvpBattleKind.Ticket))
                if (Enum.TryParse(name, ignoreCase: true, out TicketType type) && type != TicketType.None)
                    tickets[type] = WholeNumber.Read(count) ?? 0;
            return tickets;
        }

        public static int GetTicketCount(TicketType type)
        {
            var tickets = GetTicketList();
            // A Total entry in the saved map is left out of the sum, or it would count twice: 2
            // and 3 tickets make 5, whatever Total says. A type without an entry gives 0.
            return type == TicketType.Total
                ? tickets.Where(ticket => ticket.Key != TicketType.Total).Sum(ticket => ticket.Value)
                : tickets.GetValueOrDefault(type);
        }

        /// <summary>
        /// Sets the count rather than adding to it, so a caller that spends a ticket passes what is
        /// left.
        /// </summary>
        public static void SaveTicketCount(TicketType type, int count)
        {
            // Neither is a real kind of ticket, so the saved map stays untouched and only a
            // warning is logged.
            if (type is TicketType.None or TicketType.Total)
            {
                Log.Warning("チケットの種類が正しくありません。");
                return;
            }
            var tickets = GetTicketList();
            tickets[type] = count;
            values.SetMap(UserPvpBattleKind.Ticket, tickets);
        }

        public static void DeleteTicketCount(TicketType type)
        {
            var tickets = GetTicketList();
            // Removing a type that isn't there does nothing; afterwards GetTicketCount gives 0 for
            // it.
            tickets.Remove(type);
            values.SetMap(UserPvpBattleKind.Ticket, tickets);
        }

        /// <summary>
        /// Removes only the counts; the ticket time and the previous stake have keys of their own
        /// and stay.
        /// </summary>
        public static void DeleteTicketAllCount() => values.Delete(UserPvpBattleKind.Ticket);

        /// <summary>When the last ticket came back, by this device's clock.</summary>
        public static long GetTicketTime() => values.Get(UserPvpBattleKind.TicketTime, 0L);
        public static void SaveTicketTime(long time) => values.Set(UserPvpBattleKind.TicketTime, time);
        public static void DeleteTicketTime() => values.Delete(UserPvpBattleKind.TicketTime);

        /// <summary>What the player has put on the fight that was last begun.</summary>
        public static int GetPreviousTicket() => values.Get(UserPvpBattleKind.PreviousTicket, 0);
        public static void SavePreviousTicket(int count) => values.Set(UserPvpBattleKind.PreviousTicket, count);
        public static void DeletePreviousTicket() => values.Delete(UserPvpBattleKind.PreviousTicket);
    }
}
