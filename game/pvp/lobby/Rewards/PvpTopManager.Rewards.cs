/*
 * Pays out what a league's end or a new day brings, then opens the dialogs about it. Both public
 * methods look at a flag in UserPvpData, call onComplete at once if nothing is due, and otherwise
 * save items and flags in one Items.Commit before a dialog opens. After a league the dialogs form
 * a chain of close actions: class change, class gifts, place gifts, then onComplete. The special
 * music begins before the first of them and gives way after the last.
 */
namespace Tessaron.PvpTop;

using System.Globalization;
using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Util;

// Gifts for a class, a place and a day. They are given at one stroke; the dialogs only tell of them.
public sealed partial class PvpTopManager
{
    /// <summary>Seconds in which one music gives way to another.</summary>
    public const float DirectionBgmFadeTime = 0.25f;

    [Field] RankChangeDirectionDialog rankChangeDirectionDialog;
    [Field] DailyRewardDialog dailyRewardDialog;

    static ItemPatternBehaviourManager Items => ItemPatternBehaviourManager.I;

    /// <summary>Tells what the end of the last league has made of the player, once.</summary>
    public void StartClassChangeDirection(Action onComplete)
    {
        var data = Data.UserPvpData;
        if (data.ClassUpDirection == PvpClassUpDirectionType.None)
        {
            onComplete();
            return;
        }
        // Direction, gifts and music are read before Give, which saves the direction as None and
        // both reward flags as true. LeagueGifts works out its lists when it is built, so it has
        // to be built before that too.
        var direction = data.ClassUpDirection;
        var gifts = new LeagueGifts(data, Data.PvpClassDataDictionary.GetValueOrDefault(Data.OwnUserData.PvpClassType));
        Director.I.Sound.FadeOutMainBgm(fadeTime: DirectionBgmFadeTime);
        Director.I.Sound.PlaySubBgm(GetClassChangeBgm(data), DirectionBgmFadeTime);
        Give(gifts);
        rankChangeDirectionDialog.SetCloseAction(() =>
        {
            ShowClass(Data.OwnUserData.PvpClassType);
            TellClassGifts(gifts, () => TellPlaceGifts(gifts, () =>
            {
                Director.I.Sound.FadeOutSubBgm(fadeTime: DirectionBgmFadeTime);
                Director.I.Sound.PlayMainBgm(BgmDefine.PvpTop, DirectionBgmFadeTime);
                onComplete();
            }));
        });
        rankChangeDirectionDialog.OpenDialog(direction);
    }

    /// <summary>What the player's class pays, once a day.</summary>
    public void OpenStartDailyRewardDialog(Action onComplete)
    {
        if (Data.UserPvpData.IsDailyReward)
        {
            onComplete();
            return;
        }
        // Flag and items go into the same commit, so that a day isn't marked as paid without its
        // items, or paid and left open.
        var data = Data.UserPvpData.Copy();
        data.IsDailyReward = true;
        Items.Commit(() =>
        {
            Items.AddItemToUser(Data.PvpClassDataDictionary.GetValueOrDefault(Data.OwnUserData.PvpClassType)?.DailyItems ?? []);
            Data.SavePvpInfoSaveData(data);
        });
        dailyRewardDialog.SetCloseAction(onComplete);
        dailyRewardDialog.OpenDialog();
    }

    /// <summary>
    /// The downward music needs both a direction other than RankUp and RankTop and a place reward
    /// already marked as had. Give sets that mark, so this is asked before it.
    /// </summary>
    static BgmDefine GetClassChangeBgm(UserPvpData data) =>
        data.ClassUpDirection is PvpClassUpDirectionType.RankUp or PvpClassUpDirectionType.RankTop || !data.IsTopRankReward ? BgmDefine.PvpClassUp : BgmDefine.PvpClassDown;

    /// <summary>The counters in the head wait for the dialogs.</summary>
    static void Give(LeagueGifts gifts)
    {
        var data = Data.UserPvpData.Copy();
        (data.IsTopRankReward, data.IsClassUpReward, data.ClassUpDirection) = (true, true, PvpClassUpDirectionType.None);
        Director.I.UserCommon.SetAllEventEnabled(false);
        try
        {
            Items.Commit(() =>
            {
                Items.AddItemToUser([.. gifts.All]);
                Data.SavePvpInfoSaveData(data);
            });
        }
        finally
        {
            // Runs even when the commit throws, so the events don't stay switched off.
            Director.I.UserCommon.SetAllEventEnabled(true);
        }
    }

    static void TellClassGifts(LeagueGifts gifts, Action closed) => TellGifts(gifts.ForClass, "PvpClassUpReward", [NameOf(Data.OwnUserData.PvpClassType)], closed);

    /// <summary>
    /// Reads the old class and place after Give, which works because Give changes only the two
    /// reward flags and the direction in its copy.
    /// </summary>
    static void TellPlaceGifts(LeagueGifts gifts, Action closed) =>
        TellGifts(gifts.ForPlace, "PvpClassTopReward", [NameOf(Data.UserPvpData.BeforePvpClassType), Data.UserPvpData.BeforeClassOrder], closed);

    static void TellGifts(IReadOnlyList<ItemPatternData> gifts, string title, object[] words, Action closed)
    {
        // With nothing to show, the chain must still go on, or onComplete would not be reached.
        if (gifts.Count == 0)
            closed();
        else
            Items.OpenRewardDailogOneByOne([.. gifts], string.Format(CultureInfo.InvariantCulture, Localization.GetText(LocalizeSheet.MainMenu, title), words), null, closed);
    }
}
