/*
 * Brings the alliance points, the experience and the rank gems of a player in line with the
 * current rules. Each of the three steps compares a version saved for the player with the current
 * one, and saves the new one within the same commit that changes the values, so a step that is
 * done is passed over at the next start. They hand over to the next step through NextProgression,
 * directly or as a callback of what they open. Without rules for the alliance the chain ends and
 * the game returns to the splash scene.
 */
namespace Tessaron.MainMenu;

using Tessaron.AllianceBoost;
using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Util;

// Steps 36 to 38: what players own follows new rules of the game, once for each version of them.
public sealed partial class MainMenuAsyncManager
{
    const int RankUpCompensationVersion = 1, GemsPerRank = 70;

    /// <summary>
    /// MostSeeds caps the stock of each returned seed by itself, not their sum.
    /// </summary>
    const int AlliancePointId = 200004, MostSeeds = 9999;

    /// <summary>Seeds that were taken back from heroes count like those that they have.</summary>
    static readonly int[] returnedSeeds = [200005, 200006, 200007];

    /// <summary>Points of the alliance hang on what the heroes have learnt.</summary>
    static void AlliancePointCalculation()
    {
        var rules = DataStore.AllianceBoost.LoadDefineMaster();
        // Version 0 means here that there are no usable rules. NextProgression isn't called on
        // this way, so no later step runs on a wrong count.
        if (rules.Version == 0)
        {
            Director.I.Dialog.OpenDialog(
                Localization.GetText(LocalizeSheet.ErrorMessageList, "CommonList", 14), Localization.GetText(LocalizeSheet.ErrorMessageList, "AllianceBoostErrorList", 0), OkText,
                () => Director.I.Fade.FadeOut(() => Director.I.Scene.ChangeScene(SceneName.Splash, true), FadeManager.FadeTime, isMark: true));
            return;
        }
        int version = DataStore.AllianceBoost.GetAllianceVersion();
        if (version != rules.Version)
            CountAlliancePoints(rules, isFirst: version == 0);
        // Goes on at once, also when CountAlliancePoints has just opened the reward dialog, which
        // gets no callback.
        NextProgression();
    }

    /// <summary>Who has come half the way to the next rank by the old table is as far from its start by the new one.</summary>
    static void CheckExperience()
    {
        int rank = DataStore.User.GetUserRank(), version = DataStore.User.GetUserExperienceVersion();
        var rows = DataStore.UserRank.LoadMaster();
        // The empty table has to be ruled out first, since rows[0] is read next. If the table is
        // empty or lacks the rank, the saved version stays as it is and a later start tries again.
        if (rows.Count == 0 || version == rows[0].ExperienceVersion || rows.Find(row => row.Level == rank) is not { } now)
        {
            NextProgression();
            return;
        }
        // Only what was gained within the rank is carried over. With 1250 saved and 1200 as the
        // old start, 50 remain; they are added to the new TotalExperience below. A value under the
        // old start counts as 0.
        int gained = Math.Max(0, DataStore.User.GetUserExperience() - now.SwitchPreviousExperience(version));
        // Has to be set before AddExperience runs, because nothing else on this way leads to the
        // next step.
        Director.I.UserCommon.SetExperienceAddCompleteCallBak(NextProgression);
        CommonBehaviourManager.I.Header!.UserInfoTag.SetNoExpAnimation();
        ItemPatternBehaviourManager.I.Commit(() =>
        {
            DataStore.User.SetUserExperienceVersion(rows[0].ExperienceVersion);
            DataStore.User.SetUserExperience(now.TotalExperience);
            Director.I.UserCommon.AddExperience(gained, ItemPatternBehaviourManager.I.AddItemToUser);
        });
    }

