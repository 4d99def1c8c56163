namespace Tessaron.MainMenu;

using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Util;

/// <summary>The medal machine in the shop, and how many medals there are for it.</summary>
public sealed class MedalGachaGroup : Component
{
    [Field] CommonScrollButton button;
    [Field] Label medalStock;
    [Field] MedalGachaDialog slotDialogPfb;

    MedalGachaDialog? slotDialog;

    public void Init(ScrollView scroll)
    {
        button.SetScroll(scroll);
        button.SetClick(() =>
        {
            if (!slotDialog.IsAlive())
                slotDialog = slotDialogPfb.Copy(CommonBehaviourManager.I.CanvasSecond);
            slotDialog.OpenDialog();
        });
        SetStockCount();
        ItemPatternBehaviourManager.I.StockCountChangedEvent += SetStockCount;
    }

    public void SetStockCount() => medalStock.Text = $"×{Thousands.Write(MedalDraw.Medals)}";

    /// <summary>The machine is made anew when the player comes back.</summary>
    public void CacheClear() => slotDialog.Alive()?.Object.Destroy();

    protected override void OnDestroyed()
    {
        if (!ItemPatternBehaviourManager.IsNull)
            ItemPatternBehaviourManager.I.StockCountChangedEvent -= SetStockCount;
    }
}
