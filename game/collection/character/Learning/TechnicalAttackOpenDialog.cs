/*
 * Asks before one knack of the shown hero is learnt, and hands the knack's data to SkillOpenDialog
 * for the tests and the payment. SetData stores the Index that all later lookups use, so it has to
 * run before the ok button can call Open.
 */
namespace Tessaron.Character.CharacterDetail;

using System.Globalization;
using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;

/// <summary>Asks before a knack is learnt.</summary>
public sealed class TechnicalAttackOpenDialog : SkillOpenDialog
{
    [Field] TechnicalAttackView skillView;
    [Field] TechnicalAttackOpenConditionsView conditionsView;

    CharacterTechnicalAttackData Knack => Shown.CharacterData.TechnicalAttackList[Index];

    public void SetData(int index)
    {
        Index = index;
        skillView.SetData(Shown.TechnicalDataDic[Knack.TechnicalAttackId]);
        conditionsView.SetData(Shown.UserCharacterData.Level, Shown.CharacterData, index);
        SetCanOpen(conditionsView);
    }

    public void SetOpenTechnicalAttackCallback(Action? callback) => Opened = callback;

    /// <summary>
    /// The flag list is passed as a function, so the base can test the user's flag first and set it
    /// on the user that Grow hands over. The mission goes up by 1 for each knack, not by a total.
    /// </summary>
    protected override void Open() => Open(
        Knack.ReleaseLevel, Knack.ReleaseItemList, changed => changed.OpenTechnicalAttacks,
        (Shown.AllianceDefine.ApTechnicalAttackLarge, Shown.AllianceDefine.ApTechnicalAttackSmall),
        () => DataStore.Mission.SaveJudgeData(MissionJudge.OnceTechnicalAttackCount, 1),
        string.Format(CultureInfo.InvariantCulture, CharacterDetailSingleManager.Text("TechnicalAttack", 1), Shown.TechnicalDataDic[Knack.TechnicalAttackId].TechnicalAttackName), CharacterDetailSingleManager.Text("TechnicalAttack", 2));
}
