/*
 * Opens single league screens and dialogs of the duel lobby with invented people and results. Show
 * picks the screen by its word, fills PvpTopDataManager or a list made by Rank or Attack, and then
 * opens the manager or dialog concerned. Both lists start from LobbyPage.Invite and overwrite what
 * the league needs. The lobby scene and its data must be there already, which LobbyPage waits for
 * before it calls Show.
 */
namespace Tessaron.Gallery;

using Tessaron.Data;
using Tessaron.Data.Network;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.PvpTop;
using Tessaron.Util;

/// <summary>
/// Screens of the lobby about the league: "Lobby/Ranking 100" and "Lobby/Log 3" with so many people, "Lobby/LastRanking 9" and
/// "Lobby/Classes 9" for somebody of class 9, "Lobby/Ladder 4", "Lobby/Daily 4", "Lobby/Defended 20" with so many points, and
/// "Lobby/RankUp 6", RankDown, RankStay and RankTop for somebody who was in class 6.
/// </summary>
static class LeagueScreens
{
    const int Own = 3, Minute = 60;

    static PvpTopDataManager Data => PvpTopDataManager.I;

    /// <summary>False if it is none of these.</summary>
    public static bool Show(string screen, int? number)
    {
        // Depending on the screen this is a number of people or a class; without a number it is 3
        // for either.
        int count = number ?? 3;
        switch (screen)
        {
            case "Ranking" or "LastRanking" or "Classes":
                HideMain();
                bool isLast = screen != "Ranking";
                // For "Ranking" the number counts the people and the class is fixed; for the other
                // two it is the class, and the people are always 20.
                Find<PvpRankingManager>().OpenScene(Rank(isLast ? 20 : count), isLast ? (PvpClass)count : PvpClass.Gold1, isLast, isLast);
                if (screen == "Classes")
                    Find<ChangeRankingDialog>().OpenDialog((PvpClass)count, (PvpClass)count);
                return true;
            case "Log":
                HideMain();
                Find<PvpDefenceLogManager>().OpenScene(Attack(count));
                return true;
            case "Ladder" or "Daily":
                Data.OwnUserData.PvpClassType = Data.UserPvpData.ReachedClass = (PvpClass)count;
                CommonDialog dialog = screen == "Ladder" ? Find<RankBonusDialog>() : Find<DailyRewardDialog>();
                dialog.OpenDialog();
                return true;
            case "Defended":
                Data.PvpDefenseLogData = new() { UserList = Attack(count) };
                var lobby = Find<PvpTopManager>();
                // The log is stored first, and the dialog opens only in the callback, once
                // GetDefensePoint has finished.
                lobby.GetDefensePoint(() => lobby.OpenDefenceLogDialog(() => { }));
                return true;
            default:
                // A word that is no direction ends here with false before ChangeClass touches any
                // data, and LobbyPage then tries its own screens.
                return Enum.TryParse(screen, out PvpClassUpDirectionType direction) && ChangeClass(direction, (PvpClass)count);
        }
    }

    /// <summary>
    /// The mark only quiets the compiler: if the scene lacks the component, the caller gets null
    /// and fails on its first use.
    /// </summary>
    static T Find<T>() where T : Component => Scene.Find<T>()!;

    static void HideMain() => Find<PvpTopManager>().CloseScene(PvpTopManager.SceneType.Main);

    static bool ChangeClass(PvpClassUpDirectionType direction, PvpClass before)
    {
        // Only RankUp and RankDown move the class; staying and reaching the top keep the one from
        // before.
        Data.OwnUserData.PvpClassType = direction switch
        {
            PvpClassUpDirectionType.RankUp => PvpTopManager.GetUpClassType(before),
            PvpClassUpDirectionType.RankDown => PvpTopManager.GetDownClassType(before),
            _ => before,
        };
        // The whole record is replaced, so nothing an earlier screen put into it, such as
        // ReachedClass from "Ladder", lives on.
        Data.UserPvpData = new()
        {
            ClassUpDirection = direction,
            BeforePvpClassType = before,
            BeforeClassOrder = direction == PvpClassUpDirectionType.RankTop ? 2 : 48,
            BeforeBattlePoint = 312,
            IsClassUpReward = direction != PvpClassUpDirectionType.RankUp,
            IsTopRankReward = direction != PvpClassUpDirectionType.RankTop,
        };
        Find<PvpTopManager>().StartClassChangeDirection(() => { });
        return true;
    }

    /// <summary>The player is among them, if they are enough.</summary>
    static List<PvpOtherUserData> Rank(int count)
    {
        var players = LobbyPage.Invite(count);
        // Points fall by 6 from place to place, which keeps the list in order: 620, 614, 608 and
        // so on, down to 26 for the hundredth.
        for (int i = 0; i < count; i++)
            players[i].BattlePoint = 620 - i * 6;
        // Own is an index, so the player takes fourth place with 602 points; a list of three or
        // fewer goes without him.
        if (count > Own)
            (players[Own].UserId, players[Own].UserName) = (DataStore.User.GetId(), DataStore.User.GetUserName());
        return players;
    }

    /// <summary>
    /// The attacks lie ever further back, by the cube of i in minutes: 0, 1, 8, 27, and 1000 for i
    /// = 10. The cast to long comes first because the product would overflow an int from i = 330.
    /// The results go round through the values -1 to 2.
    /// </summary>
    static List<PvpOtherUserDataLog> Attack(int count) => [.. LobbyPage.Invite(count).Select((player, i) => new PvpOtherUserDataLog
    {
        UserId = player.UserId, UserName = player.UserName, LocalizeType = player.LocalizeType, UserRank = player.UserRank, CombatPoint = player.CombatPoint,
        PvpClassType = player.PvpClassType, ClassOrder = player.ClassOrder, BattlePoint = 300 - i, DeckData = player.DeckData,
        ResultOppponent = (PvpResultType)(i % 4 - 1), Date = i, UpdateDate = Director.I.UserCommon.GetNowTime() - (long)Minute * i * i * i, UpdateToken = Data.LeagueData!.UpdateToken,
    })];
}
