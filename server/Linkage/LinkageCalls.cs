/*
 * Makes and logs in the accounts of linked games, and keeps the links between them. A link is one
 * row with an applicant and a target, and isAccepted tells whether it is still a request. Apply,
 * Accept and Part run through Change, which finds the other account, alters the row and answers
 * with the new list. LinkageAccounts holds passwords and tokens; a login must come before the
 * calls for players, where call.Player is the id in linkageAccounts and not the one in the game.
 */
namespace Tessaron.Server;

using Tessaron.Data.Network;
using Tessaron.Define;
using Tessaron.Engine;

/// <summary>Players link their accounts in several games: one side asks, the other one accepts.</summary>
sealed class LinkageCalls(ServerFile file, LinkageAccounts accounts, Logins logins, ServerTables tables, MaintenancePlan maintenance, TimeProvider clock)
{
    public void AddTo(CallTable calls)
    {
        // These three come before there is a token, so they are open to callers without one.
        calls.Open("POST /cooperation", _ => DescribeState());
        calls.Open("POST /user/create", Create);
        calls.Open("POST /login", LogIn);
        calls.ForPlayers("POST /user/name/v2", FindName);
        calls.ForPlayers("POST /user/name/update", Rename);
        calls.ForPlayers("POST /cooperation/app/list", ListLinks);
        calls.ForPlayers("POST /cooperation/apply", call => Change(call, Apply));
        calls.ForPlayers("POST /cooperation/accept", call => Change(call, Accept));
        // Both also withdraw what the player has asked for.
        calls.ForPlayers("POST /cooperation/application/reject", call => Change(call, Part));
        calls.ForPlayers("POST /cooperation/release", call => Change(call, Part));
    }

    CooperationMaintenanceInfo DescribeState()
    {
        var closed = maintenance.Find(ClosedService.Linkage);
        var apps = tables.Rows<LinkedApp>();
        // The text is that of the maintenance, else that of this game's own row, else empty. The
        // apps are listed in either case.
        return new()
        {
            IsMaintenance = closed != null,
            MaintenanceDescriptionList = closed?.Description ?? apps.FirstOrDefault(app => app.App == CooperationAppli.Tessaron)?.Description ?? new(),
            AppList = [.. apps.Select(app => new MaintenanceAppList { AppId = (int)app.App, IsEnabled = app.IsEnabled })],
        };
    }

    object Create(ServerCall call)
    {
        var app = call.Member<CooperationAppli>("appId");
        string user = call.Text("userId"), password = call.Text("passwd");
        if (app == CooperationAppli.None || user == "" || password == "")
            throw Refusal.Unreadable;
        // A valid login to this game proves ownership, so its player can set a new password
        // without knowing the old one. Otherwise an account that has been logged in to needs its
        // present password; one that hasn't can be made anew.
        bool isOwner = app == CooperationAppli.Tessaron && call.Has("login") && logins.IsLogin(user, call.Text("login"));
        // Others see the id, and would take the account and all that it is paid.
        if (!isOwner && accounts.IsInUse((int)app, user) && !accounts.IsPassword((int)app, user, password))
            throw Refusal.WrongLogin;
        accounts.Create((int)app, user, PlayerText.Name(PlayerText.Unescape(call.Text("name"))), password);
        return new CooperationUserCreateData { AppId = $"{(int)app}", UserId = user, Password = password };
    }

    object LogIn(ServerCall call)
    {
        int app = call.Number("appId");
        string user = call.Text("userId"), password = call.Text("passwd");
        // Must come before the login, which finds no password for a missing account and would
        // refuse it.
        if (app == (int)CooperationAppli.Tessaron && accounts.Find(app, user) == null)
            TakeIn(app, user, password);
        // lastLogin is the time before this login, or ResetWeek could never be true. It is true
        // when that login fell in an earlier week than today.
        var (token, lastLogin) = accounts.LogIn(app, user, password) ?? throw Refusal.WrongLogin;
        return new CooperationLoginData { Token = token, ResetWeek = LoginDays.WeekOf(clock.DayOf(lastLogin)) < LoginDays.WeekOf(clock.Today()), NowTime = clock.Now() };
    }

