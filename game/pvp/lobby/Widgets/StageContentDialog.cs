namespace Tessaron.PvpTop;

using Tessaron.Data.Network;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Util;

/// <summary>Explains the stage of the league: its foes, and the boons that come there.</summary>
public sealed class StageContentDialog : CommonDialog
{
    [Field] LeagueFoes foes;
    [Field] Label specialSkillSetNameText, skillAcquisitionTypeText;
    [Field] ScrollView skillScroll;

    /// <summary>The first one is the pattern for all others.</summary>
    [Field] List<SpecialSkillDetailContent> specialSkillDetailContentList;

    bool isInitialize;

    /// <summary>In which order boons come, in words.</summary>
    public static string DescribeOrder(PvpStageData? stage) => string.Format(
        Localization.GetText(LocalizeSheet.MainMenu, "PvpTopList", 90),
        Localization.GetText(LocalizeSheet.Define, "SpecialSkillAcquisitionType", (int)(stage?.SkillOrder ?? default)));

    public override void OpenDialog()
    {
        base.OpenDialog();
        skillScroll.Content.Offset = skillScroll.Content.Offset with { Y = 0 };
        if (isInitialize)
            return;
        isInitialize = true;
        var data = PvpTopDataManager.I;
        foes.Show(data.PvpStageNameData);
        specialSkillDetailContentList.Show(data.AppearanceSkillList, (row, skill) => row.SetData(skill));
        specialSkillSetNameText.Text = data.SkillSetName;
        skillAcquisitionTypeText.Text = $"(<color=#80FFFF>{DescribeOrder(data.LeagueData!.Stage)}</color>)";
    }
}
