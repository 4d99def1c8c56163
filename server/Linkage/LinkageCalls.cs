namespace Tessaron.Server;

using Tessaron.Data.Network;
using Tessaron.Define;
using Tessaron.Engine;

/// <summary>Players link their accounts in several games: one side asks, the other one accepts.</summary>
sealed class LinkageCalls(ServerFile file, LinkageAccounts accounts, Logins logins, ServerTables tables, MaintenancePlan maintenance, TimeProvider clock)
{
    const int MostRequests = 50, LongestUser = 100;

    public void AddTo(CallTable calls)
    {
        calls.Open("POST /cooperation", _ => DescribeState());
        calls.AfterWork("POST /user/create", CallTable.Caller.Game, Create);
        calls.AfterWork("POST /login", CallTable.Caller.Game, LogIn);
        calls.ForPlayers("POST /user/name/v2", FindName);
        calls.ForPlayers("POST /user/name/update", Rename);
        calls.ForPlayers("POST /cooperation/app/list", ListLinks);
        calls.ForPlayers("POST /cooperation/apply", call => Change(call, Apply));
        calls.ForPlayers("POST /cooperation/accept", call => Change(call, Accept));
        // Both also withdraw what the player has asked for.
        calls.ForPlayers("POST /cooperation/application/reject", call => Change(call, Reject));
        calls.ForPlayers("POST /cooperation/release", call => Change(call, Part));
    }

    CooperationMaintenanceInfo DescribeState()
    {
        var closed = maintenance.Find(ClosedService.Linkage);
        var apps = tables.Rows<LinkedApp>();
        return new()
        {
            IsMaintenance = closed != null,
            MaintenanceDescriptionList = closed?.Description ?? apps.FirstOrDefault(app => app.App == CooperationAppli.Tessaron)?.Description ?? new(),
            AppList = [.. apps.Select(app => new MaintenanceAppList { AppId = (int)app.App, IsEnabled = app.IsEnabled })],
        };
    }

    /// <summary>Whom the player's own game proves to be; empty for anybody else.</summary>
    string FindOwner(ServerCall call) =>
        call.Number("appId") == (int)CooperationAppli.Tessaron && call.Has("login") && logins.IsLogin(call.Text("userId"), call.Text("login")) ? call.Text("userId") : "";

    async Task<Func<object>> Create(ServerCall call)
    {
        var app = call.Member<CooperationAppli>("appId");
        string user = call.Text("userId"), password = call.Text("passwd");
        // Whoever is asked for a link sees the id, so it mustn't look like another one.
        if (app == CooperationAppli.None || user.Length is 0 or > LongestUser || !user.All(char.IsAsciiLetterOrDigit) || password == "")
            throw Refusal.Unreadable;
        string name = PlayerText.Name(PlayerText.Unescape(call.Text("name")));
        var proof = await accounts.Prove((int)app, user, password);
        return () => accounts.Create((int)app, user, name, proof, isOwner: FindOwner(call) != "")
            ? new CooperationUserCreateData { AppId = $"{(int)app}", UserId = user, Password = password }
            : throw Refusal.WrongLogin;
    }

    async Task<Func<object>> LogIn(ServerCall call)
    {
        int app = call.Number("appId");
        string user = call.Text("userId"), password = call.Text("passwd");
        var proof = await accounts.Prove(app, user, password);
        return () =>
        {
            // If the game's own login had run out when it made the account, a stranger may have changed the password since.
            if (password != "" && FindOwner(call) != "")
                accounts.Create(app, user, (string)file.Find($"SELECT name FROM players WHERE id = {user}")!, proof, isOwner: true);
            var (token, lastLogin) = accounts.LogIn(app, user, proof) ?? throw Refusal.WrongLogin;
            return new CooperationLoginData { Token = token, ResetWeek = LoginDays.WeekOf(clock.DayOf(lastLogin)) < LoginDays.WeekOf(clock.Today()), NowTime = clock.Now() };
        };
    }

    object FindName(ServerCall call)
    {
        string? name = file.Find($"SELECT name FROM linkageAccounts WHERE id = {FindTarget(call)}") as string;
        return new CooperationUserNameData { Name = name ?? "", IsExist = name != null };
    }

