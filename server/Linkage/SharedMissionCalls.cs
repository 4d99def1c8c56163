/*
 * Keeps what each account has achieved in linkageMissions and what each receiver was paid for it
 * in linkageRewards. Achieve writes the first, Pay the second, and ListMissions joins the two for
 * an achiever and a receiver. The deadline ties them together: it names the period of a repeated
 * mission and is 0 for one that happens once. A payment therefore counts for its own period, and a
 * new deadline opens the mission again. Only accepted links lead to partners.
 */
namespace Tessaron.Server;

using Tessaron.Data.Network;
using Tessaron.Define;
using Tessaron.Engine;

/// <summary>What players achieve in one game pays in the games that they have linked with it.</summary>
sealed class SharedMissionCalls(ServerFile file, TimeProvider clock)
{
    public void AddTo(CallTable calls)
    {
        calls.ForPlayers("POST /cooperation/achievement/update", Achieve);
        calls.ForPlayers("POST /cooperation/achievement/list", call => new JsonMap { ["achievementList"] = ListPartners(call.Player).ConvertAll(partner => Describe(call.Player, partner)) });
        calls.ForPlayers("POST /cooperation/reward/receive", Pay);
    }

    /// <summary>Told again, a mission was achieved when it was first told.</summary>
    object Achieve(ServerCall call)
    {
        // All missions are read before the first is written, so one of type None refuses the call
        // with nothing stored.
        var missions = call.List("missionList").ConvertAll(ReadMission);
        foreach (var mission in missions)
            file.Run($"""
                INSERT INTO linkageMissions (account, type, id, deadline, cleared) VALUES ({call.Player}, {mission.Type}, {mission.Id}, {mission.Deadline}, {clock.Now()})
                ON CONFLICT DO UPDATE SET deadline = excluded.deadline, cleared = excluded.cleared
                WHERE deadline <> excluded.deadline AND excluded.deadline >= {clock.Now()}
                """);
        // Read back because the kept row may differ from what was told. Told again in the same
        // period, it keeps its first time; a period already over doesn't replace a stored one.
        // Each told mission has a row by now, so First finds it.
        var all = ListMissions(call.Player, call.Player);
        return new JsonMap { ["missionList"] = missions.ConvertAll(mission => all.First(kept => IsSame(kept, mission))) };
    }

    /// <summary>What isn't over ends with the present period, or each told end would pay once more.</summary>
    CooperationMissionInfo ReadMission(ServerCall mission)
    {
        var type = mission.Member<CooperationMissionType>("type");
        bool isRepeated = Define.GetCooperationMissionGroupFromType(type) == CooperationMissionGroup.Repeat;
        // At time 1000, a told deadline of 900 stays 900, so the mission counts as over. A told
        // 5000 is replaced by the end of the period that holds 1000, and so is the same however
        // often it is told.
        return type == CooperationMissionType.None ? throw Refusal.Unreadable : new()
        {
            Type = type,
            Id = mission.Number("id"),
            Deadline = !isRepeated ? 0 : mission.Long("deadline") is var told && told < clock.Now() ? told : Define.FindCooperationMissionDeadLine(clock.Now(), type),
        };
    }

    /// <summary>
    /// The player may be on either side of the link, and iif picks the other one. Requests not yet
    /// accepted give no partner.
    /// </summary>
    List<(long Account, int App)> ListPartners(string player) => file.List(
        $"""
        SELECT id, app FROM links JOIN linkageAccounts ON id = iif(applicant = {player}, target, applicant)
        WHERE (applicant = {player} OR target = {player}) AND isAccepted = 1 ORDER BY app
        """,
        row => (row.GetInt64(0), row.GetInt32(1)));

    CooperationAchievementMissionList Describe(string player, (long Account, int App) partner) =>
        new() { AppId = partner.App, MissionList = ListMissions(player, partner.Account) };

    /// <summary>A repeated mission whose time is over begins anew: all its times are 0.</summary>
    /// <param name="account">Who has achieved them.</param>
    List<CooperationMissionInfo> ListMissions(string player, object account) => file.List(
        $"""
        SELECT type, id, deadline, cleared, coalesce(received, 0) FROM linkageMissions
        LEFT JOIN (SELECT account, type, id, deadline, received FROM linkageRewards WHERE receiver = {player}) USING (account, type, id, deadline)
        WHERE account = {account} ORDER BY type, id
        """,
        row =>
        {
            long deadline = row.GetInt64(2);
            // A deadline of 0 never runs out, and one equal to the present second still holds. The
            // join takes the receiver's payment for this same deadline, so one from an earlier
            // period leaves Received at 0.
            bool isOver = deadline > 0 && deadline < clock.Now();
            return new CooperationMissionInfo
            {
                Type = (CooperationMissionType)row.GetInt32(0),
                Id = row.GetInt32(1),
                Deadline = isOver ? 0 : deadline,
                Cleared = isOver ? 0 : row.GetInt64(3),
                Received = isOver ? 0 : row.GetInt64(4),
            };
        });

    /// <summary>The game grants what is answered, so all of it must have been achieved. Asked again, it is answered again.</summary>
    object Pay(ServerCall call)
    {
        var groups = call.List("receivedList");
        var partners = ListPartners(call.Player);
        foreach (var group in groups)
        {
            // Without a link to that app, Find gives (0, 0) and not null, so the missions are
            // looked up under account 0, and one that isn't found there is refused.
            var partner = partners.Find(partner => partner.App == group.Number("appId"));
            var missions = ListMissions(call.Player, partner.Account);
            foreach (var mission in group.List("missionList"))
                Pay(call.Player, partner.Account, missions.Find(kept => kept.Id == mission.Number("id") && kept.Type == mission.Member<CooperationMissionType>("type")));
        }
        // The missions are read again after all payments, so Received holds the stored times. Only
        // those asked for are answered.
        return new JsonMap { ["receivedList"] = groups.ConvertAll(group =>
        {
            var partner = partners.Find(partner => partner.App == group.Number("appId"));
            var asked = group.List("missionList").ConvertAll(mission => (mission.Number("id"), mission.Member<CooperationMissionType>("type")));
            return new CooperationReceivedMissionList { AppId = partner.App, MissionList = ListMissions(call.Player, partner.Account).FindAll(mission => asked.Contains((mission.Id, mission.Type))) };
        }) };
    }

    void Pay(string player, long account, CooperationMissionInfo? mission)
    {
        // Refuses a mission that isn't known and one with Cleared at 0, which is also how a
        // repeated one looks once its time is over.
        if (mission is not { Cleared: > 0 })
            throw Refusal.Nobody;
        // A second request with the same deadline changes nothing and keeps the first time. With a
        // new deadline the row is overwritten, so there is one per receiver and mission.
        file.Run($"""
            INSERT INTO linkageRewards (receiver, account, type, id, deadline, received) VALUES ({player}, {account}, {mission.Type}, {mission.Id}, {mission.Deadline}, {clock.Now()})
            ON CONFLICT DO UPDATE SET deadline = excluded.deadline, received = excluded.received WHERE deadline <> excluded.deadline
            """);
    }

    /// <summary>
    /// The deadline is left out, since the kept one may be another than the told one, or 0 once it
    /// is over.
    /// </summary>
    static bool IsSame(CooperationMissionInfo one, CooperationMissionInfo other) => (one.Type, one.Id) == (other.Type, other.Id);
}
