namespace Tessaron.Battle.Skill;

/// <summary>A skill as one battle of a story or an event may offer it.</summary>
/// <param name="openWorldNumber">How far the player had come when the battle began.</param>
public sealed class BattleSpecialSkillData(Data.SpecialSkillData originSpecialSkillData, int openWorldNumber) : SpecialSkillData(originSpecialSkillData)
{
    /// <summary>How often the hero got any of its variants.</summary>
    public int TypeNumberGettingCount { get; set; }

    /// <summary>How often the hero got it or its smaller or greater twin. Players are shown this number.</summary>
    public int TotalGettingCount { get; set; }

    public bool IsGettingLimit => TypeNumberGettingCount >= AppearanceCountLimit;
    public bool IsAcquireable => !IsGettingLimit && openWorldNumber >= OriginSpecialSkillData.OpenWorld;
}
