/*
 * Sends the party and takes the dialog off the screen. Send checks again, records the departure
 * inside one Commit, and only then schedules the notice and starts SlideOut, which blocks input
 * until the window is destroyed.
 */
namespace Tessaron.MainMenu;

using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Util;

// The party leaves, and the dialog with it.
public sealed partial class PunitiveForceSortieBeforeDialog
{
    /// <summary>Seconds before it slides away.</summary>
    const float WaitTime = 0.83f;

    [Field] SpokenMotion sortieSkeleton;

    /// <summary>How far to the side the window is, by the seconds since it began to slide.</summary>
    [Field] Curve sortieCurve;
    [Field] CanvasRect dialogTrs;

    InputPause pause;

    protected override void OnDisabled()
    {
        base.OnDisabled();
        // Gives input back even if the dialog is disabled in the middle of the slide.
        pause.End();
    }

    void Send(EventStageNameData stage, UserPunitiveForceData party)
    {
        // Somebody may have left since the button was shown.
        if (!CanLeave(party))
        {
            SetMember(stage, party);
            return;
        }
        // Carries the result out of the Commit action. On a refusal the party's fields stay
        // untouched, nothing is added, and the dialog just closes.
        bool isSent = false;
        DataStore.Commit(() =>
        {
            isSent = Parties.PunitiveForceSortie(stage);
            if (!isSent)
                return;
            (party.ReturnTime, party.IsSortie, party.AdCount) = (Director.I.UserCommon.GetNowTime() + party.ClearTime, true, 0);
            DataStore.PunitiveForce.AddPunitiveData(party);
            DataStore.Mission.SaveJudgeData(MissionJudge.OncePunitiveForceCount, 1);
        });
        if (!isSent)
        {
            CloseDialog();
            return;
        }
        Parties.ResetPunitiveList();
        PunitiveForceRecords.ScheduleNotice(stage, party.ClearTime);
        sortieSkeleton.Play();
        Director.I.Sound.PlaySe(SeDefine.PunitiveForceSortie);
        StartRoutine(SlideOut());
    }

    IEnumerator<Wait> SlideOut()
    {
        pause.HoldCover();
        pause.HoldBackKey();
        yield return Wait.RealSeconds(WaitTime);
        // The last key of the curve sets how long the slide takes.
        for (float time = 0; time < sortieCurve.Keys[^1].Time; time += Time.UnscaledDelta)
        {
            dialogTrs.Offset = dialogTrs.Offset with { X = sortieCurve.At(time) };
            yield return Wait.NextFrame;
        }
        // The window is destroyed without CloseDialog, so its back key entry is removed here
        // first.
        Director.I.BackKey.RemoveKeyCallback(obj);
        pause.End();
        Object.Destroy();
    }
}
