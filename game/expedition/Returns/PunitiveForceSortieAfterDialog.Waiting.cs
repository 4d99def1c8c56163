/*
 * Runs the wait for an absent party: Tick compares the clock with ReturnTime each frame, moves the
 * bar and the runner, and calls Complete when less than a second is left. Gems end the wait at
 * once through Complete, while a video moves ReturnTime itself and SaveTime then animates the
 * jump. Tick and SaveTime write the same bar and label, so Tick is stopped before the video and
 * SaveTime starts it again when it ends. The button and Tick both refresh timeSavingCost, which
 * TimeSavingGem then checks and charges.
 */
namespace Tessaron.MainMenu;

using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Util;

// The party is away: how long still, and how it could be sooner.
public sealed partial class PunitiveForceSortieAfterDialog
{
    public const int TimeSavingVideoLimit = 1, VideoTimeSavingMinute = 30;

    /// <summary>Gems for each minute.</summary>
    public const int TimeSavingRate = 2;

    public const float TimeSavingAnimationTime = 0.5f;

    [Field] Label successRateText, clearTimeText, remainingTimeText;
    [Field] DropRateStars dropRateStars;
    [Field] ProgressBar gauge;

    /// <summary>Asks whether gems or a clip shall help.</summary>
    [Field] CommonDialog timeSavingDialog;
    [Field] CommonButton timeSavingButton, gemButton, videoButton, timeSavingCancelButton;

    /// <summary>
    /// Open questions, kept so that CloseQuestions can shut them when the party comes home
    /// underneath them.
    /// </summary>
    readonly List<StandardCommonDialog> questions = [];
    Routine? timer, timeSavingCoro;
    int timeSavingCost;

    /// <summary>Finishes it for gems.</summary>
    public void TimeSavingGem()
    {
        if (DataStore.User.GetTotalGem() >= timeSavingCost)
        {
            Complete(timeSavingCost);
            return;
        }
        string gems = Localization.GetText(LocalizeSheet.Define, ItemPatternBehaviourManager.TypePath, (int)ItemType.Gem);
        Ask(string.Format(Text("CommonList", 20), gems), Text("CommonList", 45), () => headerManager.OpenGemShop(null));
    }

    /// <summary>Makes the way half an hour shorter, once for each journey.</summary>
    public void TimeSavingVideo()
    {
        // A running Tick could bring the party home behind the video; SetTimer, the second
        // callback, starts it afresh.
        StopTimer();
        Director.I.Ad.PlayVideo(OnVideoWatched, SetTimer);
        timeSavingDialog.CloseDialog();
    }

    public void StopTimeSavingCoro() => timeSavingCoro?.Stop();

    void BindTimeSaving()
    {
        timeSavingButton.SetClick(() =>
        {
            // The price is worked out first, because both branches may go on to charge
            // timeSavingCost.
            ShowPrice((int)Remaining);
            // AdCount is 0 when a party leaves, so the first press offers gems or video, and after
            // one video only the gem question comes.
            if (userData.AdCount < TimeSavingVideoLimit)
                timeSavingDialog.OpenDialog();
            else
                Ask(Text("PunitiveForce", 10), string.Format(Text("PunitiveForce", 11), Thousands.Write(timeSavingCost)), TimeSavingGem);
        });
        gemButton.SetClick(TimeSavingGem);
        videoButton.SetClick(TimeSavingVideo);
        timeSavingCancelButton.SetClick(timeSavingDialog.CloseDialog);
        videoButton.SetText(string.Format(Text("PunitiveForce", 26), VideoTimeSavingMinute));
    }

    void OnVideoWatched()
    {
        long before = Remaining;
        const int Saved = VideoTimeSavingMinute * UserCommonManager.UnitMinute;
        userData.AdCount++;
        // The same limit as in Tick: less than one second left means home. At 60 seconds a minute,
        // Saved is 1800, so 1800 left completes and 1801 goes on with 1.
        if (before < Saved + 1)
        {
            Complete();
            return;
        }
        userData.ReturnTime -= Saved;
        PunitiveForceRecords.Save(userData);
        // Must follow the change of ReturnTime, since Remaining is derived from it.
        PunitiveForceRecords.ScheduleNotice(eventStageNameData, Remaining);
        StopTimeSavingCoro();
        timeSavingCoro = StartRoutine(SaveTime(before));
    }

