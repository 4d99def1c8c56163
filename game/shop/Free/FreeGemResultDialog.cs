/*
 * Shows the gems won from a clip, with the highest amount possible beside them. The caller sets
 * that amount with SetHitCountText before SetDataAndOpen fills in the prize and opens the dialog.
 */
namespace Tessaron.MainMenu;

using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Util;

/// <summary>The gems that a clip has brought, and how many it can bring.</summary>
public sealed class FreeGemResultDialog : CommonDialog
{
    [Field] CommonItemIcon item;
    [Field] Label hitText, countText;

    public void SetHitCountText(int hitCount) => hitText.Text = string.Format(Localization.GetText(LocalizeSheet.MainMenu, "FreeGemList", 5), hitCount);

    public void SetDataAndOpen(ItemPatternData itemData)
    {
        Fill(item, countText, itemData);
        OpenDialog();
    }

    /// <summary>
    /// Shared with FreeGemHitDialog, so a change here shows in both. Name and count are taken from
    /// the view made of the prize, not from the prize itself.
    /// </summary>
    internal static void Fill(CommonItemIcon item, Label countText, ItemPatternData itemData)
    {
        var view = ItemPatternBehaviourManager.I.GetBonusResultViewData(itemData);
        item.SetData(view);
        countText.Text = $"{view.name} ×{Thousands.Write(view.count)}";
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        SetOpenAction(() => Director.I.Sound.PlaySe(SeDefine.GettingGem));
    }
}
