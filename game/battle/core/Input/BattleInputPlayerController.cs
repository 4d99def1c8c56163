/*
 * Adds the way to the next floor to the inherited stick and keys. The gate's enter and exit
 * callbacks set one flag, and SettingButton turns it into the button's visibility. Releasing the
 * button raises OnGotoNextStageCallback, which InputManager ties to the stage manager's
 * LoadNextStage.
 */
namespace Tessaron.Battle;

using Tessaron.Battle.Gimmick;
using Tessaron.Battle.UI;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Util;

/// <summary>The stick and keys of stories and events, with the button to the next floor, which is there while the hero stands in the gate.</summary>
public class BattleInputPlayerController : InputPlayerController
{
    public CanvasRect centerGotoNextButtonPosition;
    public BattleButton gotoNextStageButton;

    public event Action? OnGotoNextStageCallback;

    public bool IsGotoNextButtonActive { get; private set; }

    public void Initialize(GimmickManager gimmickManager)
    {
        gimmickManager.StageGateObject.OnEnterCallback += () => ShowGotoNextButton(true);
        gimmickManager.StageGateObject.OnExitCallback += () => ShowGotoNextButton(false);
        gotoNextStageButton.OnPointerUpEvent += GotoNextStage;
    }

    public void GotoNextStage()
    {
        BattleUtility.I.Sound.PlaySe(SeDefine.ClickGotoNextStage);
        OnGotoNextStageCallback?.Invoke();
    }

    public override void SettingButton()
    {
        // During a scene change the inherited controls stay as they stand too; a changed gate flag
        // shows only at a later call.
        if (Director.I.sceneManager.IsSceneChange)
            return;
        base.SettingButton();
        gotoNextStageButton.Object.IsActiveSelf = IsGotoNextButtonActive;
        // Takes a jump spot only where no jump button is drawn: PadLeft gives Right, so
        // rightJumpPosition; JumpRight gives None, so the centre.
        gotoNextStageButton.Object.LocalPosition = (ControllerLayout.Of(controllerSettingType).NextFloor switch
        {
            ScreenSide.Left => leftJumpPosition,
            ScreenSide.Right => rightJumpPosition,
            _ => centerGotoNextButtonPosition,
        }).Object.LocalPosition;
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        OnGotoNextStageCallback = null;
    }

    void ShowGotoNextButton(bool isActive)
    {
        IsGotoNextButtonActive = isActive;
        SettingButton();
    }
}
