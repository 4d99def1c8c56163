/*
 * Compares the gold noted before a sale with the total read now, so SetData must run after the
 * gold was added.
 */
namespace Tessaron.Weapon.WeaponUp.WeaponSale;

using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Util;

/// <summary>Tells how much gold there is after a sale.</summary>
public class WeaponSaleUpResultDialog : CommonDialog
{
    public void SetData(long addGold, long beforeGold)
    {
        long afterGold = DataStore.User.GetTotalGold();
        SetContent(ItemPatternBehaviourManager.GetChangeText(beforeGold, afterGold));
        // With 900 before and 200 due, a total of 1000 is a gain of only 100, so the tip opens.
        if (afterGold - beforeGold < addGold)
            Director.I.Dialog.OpenTipsDialog(Texts.Find("MainMenu/GoldOverCaution"));
        Director.I.Sound.PlaySe(SeDefine.WeaponSale);
    }
}
