namespace Tessaron.PvpTop;

using Tessaron.Data;
using Tessaron.Data.Network;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Network;
using Tessaron.Util;

// The league of the player's class, and what the tables say about it.
public sealed partial class PvpTopDataManager
{
    /// <summary>Each reads ahead a table that <see cref="SetLeague"/> looks up: all in one frame would take too long the first time.</summary>
    public static Action[] TableReaders { get; } =
    [
        static () => DataStore.PvpReward.LoadMaster(),
        static () => DataStore.StageName.LoadPvpMaster(),
        static () => DataStore.SpecialSkill.LoadMaster(),
        static () => DataStore.PvpBattle.LoadMaster(),
    ];

    public void UpdateLeagueData(Action? onComplete, Action<int>? onError, bool isShowDialog)
    {
        bool wasLoading = Dialog.IsLoadingManual;
        if (isShowDialog)
        {
            Dialog.IsLoadingManual = true;
            Dialog.ShowLoadingDialogManual();
        }
        PvpRestClient.GetPvpLeagueData(OwnUserData.PvpClassType, league =>
        {
            if (isShowDialog && !wasLoading)
                Dialog.EndLoading();
            SetLeague(league);
            onComplete?.Invoke();
        }, onError);
    }

    /// <summary>Takes over a league with all that follows from it.</summary>
    public void SetLeague(PvpLeagueData league)
    {
        LeagueData = league;
        dataGetTiming = Director.I.UserCommon.GetNowTime();
        pvpRewardDictionary.Clear();
        foreach (var row in DataStore.PvpReward.LoadMaster())
            pvpRewardDictionary[(PvpClass)row.Id] = row;
        PvpStageNameData = FindStage(league);
        var preset = FindPreset(league.UpdateToken);
        var skills = DataStore.SpecialSkill.LoadMaster();
        AppearanceSkillList = [.. preset?.SkillList.Select(id => skills.FirstOrDefault(skill => skill.Id == id)).OfType<SpecialSkillData>() ?? []];
        SkillSetName = preset?.SkillSetName ?? "";
    }

    static PvpStageNameData FindStage(PvpLeagueData league)
    {
        var stages = DataStore.StageName.LoadPvpMaster();
        if (stages.FirstOrDefault(stage => stage.Id == league.Stage?.EventId) is { } found)
            return found;
        Log.Warning("正しいPVPステージIDが設定されていない");
        return stages[0];
    }

    /// <summary>Draws the boons of a league: the same ones on every device. Null if the table has none for it.</summary>
    static PresetSpecialSkillData? FindPreset(int league)
    {
        List<PresetSpecialSkillData> presets = [.. DataStore.PvpBattle.LoadMaster()
            .Where(preset => preset.Id != 0 && preset.EnableToken <= league && (preset.DisableToken < 1 || league < preset.DisableToken))
            .OrderBy(preset => preset.Id)];
        // Its own dice: those of the game stay as they are, or everybody could foretell what they show next.
        return presets.Count == 0 ? null : presets[new RandomGenerator(league).Range(0, presets.Count)];
    }
}
