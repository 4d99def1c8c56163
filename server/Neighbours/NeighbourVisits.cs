namespace Tessaron.Server;

using Tessaron.Define;

/// <summary>Neighbours answer requests, and some ask newcomers themselves. It happens when the player next looks.</summary>
sealed class NeighbourVisits(ServerFile file, Friendships friendships, NeighbourVillage village, TimeProvider clock)
{
    const int LongestAnswer = 60 * 60, ShortestAnswer = 5 * 60;

    /// <summary>Days of the account, from 1 on, on which somebody asks.</summary>
    static readonly int[] days = [1, 3, 7];

    public void Settle(string player)
    {
        foreach (var (neighbour, time) in friendships.ListSent(player).Where(sent => NeighbourVillage.IsNeighbour(sent.Player)))
            if ((time + AnswerTime(neighbour) <= clock.Now() || time > clock.Now()) && friendships.HasPlace(player))
                friendships.Join(player, neighbour);
        Ask(player);
    }

    /// <summary>Everybody takes another time, and the same one each time.</summary>
    static int AnswerTime(string neighbour) => ShortestAnswer + int.Parse(neighbour[^4..]) * 7 % (LongestAnswer - ShortestAnswer);

    void Ask(string player)
    {
        var (name, created, rank, language, visits) = file.List(
            $"SELECT name, created, rank, language, neighbourVisits FROM players WHERE id = {player}",
            row => (row.GetString(0), row.GetInt64(1), row.GetInt32(2), (LocalizeType)row.GetInt32(3), row.GetInt32(4)))[0];
        int day = clock.Today() - clock.DayOf(created) + 1;
        int due = days.Count(visit => visit <= day);
        for (int turn = visits; turn < due; turn++)
        {
            string neighbour = NeighbourVillage.FindNear(rank, language, turn);
            // A namesake would look like oneself, so somebody else comes.
            if (village.Find(neighbour)?.Name == name)
                neighbour = NeighbourVillage.FindNear(rank, language, turn + days.Length);
            if (!friendships.AreFriends(player, neighbour))
                friendships.Ask(neighbour, player);
        }
        if (due > visits)
            file.Run($"UPDATE players SET neighbourVisits = {due} WHERE id = {player}");
    }
}