    object Rename(ServerCall call)
    {
        file.Run($"UPDATE linkageAccounts SET name = {PlayerText.Name(PlayerText.Unescape(call.Text("value")))} WHERE id = {call.Player}");
        return new JsonMap();
    }

    /// <summary>The game shows one for each app: what strangers ask hides nothing that the player wants.</summary>
    object ListLinks(ServerCall call) => new JsonMap
    {
        ["appList"] = file.List(
            $"""
            SELECT app, user, isAccepted, applicant = {call.Player} FROM links JOIN linkageAccounts ON id = iif(applicant = {call.Player}, target, applicant)
            WHERE applicant = {call.Player} OR (target = {call.Player} AND isAccepted = 1)
            OR links.rowid IN (SELECT rowid FROM links WHERE target = {call.Player} AND isAccepted = 0 ORDER BY rowid DESC LIMIT {MostRequests})
            ORDER BY app, isAccepted DESC, applicant = {call.Player} DESC, links.rowid DESC
            """,
            row => new CooperationAppInfo { AppId = row.GetInt32(0), UserId = row.GetString(1), StatusName = StatusOf(row.GetBoolean(2), row.GetBoolean(3)).ToString() }),
    };

    static CooperationStatus StatusOf(bool isAccepted, bool isOwn) =>
        isAccepted ? CooperationStatus.LINKED : isOwn ? CooperationStatus.APPLYING : CooperationStatus.AWAITING;

    long? FindTarget(ServerCall call) => call.Inner("target") is var target ? accounts.Find(target.Number("appId"), target.Text("userId")) : null;

    object Change(ServerCall call, Action<string, long> change)
    {
        change(call.Player, FindTarget(call) ?? throw Refusal.Nobody);
        ForgetOldest(call.Player);
        return ListLinks(call);
    }

    /// <summary>Of what the player has asked for or accepted. With thousands of strangers everybody would wait for the list of them.</summary>
    void ForgetOldest(string player) => file.Run($"""
        DELETE FROM links WHERE (applicant = {player} OR (target = {player} AND isAccepted = 1)) AND rowid NOT IN
        (SELECT rowid FROM links WHERE applicant = {player} OR (target = {player} AND isAccepted = 1) ORDER BY isAccepted DESC, rowid DESC LIMIT {MostRequests})
        """);

    /// <summary>Who asks somebody who has already asked accepts, even if newer requests hide that one.</summary>
    void Apply(string player, long target)
    {
        if (file.Exists($"SELECT 1 FROM linkageAccounts AS one JOIN linkageAccounts AS other USING (app) WHERE one.id = {player} AND other.id = {target}"))
            throw Refusal.Unreadable;
        if (HasAsked(target, player))
            Accept(player, target);
        else
            file.Run($"INSERT OR IGNORE INTO links (applicant, target) VALUES ({player}, {target})");
    }

    void Accept(string player, long target)
    {
        if (!HasAsked(target, player))
            throw Refusal.Nobody;
        file.Run($"UPDATE links SET isAccepted = 1 WHERE applicant = {target} AND target = {player}");
    }

    /// <summary>
    /// The game shows one request of each app, and nobody can ask there until that has its answer. So all others go as well, or a
    /// player would have to reject hundreds of strangers first. Whoever only withdraws an own request hasn't seen them.
    /// </summary>
    void Reject(string player, long target)
    {
        bool isAsked = HasAsked(target, player);
        Part(player, target);
        if (isAsked)
            file.Run($"""
                DELETE FROM links WHERE target = {player} AND isAccepted = 0
                AND (SELECT app FROM linkageAccounts WHERE id = applicant) = (SELECT app FROM linkageAccounts WHERE id = {target})
                """);
    }

    void Part(string player, long target) =>
        file.Run($"DELETE FROM links WHERE (applicant = {player} AND target = {target}) OR (applicant = {target} AND target = {player})");

    bool HasAsked(long applicant, string target) => file.Exists($"SELECT 1 FROM links WHERE applicant = {applicant} AND target = {target}");
}
