namespace Tessaron.Define;

/// <summary>The skills that players choose in battle; battles know no others.</summary>
public enum SpecialSkillType
{
    None = 0,
    InvincibleTime = 201,
}
