namespace Tessaron.Util.Header;

using System.Globalization;
using Tessaron.Data;
using Tessaron.Engine;

/// <summary>The player's name, rank and way to the next one. New experience runs up here, with a dialog for each new rank.</summary>
public sealed partial class UserInfoTagManager : Component
{
    [Field] Label nameText, rankText;
    [Field] ProgressBar expBar;

    /// <summary>The rank on the badge; gifts fly to it.</summary>
    public Place RankCenterTransform => rankText.Object.Place;

    /// <summary>The table by rank; read afresh after each celebration.</summary>
    public IReadOnlyDictionary<int, UserRankData> MasterRankDataDic => ranks ??= DataStore.UserRank.LoadMaster().ToDictionary(row => row.Level);

    public int MaxRank => MasterRankDataDic.Keys.DefaultIfEmpty().Max();

    Dictionary<int, UserRankData>? ranks;

    /// <summary>Shows what is saved.</summary>
    public void SetInfoView()
    {
        int rank = DataStore.User.GetUserRank();
        nameText.Text = DataStore.User.GetUserName();
        ShowRank(rank, Exp2Value(ConvertExperience(rank), rank));
    }

    /// <summary>Experience or rank have changed. A celebration shows that by itself.</summary>
    public void UpdateExpInfo()
    {
        if (isAnimating)
            return;
        int rank = DataStore.User.GetUserRank();
        ShowRank(rank, Exp2Value(DataStore.User.GetUserExperience(), rank));
    }

    /// <summary>The way from this rank to the next one, 1 being its end; 0 at the top.</summary>
    public float Exp2Value(int experience, int rank)
    {
        if (!MasterRankDataDic.TryGetValue(rank, out var row) || !MasterRankDataDic.TryGetValue(rank + 1, out var next))
            return 0;
        return (float)(experience - row.TotalExperience) / (next.TotalExperience - row.TotalExperience);
    }

    /// <summary>Lets a gift that is shown run up in the counters.</summary>
    public void UpDateGoldGemText(ItemPatternData item)
    {
        if (!ItemPatternBehaviourManager.IsNull)
            ItemPatternBehaviourManager.I.SetGoldGemText(item);
    }

    /// <summary>The saved experience. That of an older table counts from where the rank begins now.</summary>
    int ConvertExperience(int rank)
    {
        int experience = DataStore.User.GetUserExperience(), version = DataStore.User.GetUserExperienceVersion();
        if (rank >= MaxRank || !MasterRankDataDic.TryGetValue(rank, out var row) || version == row.ExperienceVersion)
            return experience;
        return row.TotalExperience + Math.Max(0, experience - row.SwitchPreviousExperience(version));
    }

    void ShowRank(int rank, float way)
    {
        rankText.Text = rank.ToString(CultureInfo.InvariantCulture);
        ShowWay(way);
    }

    void ShowWay(float way)
    {
        expBar.Value = way;
        expBar.Jump();
    }
}
