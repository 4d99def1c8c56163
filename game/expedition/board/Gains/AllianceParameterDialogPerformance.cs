/*
 * Opens the sheet with the old values, then animates each row whose value differs. Once the dialog
 * is open, PopAll starts one Pop per changed row, and a second label stands in for the row's own
 * while it jumps. The routines and tweens are gathered in one list, so that closing or reopening
 * can stop them and put the rows into their final state. The index list and the new values must
 * stay as they are while those routines run.
 */
namespace Tessaron.AllianceBoost;

using System.Numerics;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Util;

/// <summary>The same sheet after blocks were opened: what rose jumps to its new value, one after the other.</summary>
public sealed class AllianceParameterDialogPerformance : AllianceParameterDialog
{
    const float Interval = 0.1f, Rest = 0.3f, GrowTime = 0.05f, ShrinkTime = 0.2f, GlowTime = 0.2f, LargestScale = 3;

    static readonly Color startEffectColor = Color.White.WithAlpha(0), endEffectColor = Color.White;

    /// <summary>By row: what lights up, and the value that jumps in place of the row's own.</summary>
    [Field] Image[] glowEffectList;
    [Field] Label[] valueList;

    /// <summary>Each lets the value on it jump about its middle.</summary>
    [Field] SceneObject[] textCenterList;

    readonly List<Routine> coroList = [];
    List<int> indexList = [];
    List<(AllianceType Type, AllianceTarget Target, float Value)> currentParameterList = [];

    /// <summary>Shows what changes between two states of the board.</summary>
    /// <param name="closeCallBack">Called once.</param>
    public void SetDataAndOpen(
        Dictionary<AllianceParameter, int> beforeList, Dictionary<AllianceParameter, int> currentList, Action? closeCallBack)
    {
        // The action is cleared before the callback runs, so the callback comes once and may set a
        // new action itself.
        SetCloseAction(() =>
        {
            SetCloseAction(null);
            closeCallBack?.Invoke();
            Director.I.UserCommon.SetCombatPoint();
        });
        // Must come before the lists below are replaced, since it finishes the former showing with
        // that showing's indexes and values.
        EndRoutines();
        foreach (var glow in glowEffectList)
            glow.Color = glow.Color.WithAlpha(0);
        var before = UserCommonManager.GetAllianceParameterDataList(beforeList);
        currentParameterList = UserCommonManager.GetAllianceParameterDataList(currentList);
        // Rows are compared by position, so both lists need the same order, and the new one at
        // least as many entries.
        indexList = [.. Enumerable.Range(0, before.Count).Where(i => before[i].Value != currentParameterList[i].Value)];
        SetParameterList(before);
        SetOpenAction(() => coroList.Add(StartRoutine(PopAll())));
        OpenDialog();
    }

    /// <summary>Whoever doesn't wait finds the new values there the next time.</summary>
    public override void CloseDialog()
    {
        base.CloseDialog();
        EndRoutines();
        // Comes last, so that the stored values replace those which ending the routines has just
        // written.
        ShowStored();
    }

    void EndRoutines()
    {
        if (coroList.Count == 0)
            return;
        foreach (var routine in coroList)
            routine.Stop();
        coroList.Clear();
        // This also covers rows whose turn had not come yet: they get their new value and full
        // glow at once.
        foreach (int index in indexList)
        {
            EndText(index);
            glowEffectList[index].Color = endEffectColor;
        }
    }

    IEnumerator<Wait> PopAll()
    {
        foreach (int index in indexList)
        {
            coroList.Add(StartRoutine(Pop(index)));
            // Pop takes about 0.55 seconds up to its glow, so with 0.1 between starts several rows
            // move at the same time.
            yield return Wait.Seconds(Interval);
        }
    }

    IEnumerator<Wait> Pop(int index)
    {
        var (row, jumping, center) = (parameterList[index], valueList[index], textCenterList[index]);
        var own = row.ValueText;
        // It jumps over its neighbours.
        row.Object.SiblingIndex = row.Object.Parent!.Children.Count - 1;
        (jumping.Text, jumping.Color) = (own.Text, own.Color);
        (own.Enabled, jumping.Enabled) = (false, true);
        yield return Wait.Seconds(Rest);
        // Jumps overlap, so the sound of the row before is cut off and begins anew.
        Director.I.Sound.StopSe(SeDefine.GettingRewardSuperRare);
        Director.I.Sound.PlaySe(SeDefine.GettingRewardSuperRare);
        yield return Wait.For(Scale(1, LargestScale, GrowTime));
        // The text changes at the largest scale, between growing and shrinking.
        float value = currentParameterList[index].Value;
        (jumping.Text, jumping.Color) = (AllianceParameterRow.GetValue(value), AllianceParameterRow.GetColor(value > 0));
        yield return Wait.For(Scale(LargestScale, 1, ShrinkTime));
        EndText(index);
        coroList.Add(Tween.Start(this, 0, 1, GlowTime, share => glowEffectList[index].Color = Color.Lerp(startEffectColor, endEffectColor, share)));

        Routine Scale(float from, float to, float time)
        {
            var scaling = Tween.Start(this, from, to, time, scale => center.LocalScale = new(scale));
            // Listed as well, so that EndRoutines stops a scaling under way before it resets the
            // scale.
            coroList.Add(scaling);
            return scaling;
        }
    }

    /// <summary>The row has its new value, at rest.</summary>
    void EndText(int index)
    {
        float value = currentParameterList[index].Value;
        textCenterList[index].LocalScale = Vector2.One;
        valueList[index].Enabled = false;
        parameterList[index].ValueText.Enabled = true;
        parameterList[index].SetValue(AllianceParameterRow.GetValue(value), value > 0);
    }
}
