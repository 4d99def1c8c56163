/*
 * Reads the tutorial data on start and, if the explanation is due, opens a copy of the message
 * dialog whose callback stores that it was given.
 */
namespace Tessaron.Weapon.WeaponUp.WeaponOverLimit;

using Tessaron.Data;
using Tessaron.Engine;
using Tessaron.MainMenu;

/// <summary>Tells whoever comes here for the first time what grafting is.</summary>
public sealed class WeaponOverLimitTutorialManager : Component
{
    [Field] TutorialMessageDialog messageDialogPfb;

    protected override void OnStarted()
    {
        var userTutorialData = DataStore.Tutorial.GetTutorialData();
        // Null data ends here too; otherwise the first flag must be set and the second still
        // unset.
        if (userTutorialData is not { OverLimitOpenDialog: true, OverLimitWeaponTutorial: false })
            return;
        messageDialogPfb.Copy(CommonBehaviourManager.I.CanvasSecond).Explain("OverLimitWeapon", [(1, 1)], () =>
        {
            userTutorialData.OverLimitWeaponTutorial = true;
            DataStore.Tutorial.SetTutorialData(userTutorialData);
        });
    }
}
