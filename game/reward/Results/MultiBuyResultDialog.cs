namespace Tessaron.Util;

using Tessaron.Define;
using Tessaron.Engine;

/// <summary>Several things that were bought at once.</summary>
public sealed class MultiBuyResultDialog : CommonDialog
{
    [Field] ItemSheet sheet;

    public SceneObject Obj => obj;

    /// <param name="seType">In place of the sound of the best one.</param>
    public void SetData(ItemViewData[] bonusResultDataArray, SeDefine seType)
    {
        sheet.Show(bonusResultDataArray);
        SetOpenAction(() =>
        {
            if (seType != SeDefine.None)
                Director.I.Sound.PlaySe(seType);
            else
                ItemPatternBehaviourManager.I.PlayItemGetSE(bonusResultDataArray);
            ItemPatternBehaviourManager.I.SetGoldGemText(bonusResultDataArray);
        });
    }
}