    /// <summary>The game makes its account only once, and the servers' file may be gone or another one since.</summary>
    void TakeIn(int app, string user, string password)
    {
        // Works only for an id that the game server knows, and takes the given password as the
        // account's own.
        if (password != "" && file.Find($"SELECT name FROM players WHERE id = {user}") is string name)
            accounts.Create(app, user, name, password);
    }

    object FindName(ServerCall call)
    {
        // An unknown target gives null, which equals no id in SQL, so the answer says that nobody
        // exists instead of refusing.
        string? name = file.Find($"SELECT name FROM linkageAccounts WHERE id = {FindTarget(call)}") as string;
        return new CooperationUserNameData { Name = name ?? "", IsExist = name != null };
    }

    object Rename(ServerCall call)
    {
        file.Run($"UPDATE linkageAccounts SET name = {PlayerText.Name(PlayerText.Unescape(call.Text("value")))} WHERE id = {call.Player}");
        return new JsonMap();
    }

    /// <summary>The game shows the first one of each app.</summary>
    object ListLinks(ServerCall call) => new JsonMap
    {
        ["appList"] = file.List(
            $"""
            SELECT app, user, isAccepted, applicant = {call.Player} FROM links JOIN linkageAccounts ON id = iif(applicant = {call.Player}, target, applicant)
            WHERE applicant = {call.Player} OR target = {call.Player} ORDER BY app, isAccepted DESC, applicant = {call.Player} DESC, links.rowid DESC
            """,
            row => new CooperationAppInfo { AppId = row.GetInt32(0), UserId = row.GetString(1), StatusName = StatusOf(row.GetBoolean(2), row.GetBoolean(3)).ToString() }),
    };

    /// <summary>
    /// Once accepted, it no longer matters who asked. Before that, the applicant reads APPLYING and
    /// the other side AWAITING.
    /// </summary>
    static CooperationStatus StatusOf(bool isAccepted, bool isOwn) =>
        isAccepted ? CooperationStatus.LINKED : isOwn ? CooperationStatus.APPLYING : CooperationStatus.AWAITING;

    long? FindTarget(ServerCall call) => call.Inner("target") is var target ? accounts.Find(target.Number("appId"), target.Text("userId")) : null;

    object Change(ServerCall call, Action<string, long> change)
    {
        // Nothing is changed for an unknown target. The list is read after the change, so the
        // answer shows the new state.
        change(call.Player, FindTarget(call) ?? throw Refusal.Nobody);
        return ListLinks(call);
    }

    /// <summary>Who asks somebody who has already asked accepts.</summary>
    void Apply(string player, long target)
    {
        // Two accounts of the same game can't be linked, which also keeps a player from asking
        // himself.
        if (file.Exists($"SELECT 1 FROM linkageAccounts AS one JOIN linkageAccounts AS other USING (app) WHERE one.id = {player} AND other.id = {target}"))
            throw Refusal.Unreadable;
        // Only a request from the other side is looked for here. Asking again oneself meets the
        // row that is there, which IGNORE leaves as it is, accepted or not.
        if (HasAsked(target, player))
            Accept(player, target);
        else
            file.Run($"INSERT OR IGNORE INTO links (applicant, target) VALUES ({player}, {target})");
    }

    void Accept(string player, long target)
    {
        // The row must have the other one as applicant, so nobody can accept his own request.
        if (!HasAsked(target, player))
            throw Refusal.Nobody;
        file.Run($"UPDATE links SET isAccepted = 1 WHERE applicant = {target} AND target = {player}");
    }

    /// <summary>
    /// Covers both directions, so one statement ends a link, refuses a request or withdraws one.
    /// Without a row it does nothing.
    /// </summary>
    void Part(string player, long target) =>
        file.Run($"DELETE FROM links WHERE (applicant = {player} AND target = {target}) OR (applicant = {target} AND target = {player})");

    bool HasAsked(long applicant, string target) => file.Exists($"SELECT 1 FROM links WHERE applicant = {applicant} AND target = {target}");
}
