/*
 * Ties each button to one motion when the component is created. The dialog, the weapon, the rows
 * and the gauge change at once, while the tip needs a routine that opens it, waits and closes it.
 */
namespace Tessaron.Gallery;

using Tessaron.Engine;
using Tessaron.Util;

/// <summary>Each motion of the interface at a tap.</summary>
public sealed class MotionPage : Component
{
    /// <summary>Seconds for which a tip stays, and more for each letter.</summary>
    const float TipTime = 1, TipTimeOfLetter = 0.04f;

    public CommonButton OpenDialog, ShowTip, ShowRows, Count;
    public Button DropWeapon;
    public BattleWaitingDialog Dialog;
    public Animator Tip, Weapon;
    public Label TipText;
    public ProgressBar Gauge;
    public SceneObject Rows;

    protected override void OnCreated()
    {
        OpenDialog.SetClick(Dialog.OpenDialog);
        ShowTip.SetClick(() => StartRoutine(Say("That name is too short.")));
        // The two assignments run from left to right, so rows already in view go off and on again
        // and their appearance can replay.
        ShowRows.SetClick(() => (Rows.IsActiveSelf, Rows.IsActiveSelf) = (false, true));
        DropWeapon.Clicked = () => Weapon.SetTrigger("trgSettle");
        // The remainder keeps the gauge below 1: from 0 it goes to 0.37, 0.74 and then 0.11.
        Count.SetClick(() => Gauge.Value = (Gauge.Value + 0.37f) % 1);
    }

    IEnumerator<Wait> Say(string text)
    {
        TipText.Text = text;
        Tip.SetBool("isOpen", true);
        yield return Wait.RealSeconds(TipTime + text.Length * TipTimeOfLetter);
        Tip.SetBool("isOpen", false);
    }
}
