namespace Tessaron.Weapon.WeaponUp.WeaponPowerUp;

using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.MainMenu;
using Tessaron.Util;

/// <summary>Tells whoever comes here for the first time what weapons eat, and brings some of it.</summary>
public sealed class WeaponPowerUpTutorialManager : Component
{
    static readonly ItemPatternData gift = new(ItemType.Weapon, 335, 10);

    [Field] TutorialMessageDialog messageDialogPfb;

    TutorialMessageDialog messageDialog;
    UserTutorialData userTutorialData;

    static SceneObject Common => CommonBehaviourManager.I.Object;

    /// <summary>The lesson is seen, and its gift belongs to the player from then on. The dialog that follows only tells of it.</summary>
    public void SaveDeckEditTutorial() => ItemPatternBehaviourManager.I.Commit(() =>
    {
        userTutorialData.WeaponUpTutorial = true;
        DataStore.Tutorial.SetTutorialData(userTutorialData);
        ItemPatternBehaviourManager.I.AddItemToUser(gift);
    });

    protected override void OnStarted()
    {
        userTutorialData = DataStore.Tutorial.GetTutorialData();
        if (userTutorialData is not { WeaponUpOpenDialog: true, WeaponUpTutorial: false })
            return;
        CommonBehaviourManager.I.AddAppQuitBackKey(Common);
        messageDialog = messageDialogPfb.Copy(CommonBehaviourManager.I.CanvasSecond);
        messageDialog.Explain("WeaponUp", [(1, 1), (1, 2)], () =>
        {
            SaveDeckEditTutorial();
            Director.I.BackKey.RemoveKeyCallback(Common);
            ItemPatternBehaviourManager.I.OpenRewardDailog(gift, null, WeaponUpManager.I.Stock.FilterListUp, false);
        });
    }
}
