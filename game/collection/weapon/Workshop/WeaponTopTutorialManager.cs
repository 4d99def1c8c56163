/*
 * Reads the tutorial progress once at the start and sets the feeding notice and the lock of the
 * limit button by it.
 */
namespace Tessaron.Weapon.WeaponTop;

using Tessaron.Data;
using Tessaron.Engine;
using Tessaron.MainMenu;

/// <summary>Shows what is still shut in the workshop, and what the player hasn't tried yet.</summary>
public class WeaponTopTutorialManager : Component
{
    [Field] TutorialLockButton limitButton;
    [Field] NoticeController powerUpNotice;

    protected override void OnStarted()
    {
        var lessons = DataStore.Tutorial.GetTutorialData();
        // The notice is 1 only between two steps: the opening dialog has been seen, but the lesson
        // isn't done.
        powerUpNotice.SetActive(lessons is { WeaponUpOpenDialog: true, WeaponUpTutorial: false } ? 1 : 0);
        string caption = string.Format(Texts.Find("Tutorial/Tutorial_Open_Rank") ?? "", MainMenuTutorialManager.OverLimitRank);
        limitButton.Show(lessons.OverLimitOpenDialog, caption);
        if (lessons is { OverLimitOpenDialog: true, OverLimitWeaponTutorial: false })
            limitButton.SetNoticeView(true);
    }
}
