/*
 * Holds one attack's kind, rate, warning, colour and bone beside the numbers that ParameterRecord
 * keeps for its kind. Both SetStatus methods fill it, from a data row or from another record, and
 * fall back to Initialize on null, so the constructors yield a usable record either way. The two
 * Equals methods compare the same values and leave Id out.
 */
namespace Tessaron.Battle.Enemy;

using Tessaron.Define.Battle;
using Tessaron.Engine;

/// <summary>An attack of an enemy as battles use it.</summary>
public sealed class EnemyAttackData : ParameterRecord, IEquatable<EnemyAttackData>, IEquatable<Data.EnemyAttackData>
{
    public EnemyAttackData() { }

    public EnemyAttackData(Data.EnemyAttackData? row) => SetStatus(row);

    public EnemyAttackData(EnemyAttackData? other) => SetStatus(other);

    public EnemyAttackPattern EnemyAttackPattern { get; set; } = EnemyAttackPattern.NoneAttack;
    public float AttackRate { get; set; } = 1;

    /// <summary>It shows that it is about to strike.</summary>
    public bool IsPreliminary { get; set; } = true;

    /// <summary>As in "FF8800", or "Random", or "Rainbow".</summary>
    public string ColorCode { get; set; } = "";

    public EnemyAttackShootBoneType AttackShootBoneName { get; set; }

    public void SetStatus(Data.EnemyAttackData? row)
    {
        // A pattern whose attack isn't found passes null, and gets an attack that does nothing.
        if (row == null)
        {
            Initialize();
            return;
        }
        (EnemyAttackPattern, AttackRate, IsPreliminary, ColorCode) = (row.AttackType, row.AttackRate, row.IsPreliminary, row.ColorCode);
        // Rows may hold a bone that the enum doesn't name, so it goes through BoneOf; a copy from
        // another record takes the bone as it is.
        AttackShootBoneName = BoneOf(row);
        CopyItems(row.Id, row.CommonItems);
    }

    public void SetStatus(EnemyAttackData? other)
    {
        if (other == null)
        {
            Initialize();
            return;
        }
        (EnemyAttackPattern, AttackRate, IsPreliminary, ColorCode) = (other.EnemyAttackPattern, other.AttackRate, other.IsPreliminary, other.ColorCode);
        AttackShootBoneName = other.AttackShootBoneName;
        // Id comes along with the numbers, so a copy still names its source in the log.
        CopyItems(other.Id, other.CommonItems);
    }

    /// <summary>
    /// Puts a used record back as well as a new one: the numbers of the last attack must go, or
    /// they would be left behind for NoneAttack.
    /// </summary>
    public void Initialize()
    {
        ClearItems();
        (EnemyAttackPattern, AttackRate, IsPreliminary, ColorCode) = (EnemyAttackPattern.NoneAttack, 1, true, "");
        AttackShootBoneName = EnemyAttackShootBoneType.Center;
    }

    /// <summary>Whether an enemy would attack alike; their numbers don't count.</summary>
    public bool Equals(EnemyAttackData? other) =>
        other != null && EnemyAttackPattern == other.EnemyAttackPattern && AttackRate == other.AttackRate && IsPreliminary == other.IsPreliminary
        && ColorCode == other.ColorCode && AttackShootBoneName == other.AttackShootBoneName && HasSameItems(other.CommonItems);

    /// <summary>
    /// The row's bone goes through BoneOf just as in SetStatus; otherwise a record read from a row
    /// with an undefined bone would differ from that very row.
    /// </summary>
    public bool Equals(Data.EnemyAttackData? row) =>
        row != null && EnemyAttackPattern == row.AttackType && AttackRate == row.AttackRate && IsPreliminary == row.IsPreliminary
        && ColorCode == row.ColorCode && AttackShootBoneName == BoneOf(row) && HasSameItems(row.CommonItems);

    /// <summary>Each kind of attack needs all of its numbers, so somebody forgot one.</summary>
    protected override float GetCommonValue(int index)
    {
        // Indexes count from 0: with three numbers, index 3 is the first one missing. It is only
        // logged, and what comes back is still up to the base class.
        if (index >= CommonItems.Count)
            Log.Error($"Attack {Id} ({EnemyAttackPattern}) has no number {index}.");
        return base.GetCommonValue(index);
    }

    static EnemyAttackShootBoneType BoneOf(Data.EnemyAttackData row) =>
        Enum.IsDefined(row.AttackShootBoneName) ? row.AttackShootBoneName : EnemyAttackShootBoneType.Center;
}
