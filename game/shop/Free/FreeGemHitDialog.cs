namespace Tessaron.MainMenu;

using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Util;

/// <summary>The most gems that a clip can bring: worth telling friends.</summary>
public sealed class FreeGemHitDialog : CommonDialog
{
    [Field] CommonItemIcon item;
    [Field] Label countText;

    /// <summary>Seen once there is a picture to share.</summary>
    [Field] CommonButton snsButton;

    [Field] Screenshot screenshot;

    public void SetDataAndOpen(ItemPatternData itemData)
    {
        FreeGemResultDialog.Fill(item, countText, itemData);
        snsButton.Object.IsActiveSelf = false;
        OpenDialog();
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        snsButton.SetClick(() => ShareText.Share("FreeGemList", 4, screenshot));
        SetOpenAction(() =>
        {
            Director.I.Sound.PlaySe(SeDefine.GettingGem);
            screenshot.TakeScreenShot(() => snsButton.Object.IsActiveSelf = true);
        });
    }
}
