/*
 * Fills a fixed set of rows with the strengths computed from the stored parameters, pairing rows
 * and values by position; a subclass can pass other values through the same path.
 */
namespace Tessaron.AllianceBoost;

using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Util;

/// <summary>All that the board has given so far, on one sheet.</summary>
public class AllianceParameterDialog : CommonDialog
{
    [Field] protected AllianceParameterRow[] parameterList;

    public void OpenParameterDialog()
    {
        OpenDialog();
        ShowStored();
    }

    public void SetParameterList(List<(AllianceType Type, AllianceTarget Target, float Value)> list)
    {
        // Zip ends with the shorter side, so surplus rows keep their content.
        foreach (var (row, (type, target, value)) in parameterList.Zip(list))
            row.SetData(target, type, value, value > 0);
    }

    protected void ShowStored() => SetParameterList(UserCommonManager.GetAllianceParameterDataList(DataStore.AllianceBoost.GetParameterList()));
}
