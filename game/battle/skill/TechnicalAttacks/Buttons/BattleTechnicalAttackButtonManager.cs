namespace Tessaron.Battle.TechnicalAttack;

using Tessaron.Battle.Player;
using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Util;

/// <summary>The buttons of great moves in stories and events. They make room for the button to the next floor, and a dialog tells once how such moves are made.</summary>
public class BattleTechnicalAttackButtonManager : TechnicalAttackButtonManager
{
    /// <summary>Seconds of play before the player is told.</summary>
    const float TutorialDelay = 1;

    [Field] CommonDialog tutorialMessageDialog;

    bool isTechnicalAttackTutorial;
    long lastCoveredStep = -1;

    /// <summary>While it is true, those on the right are hidden.</summary>
    public Reference<bool> IsButtonInactiveFlag { get; } = new();

    public void SetButtonInactiveFlag(Reference<bool> flag) => IsButtonInactiveFlag.CopyReference(flag);

    public override void Initialize(PlayerObject playerObject)
    {
        base.Initialize(playerObject);
        isTechnicalAttackTutorial = DataStore.Battle.IsTechnicalAttackTutorial();
    }

    /// <summary>A floor stands.</summary>
    public void EndLoadStage()
    {
        if (isTechnicalAttackTutorial || !Object.IsActive)
            return;
        isTechnicalAttackTutorial = true;
        BattleUtility.I.Time.Timer(ShowTutorial, TutorialDelay);
    }

    protected override void OnAfterFrame()
    {
        // Only the first step after a panel tells whether the hero stands in the gate: till then they would flash up where the way on comes.
        if (Get<CanvasGroup>() is { Alpha: 0 })
            lastCoveredStep = Time.StepNumber;
        bool isShown = technicalAttackButtonSettingType switch
        {
            TechnicalAttackButtonSettingType.Right => !IsButtonInactiveFlag && Time.StepNumber > lastCoveredStep,
            TechnicalAttackButtonSettingType.Left => true,
            _ => false,
        };
        for (int i = 0; i < technicalAttackCount; i++)
            technicalAttackButtonList[i].Object.IsActiveSelf = isShown;
    }

    void ShowTutorial()
    {
        int place = Object.SiblingIndex;
        BattleUtility.I.Time.GameStop(Object);
        var dialog = tutorialMessageDialog.Copy(Object.Parent);
        dialog.SetCloseAction(() =>
        {
            DataStore.Battle.SaveTechnicalAttackTutorial(true);
            dialog.Object.Destroy();
            // Meanwhile the buttons lay over all else, and would keep taps from the panels to come.
            Object.SiblingIndex = place;
            BattleUtility.I.Time.ResetTimeScale(Object);
        });
        dialog.OpenDialog();
    }
}
