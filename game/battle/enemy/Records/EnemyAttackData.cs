namespace Tessaron.Battle.Enemy;

using Tessaron.Define.Battle;

/// <summary>An attack of an enemy as battles use it.</summary>
// To come: binding the numbers to what each kind of attack makes of them.
public sealed class EnemyAttackData
{
    public EnemyAttackData() { }

    public EnemyAttackData(Data.EnemyAttackData row)
    {
        (Id, EnemyAttackPattern, AttackRate) = (row.Id, row.AttackType, row.AttackRate);
        (IsPreliminary, AttackShootBoneName, ColorCode) = (row.IsPreliminary, row.AttackShootBoneName, row.ColorCode);
        CommonItems.AddRange(row.CommonItems);
    }

    public int Id { get; set; }
    public EnemyAttackPattern EnemyAttackPattern { get; set; } = EnemyAttackPattern.NoneAttack;
    public float AttackRate { get; set; } = 1;
    public List<float> CommonItems { get; } = [];

    /// <summary>It shows that it is about to strike.</summary>
    public bool IsPreliminary { get; set; } = true;

    public EnemyAttackShootBoneType AttackShootBoneName { get; set; }
    public string ColorCode { get; set; } = "";
}
