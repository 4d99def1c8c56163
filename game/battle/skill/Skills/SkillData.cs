namespace Tessaron.Battle.Skill;

using Tessaron.Define;
using Tessaron.Define.Battle;

/// <summary>Something that makes its owner better as long as it has it.</summary>
public abstract class SkillData
{
    public abstract string SkillName { get; }
    public abstract string SkillDetail { get; }

    /// <summary>How many of its type count together; 0 for all.</summary>
    public int StackCount => BattleUtility.I.GetSkillTypeData(SkillType)?.StackCount ?? 0;

    public abstract SkillType SkillType { get; }
    public abstract SkillKind SkillKind { get; }
    public abstract MagicSkillKind MagicSkillKind { get; }
    public abstract float FirstValue { get; }
    public abstract float SecondValue { get; }
    public abstract float ThirdValue { get; }
    public abstract float FourthValue { get; }

    // Whom it may help.
    public abstract bool IsUniqueWeapon { get; }
    public abstract bool IsSword { get; }
    public abstract bool IsLargeSword { get; }
    public abstract bool IsBomb { get; }
    public abstract bool IsCane { get; }
    public abstract bool IsMagic { get; }
    public abstract bool IsBow { get; }
    public abstract bool IsSpear { get; }
    public abstract bool IsBoomerang { get; }
    public abstract bool IsShield { get; }
    public abstract bool IsCharacter { get; }
}