    /// <summary>
    /// Needs the old remaining time from its caller, as Remaining already counts the saving. From
    /// 3600 to 1800, the label shows about 2700 halfway through. If it is stopped early, SetTimer
    /// at its end isn't reached.
    /// </summary>
    IEnumerator<Wait> SaveTime(long before)
    {
        Director.I.Sound.PlaySe(SeDefine.CountUpper);
        float start = GetGaugeValue(before), end = GetGaugeValue(Remaining);
        for (float time = 0; time < TimeSavingAnimationTime; time += Time.UnscaledDelta)
        {
            float share = time / TimeSavingAnimationTime;
            SetGauge(start + (end - start) * share);
            ShowRemaining(before + (long)((Remaining - before) * share));
            yield return Wait.NextFrame;
        }
        SetTimer();
    }

    void ShowWait()
    {
        successRateText.Text = UserCommonManager.GetFloatPercentage(userData.SuccessRate, 0);
        clearTimeText.Text = UserCommonManager.GetTimeFormatHourMinute(userData.ClearTime);
        dropRateStars.SetStar(userData.DropItemStarCount);
        SetGauge(GetGaugeValue(Remaining));
        ShowRemaining(Remaining);
    }

    /// <summary>
    /// Stops the old routine first, so that repeated calls leave one Tick running; a party that
    /// isn't away gets none.
    /// </summary>
    void SetTimer()
    {
        StopTimer();
        if (userData.IsSortie)
            timer = StartRoutine(Tick());
    }

    void StopTimer() => timer?.Stop();

    /// <summary>The bar glides, the words change with the seconds.</summary>
    IEnumerator<Wait> Tick()
    {
        // Starting from -1 makes the first pass write the texts, as Remaining is at least 1 inside
        // the loop.
        for (long shown = -1; Remaining >= 1;)
        {
            if (shown != Remaining)
            {
                shown = Remaining;
                ShowRemaining(shown);
                ShowPrice((int)shown);
            }
            SetGauge(GetGaugeValue(shown));
            yield return Wait.NextFrame;
        }
        SetGauge(1);
        Complete();
    }

    void ShowRemaining(long remaining) => remainingTimeText.Text = UserCommonManager.GetTimeFormatHourMinute(remaining);

    void ShowPrice(int remaining)
    {
        // Whole minutes, rounded down, but at least one: 150 seconds cost 4 gems, 30 seconds cost
        // 2.
        timeSavingCost = TimeSavingRate * Math.Max(remaining / UserCommonManager.UnitMinute, 1);
        string price = Thousands.Write(timeSavingCost);
        gemButton.SetText(price);
        timeSavingDialog.SetTitle(string.Format(Text("PunitiveForce", 25), price, VideoTimeSavingMinute));
        timeSavingDialog.SetContent(Text("CommonList", 54) + UserCommonManager.GetTimeFormatHourMinute(remaining));
    }

    /// <summary>The share of the way that lies behind the party, also between two seconds.</summary>
    float GetGaugeValue(long remaining)
    {
        double now = Time.RealNow;
        // Remaining moves in whole seconds, so the clock's fraction is added to keep the bar
        // gliding: with 3600 in all, 900 left and a fraction of 0.5, it is 2700.5 / 3600. A
        // ClearTime below 1 counts as full and avoids dividing by zero.
        return userData.ClearTime < 1 ? 1 : (float)((now + (userData.ClearTime - remaining) - Math.Floor(now)) / userData.ClearTime);
    }

    void SetGauge(float share)
    {
        gauge.Value = share;
        gauge.Jump();
        runner.Walk(share);
    }

    StandardCommonDialog Ask(string title, string content, Action answer)
    {
        var question = Director.I.Dialog.OpenDialog(title, content, Common(8), null, Common(7), answer).BeginWithNo();
        questions.Add(question);
        question.AddCloseAction(() => questions.Remove(question));
        return question;
    }

    /// <summary>There is nothing left to ask.</summary>
    void CloseQuestions()
    {
        if (timeSavingDialog.Object.IsActive)
            timeSavingDialog.CloseDialog();
        // Loops over a copy, because each question's close action removes it from the list.
        foreach (var question in questions.ToList())
            question.CloseDialog();
    }
}
