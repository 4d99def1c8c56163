/*
 * Lets gold raise a random potential by one level and plays the firefly's search for it. OnClickUp
 * checks, picks the pot, pays and saves, then RunCoroutine starts Choose, which only leads to a
 * result that already stands. Choose by itself, or SkipAnimation on a tap, ends in LastAction,
 * which clears the screen and has PowerUp show the new level. upIndex carries the choice between
 * them, and animCoro blocks another click until LastAction clears it.
 */
namespace Tessaron.MainMenu;

using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Util;

// A potential grows: paid, drawn and saved at once, then shown.
public sealed partial class PotentialManager
{
    /// <summary>The firefly passes all pots at least twice; from the tenth step on a tap ends its way.</summary>
    const int LeastSteps = 20, SkipStep = 10;

    const int Blinks = 4;
    /// <summary>
    /// Twenty steps take about one second, and four blinks of 0.05 dark and 0.2 lit another.
    /// </summary>
    const float StepTime = 0.05f, BlinkTime = 0.2f;

    [Field] Firefly firefly;

    /// <summary>Lies over the screen while the firefly is on its way.</summary>
    [Field] Button skipCoverTemplate;

    [Field] PotentialUpResultDialog resultDialogTemplate;

    Button? skipCoverButton;
    PotentialUpResultDialog? resultDialog;
    PotentialButton? highLightButton;
    Routine? animCoro;
    InputPause pause;
    int upIndex;

    /// <summary>
    /// A page switched off while the firefly flies must not keep the back key held.
    /// </summary>
    protected override void OnDisabled() => pause.End();

    void OnClickUp()
    {
        if (animCoro != null || IsFinished || upTimes >= limitTimes)
            return;
        int cost = GetCost();
        if (DataStore.User.GetTotalGold() < cost)
        {
            RefuseForGold();
            return;
        }
        // upTimes is below the sum of the highest levels here, so at least one pot is still on the
        // list. The list holds places of pots, and IdArray turns a place into an id.
        int index = canUpIndexList[RandomGenerator.Global.Range(0, canUpIndexList.Count)];
        var old = userDataDic[IdArray[index]];
        // A new object, so that the one in userDataDic stays as it was until Commit has returned.
        UserPotentialBoostData grown = new() { Id = old.Id, Level = old.Level + 1, IsOpen = true };
        ItemPatternBehaviourManager.I.Commit(() =>
        {
            // What has gathered so far did so at the old rate.
            FirstLoginManager.I.OffRewardDialog.DecisionOfflineReward(null);
            Status.UseGold(cost);
            DataStore.PotentialBoost.SavePotentialBoost(grown);
            // upTimes isn't raised until PowerUp, hence the one added here; IsFirstFree below
            // needs the old value too.
            DataStore.Mission.SaveJudgeData(MissionJudge.OncePotentialBoostAllUpCount, upTimes + 1);
            if (IsFirstFree)
                MainMenuTutorialManager.I.SavePotentialBoostTutorial();
        });
        upIndex = index;
        userDataDic[grown.Id] = grown;
        RunCoroutine();
    }

    static void RefuseForGold() => Director.I.Dialog.OpenDialog(
        string.Format(Text("CommonList", 20), Localization.GetText(LocalizeSheet.Define, "ItemTypeList", (int)ItemType.Money)), Text("CommonList", 45),
        Localization.GetText(LocalizeSheet.Common, "CommonList", 8), null,
        Localization.GetText(LocalizeSheet.Common, "CommonList", 7), MainMenuManager.I.ToGoldShop);

    void RunCoroutine()
    {
        skipCoverButton ??= skipCoverTemplate.Copy(CommonBehaviourManager.I.CanvasFront);
        // The cover is used again and may still hold SkipAnimation from the last run; before
        // SkipStep a tap must do nothing.
        skipCoverButton.Clicked = null;
        skipCoverButton.Object.IsActiveSelf = true;
        pause.HoldBackKey();
        animCoro = StartRoutine(Choose());
    }

    IEnumerator<Wait> Choose()
    {
        var sound = Director.I.Sound;
        int count = potentialButtonList.Length, next = RandomGenerator.Global.Range(0, count);
        firefly.Appear(potentialButtonList[next].Pot.Crown);
        // With ten pots, a start at 3 and upIndex 5, next is 3 again after step 20. Steps 21 and
        // 22 light 3 and 4, and the loop ends with 5 next, which the blinking then lights.
        for (int step = 1; step <= LeastSteps || next != upIndex; step++)
        {
            HighLight(potentialButtonList[next]);
            next = (next + 1) % count;
            sound.StopSe(SeDefine.Roulette);
            sound.PlaySe(SeDefine.Roulette);
            if (step == SkipStep)
                skipCoverButton!.Clicked = SkipAnimation;
            yield return Wait.RealSeconds(StepTime);
        }
        sound.PlaySe(SeDefine.RouletteDecision);
        for (int i = 0; i < Blinks; i++)
        {
            HighLight(null);
            yield return Wait.RealSeconds(StepTime);
            HighLight(potentialButtonList[upIndex]);
            yield return Wait.RealSeconds(BlinkTime);
        }
        LastAction();
    }

    void SkipAnimation()
    {
        animCoro?.Stop();
        LastAction();
    }

    void LastAction()
    {
        animCoro = null;
        skipCoverButton!.Object.IsActiveSelf = false;
        pause.End();
        HighLight(null);
        firefly.Vanish();
        PowerUp();
    }

    void PowerUp()
    {
        Status.SetCombatPoint();
        var button = potentialButtonList[upIndex];
        var user = userDataDic[IdArray[upIndex]];
        int most = maxLvDic[user.Id];
        button.SetData(most, user);
        button.Pot.Grow();
        // Removes the value upIndex, not the entry at that place.
        if (user.Level >= most)
            canUpIndexList.Remove(upIndex);
        resultDialog ??= resultDialogTemplate.Copy(CommonBehaviourManager.I.CanvasSecond);
        // Before level 1 there was no growth, so the old worth is given as 0 and not read from the
        // table.
        resultDialog.SetDataAndOpen(new(
            button.Pot, NameOf(user.Id), isPercentArray[upIndex], user.Level, most,
            user.Level == 1 ? 0 : GetLvValue(user.Id, user.Level - 1), GetLvValue(user.Id, user.Level)));
        resultDialog.SetCloseAction(() =>
        {
            if (tutorial.IsAlive())
            {
                tutorial.Step4();
                return;
            }
            // Whoever clicks or presses Enter once too often pays for nothing more.
            StartRoutine(InputPause.OutlastClosing());
            KeyFocus.GoTo(button.Object);
        });
        // Comes before UpdateData, which works out the next cost and the times left from it.
        upTimes++;
        UpdateData();
        // Once the rank's limit is reached, the mark at the foot is taken back if it was set.
        // Clearing the flag lets SetNotice count it again after a higher rank.
        if (upTimes < limitTimes || !isActivePotentialBoost)
            return;
        notice.Count(isMore: false);
        isActivePotentialBoost = false;
    }

    void HighLight(PotentialButton? button)
    {
        highLightButton.Alive()?.SetHighLight(false);
        highLightButton = button;
        if (button == null)
            return;
        button.SetHighLight(true);
        firefly.FlyTo(button.Pot.Crown);
    }
}
