namespace Tessaron.AllianceBoost;

using System.Globalization;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Util;

/// <summary>Asks whether two other large blocks shall hang at the fork, and shows which ones can come.</summary>
public sealed class AllianceResrtLDialog : CommonDialog
{
    /// <summary>Of the window, with and without those that can't come.</summary>
    const float DefaultHeight = 540, NoneDisableHeight = 475;

    [Field] CommonButton resetButton;
    [Field] CanvasGroup canvasGroup;
    [Field] CanvasRect dialogTrs;

    /// <summary>Hold those that can come, and the others.</summary>
    [Field] SceneObject paraAbleParent, paraDisableParent;
    [Field] SceneObject disAbleText;

    /// <summary>At first only the pattern for all others.</summary>
    [Field] List<AllianceParameterRow> parameterList;

    public CommonButton ResetButton => resetButton;

    /// <param name="paraAbleList">Those from which two are drawn.</param>
    public void SetDataAndOpen(List<(AllianceType Type, AllianceTarget Target, float Value)> paraAbleList, List<(AllianceType Type, AllianceTarget Target, float Value)> paraListDisable)
    {
        OpenDialog();
        SetCoverClose(true);
        parameterList.Show([.. paraAbleList, .. paraListDisable], static (row, data) => row.SetData(data.Target, data.Type, data.Value, false));
        for (int i = 0; i < parameterList.Count; i++)
            parameterList[i].Object.SetParent(i < paraAbleList.Count ? paraAbleParent : paraDisableParent, keepWorldPlace: false);
        bool hasOthers = paraListDisable.Count > 0;
        disAbleText.IsActiveSelf = paraDisableParent.IsActiveSelf = hasOthers;
        dialogTrs.SizeDelta = dialogTrs.SizeDelta with { Y = hasOthers ? DefaultHeight : NoneDisableHeight };
    }

    /// <summary>Makes room for the shop.</summary>
    public void SetAlpha(bool isActive) => (canvasGroup.Alpha, canvasGroup.TakesTaps) = (isActive ? 1 : 0, isActive);

    public override void SetCloseAction(Action? action) => base.SetCloseAction(() =>
    {
        action?.Invoke();
        SetCoverClose(false);
    });

    protected override void OnCreated()
    {
        base.OnCreated();
        SetTitle(string.Format(CultureInfo.InvariantCulture, Localization.GetText(LocalizeSheet.MainMenu, "AllianceBoost", 9), AllianceBoard.ResetLGemCount));
        SetContent(AllianceBoard.ResetLGemCount.ToString(CultureInfo.InvariantCulture));
    }
}
