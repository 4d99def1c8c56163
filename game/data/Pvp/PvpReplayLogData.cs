namespace Tessaron.Data;

using Tessaron.Define;
using Tessaron.Engine;

/// <summary>All that it takes to see a match again.</summary>
/// <remarks>Times are those of the clock that counts down, places and speeds are in units; both are held in hundredths.</remarks>
public sealed class PvpReplayLogData
{
    /// <summary>−1 for a match that can't be seen again.</summary>
    [JsonKey("r")] public int ReplayVersion;

    /// <summary>The version of the league's rules.</summary>
    [JsonKey("u")] public int UpdateVersion;

    [JsonKey("o")] public PvpUserData OwnData = new();
    [JsonKey("m")] public PvpUserData MatchPlayerData = new();
    [JsonKey("s")] public SpecialSkillAcquisitionType SpecialSkillAcquisitionType;
    [JsonKey("w")] public WeaponAppearanceType WeaponAppearanceType;
    [JsonKey("n")] public PvpStageNameData PvpStageNameData = new();

    /// <summary>Every chance in the match comes from it.</summary>
    [JsonKey("se")] public int Seed;

    [JsonKey("pl")] public List<PlayerInputLog> PlayerInputLogList = [];
    [JsonKey("ul")] public List<UnitData> UnitDataList = [];
    [JsonKey("sl")] public List<int> SpecialSkillIdList = [];
    [JsonKey("tl"), TechnicalAttackList] public List<TechnicalAttackReplayData> TechnicalAttackReplayDataList = [];

    public void SetPlayerInputLogList(IEnumerable<PlayerInputLog> list) => PlayerInputLogList = [.. list];

    public void SetUnitDataList(IEnumerable<UnitData> list) => UnitDataList = [.. list];

    public void SetTechnicalAttackReplayDataList(IEnumerable<TechnicalAttackReplayData> list) => TechnicalAttackReplayDataList = [.. list];
}
