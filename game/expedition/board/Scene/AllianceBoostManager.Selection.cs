namespace Tessaron.AllianceBoost;

using System.Globalization;
using System.Numerics;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Util;

// Which block the player has chosen, and what it takes.
public sealed partial class AllianceBoostManager
{
    const int NoneIndex = AllianceGroup.NoneIndex;
    const string PointFormat = Thousands.Format;

    [Field] AllianceChoicePanel panel;
    [Field] AllianceTargetImage targetImage;

    /// <summary>The player's points, and what the chosen one costs.</summary>
    [Field] CommonTextAnim stockCountText;
    [Field] Label costText;

    AlliancePredictGauge? predictGauge;

    /// <summary>The place of the chosen block; -1 for none.</summary>
    int selectIndex = NoneIndex;

    /// <summary>Where it stands; null for the current group.</summary>
    AllianceGroup? scrollGroup;

    AllianceOffer offer;

    /// <summary>Shows what a block gives and costs.</summary>
    /// <param name="finished">Its group, if it isn't the current one.</param>
    public void SetParameterRow(int selIndex, AllianceGroup? finished)
    {
        (selectIndex, scrollGroup) = (selIndex, finished);
        ShowStock();
        bool isOpen = selIndex == NoneIndex || finished != null || selIndex < board.Group.Progress;
        okButton.Object.IsActiveSelf = !isOpen;
        if (selIndex == NoneIndex)
        {
            panel.ShowNothing();
            return;
        }
        panel.Show(board.Tables[(finished ?? board.Group).List[selIndex]]);
        if (isOpen)
            return;
        offer = board.GetOffer(selIndex);
        costText.Text = Thousands.Write(offer.Cost);
        ColorDefine.ShowEnough(costText, offer.IsEnough);
        okButton.Get<ButtonLook>()!.SetStone(!offer.IsEnabled);
    }

    /// <summary>Frames a block of the current group, if it is still the chosen one.</summary>
    public void PalyTargetPlayZoomIn(int selIndex)
    {
        if (selIndex != NoneIndex && selIndex == selectIndex && scrollGroup == null)
            Frame(View, selIndex);
    }

    /// <param name="group">With how many blocks open it is counted.</param>
    public void UpdateCounText(AllianceGroup group) =>
        boostCountText.Text = string.Format(CultureInfo.InvariantCulture, Text("AllianceBoost", 20), group.TotalGotCount, strip.CenterGroup.Number);

    /// <summary>The next block; none where the player has to choose.</summary>
    static int NextChoice(AllianceGroup group) => group.IsForkNext ? NoneIndex : group.Progress;

    void ShowStock() => stockCountText.ChangeValue(AllianceBoard.StockAp, format: PointFormat);

    void Choose(AllianceGroupView view, int index)
    {
        bool isCurrent = view == View;
        SetParameterRow(index, isCurrent ? null : view.Group);
        panel.PlayOpen();
        Frame(view, index);
        if (isCurrent)
            (predictGauge ??= new(this, View)).Show(board.Group, index, offer);
    }

    void Frame(AllianceGroupView view, int index)
    {
        var block = view.BlockList[index];
        targetImage.PlayZoomIn(block.Size, new Vector2(view.Trs.Offset.X + block.Trs.Size.X / 2, 0) + block.Trs.Offset);
    }
}