    /// <summary>Ranks bring more gems than they used to; those that were reached before are paid later.</summary>
    void RankUpCompensation()
    {
        if (DataStore.User.GetRankUpCompensation() >= RankUpCompensationVersion)
        {
            NextProgression();
            return;
        }
        // Rank 1 gets nothing, rank 10 gets 9 * 70 = 630. The version is saved even for 0 gems, so
        // a player who rises later isn't paid for those ranks here.
        int gems = (DataStore.User.GetUserRank() - 1) * GemsPerRank;
        var items = ItemPatternBehaviourManager.I;
        Director.I.UserCommon.SetAllEventEnabled(false);
        items.Commit(() =>
        {
            DataStore.User.SetRankUpCompensation(RankUpCompensationVersion);
            if (gems > 0)
                items.AddGem(gems, PaymentType.Free);
        });
        Director.I.UserCommon.SetAllEventEnabled(true);
        if (gems > 0)
            Tell(
                [new(ItemType.Gem, 0, gems)], Localization.GetText(LocalizeSheet.MainMenu, "RankUpCompensation_Title", 0),
                string.Format(Localization.GetText(LocalizeSheet.MainMenu, "RankUpCompensation_Description", 0), gems));
        else
            NextProgression();
    }

    /// <summary>
    /// Books the difference between the new total and the saved one, so points that were spent stay
    /// spent. With 300 saved, 50 unspent and a new total of 360, 60 are gained and 110 can be
    /// spent. A lower total takes points away, and no dialog tells of it.
    /// </summary>
    static void CountAlliancePoints(AllianceDefineSet rules, bool isFirst)
    {
        // The stock is capped before it is narrowed to int: 12000 seeds of one kind count as 9999.
        int total = Character.CharacterBehaviourManager.I.GetAllUserChara().Sum(user => AllianceEarnings.Of(user, rules).Earned)
            + rules.ApStatusUp * returnedSeeds.Sum(id => (int)Math.Min(ItemPatternBehaviourManager.I.GetStockCount(ItemType.StatusUp, id), MostSeeds));
        int gained = 0, points = 0;
        DataStore.Commit(() =>
        {
            // Comes before the saved points are read, so that the difference is taken from the new
            // board and not from the one it deletes.
            if (isFirst)
                BeginBoard(rules);
            gained = total - DataStore.AllianceBoost.GetTotalPoint();
            points = DataStore.AllianceBoost.GetAlliancePoint() + gained;
            DataStore.AllianceBoost.SaveTotalPoint(total);
            DataStore.AllianceBoost.SaveAlliancePoint(points);
            DataStore.AllianceBoost.SaveAllianceVersion(rules.Version);
        });
        if (gained > 0)
            Director.I.Dialog.OpenCutInRewardDialog(
                Localization.GetText(LocalizeSheet.MainMenu, "AllianceBoost", 0),
                $"<color=#0F144D>{ItemPatternBehaviourManager.GetOwnedText(points)}</color>", ItemType.Special, AlliancePointId, gained);
    }

    /// <summary>What an older board has added to the player's power goes with it.</summary>
    static void BeginBoard(AllianceDefineSet rules)
    {
        // The parameters must be read before the file is deleted and zeros are saved, or the share
        // of the old board would stay in the power. With 5000 in all and 300 from the board, 4700
        // are left.
        int power = UserCommonManager.GetCombatPoint() - UserCommonManager.GetAllianceCombatPoint(DataStore.AllianceBoost.GetParameterList());
        DataStore.User.SetUserCombatPoint(power);
        Director.I.UserCommon.SetCombatPointEventValue(power);
        DataStore.AllianceBoost.DeleteAllianceBoostFile();
        DataStore.AllianceBoost.SaveParameterList(Enum.GetValues<AllianceParameter>().ToDictionary(parameter => parameter, _ => 0));
        DataStore.AllianceBoost.SaveDefaultSeed(rules.DefaultSeed);
        DataStore.AllianceBoost.SaveUniqueSeed(RandomGenerator.Global.Range(int.MinValue, int.MaxValue));
    }
}
