namespace Tessaron.Battle;

using Tessaron.Battle.Skill;
using Tessaron.Data;
using Tessaron.Define;

/// <summary>The hero's own values, worked out once before a battle.</summary>
// To come: working them out.
public sealed class BattleCharacterData
{
    public CharacterData Data { get; private set; } = null!;
    public CharacterWeaponData WeaponData { get; private set; } = null!;
    public int Id { get; private set; }
    public int Level { get; private set; }
    public int OverLimit { get; private set; }
    public float MaxHitPoint { get; private set; }
    public float MoveSpeed { get; private set; }
    public float JumpPower { get; private set; }
    public float JumpSpeed { get; private set; }
    public float JumpInterval { get; private set; }
    public float Attack { get; private set; }
    public float Defense { get; private set; }

    /// <summary>1 is much luck.</summary>
    public float Luck { get; private set; }

    public IReadOnlyList<TechnicalAttackData> TechnicalAttackDataList { get; private set; } = [];
    public IReadOnlyList<MagicSkillData> MagicSkillDataList { get; private set; } = [];

    public Attribute Attribute => WeaponData.Attribute;
    public int JumpCount => Data.JumpCount;
}
