namespace Tessaron.Pvp;

using Tessaron.Data;
using Tessaron.Define;

/// <summary>What the lobby, or the result of the last match, hands over to a match that is to be played.</summary>
public sealed class PvpDeliveryTempData
{
    public PvpDeliveryTempData() { }

    public PvpDeliveryTempData(
        PvpStageNameData pvpStageNameData, PvpUserData matchPlayerData, PvpClass pvpClass, int classOrder, int updateVersion, IReadOnlyList<int> specialSkillIdList,
        SpecialSkillAcquisitionType specialSkillAcquisitionType, WeaponAppearanceType weaponAppearanceType, bool isRematch, bool isPractice)
    {
        (PvpStageNameData, MatchPlayerData, PvpClass, ClassOrder) = (pvpStageNameData, matchPlayerData, pvpClass, classOrder);
        (UpdateVersion, SpecialSkillIdList) = (updateVersion, specialSkillIdList);
        (SpecialSkillAcquisitionType, WeaponAppearanceType) = (specialSkillAcquisitionType, weaponAppearanceType);
        (IsRematch, IsPractice) = (isRematch, isPractice);
    }

    public PvpStageNameData PvpStageNameData { get; set; } = new();
    public PvpUserData MatchPlayerData { get; set; } = new();

    /// <summary>Of the player of this game, like the place in it.</summary>
    public PvpClass PvpClass { get; set; }

    public int ClassOrder { get; set; }

    /// <summary>The version of the league's rules.</summary>
    public int UpdateVersion { get; set; }

    /// <summary>Those that may come in the match.</summary>
    public IReadOnlyList<int> SpecialSkillIdList { get; set; } = [];

    public SpecialSkillAcquisitionType SpecialSkillAcquisitionType { get; set; }
    public WeaponAppearanceType WeaponAppearanceType { get; set; }

    /// <summary>The same two once more.</summary>
    public bool IsRematch { get; set; }

    /// <summary>Nothing is won or lost.</summary>
    public bool IsPractice { get; set; }
}
