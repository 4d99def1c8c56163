/*
 * Adapts the pause menu to the lesson: it starts without the play time, and the way to the main
 * menu only opens a notice.
 */
namespace Tessaron.Battle.UI;

using Tessaron.Battle.Player;
using Tessaron.Battle.Stage;
using Tessaron.Define;
using Tessaron.Util;
using SpecialSkillData = Tessaron.Battle.Skill.SpecialSkillData;

/// <summary>The pause of the lesson. No way leads home from there but the lesson's end, or skipping it.</summary>
public sealed class TutorialPause : BattlePause
{
    /// <summary>
    /// Hands everything on unchanged but isPlayTimeDisplay, which is false whatever the caller asks
    /// for.
    /// </summary>
    public override void Initialize(
        BattlePlayerObject playerObject, IReadOnlyList<SpecialSkillData> specialSkillDataList, WorldData worldData, Reference<int> nowStageCount, int maxStageCount,
        bool isPlayTimeDisplay, CharacterDetailDialog characterDetailDialog, WeaponDetailDialog weaponDetailDialog, Action gameEndCallback) =>
        base.Initialize(
            playerObject, specialSkillDataList, worldData, nowStageCount, maxStageCount, isPlayTimeDisplay: false, characterDetailDialog, weaponDetailDialog, gameEndCallback);

    /// <summary>
    /// The base method isn't called, so choosing this ends in the dialog.
    /// </summary>
    public override void GotoMainMenu() => Director.I.Dialog.OpenNoButtonDialog(
        Localization.GetText(LocalizeSheet.Tutorial, "Tutorial_CantGotoMainMenu_Title"), Localization.GetText(LocalizeSheet.Tutorial, "Tutorial_CantGotoMainMenu_Body"));
}
