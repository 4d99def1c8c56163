/*
 * Holds one enemy as plain values between the game's tables, the parts of the editor and the text
 * of the spreadsheet. It is made from a table row or filled by CreateEnemyStatus, compared by
 * content to find a row that already says the same, and turned back into a table row by
 * GetDataStoreEnemyData. A new property has to be added to the constructor, to
 * GetDataStoreEnemyData and, if it makes a difference to players, to Equals; EnemyRowText lists
 * its cells by itself.
 */
namespace Tessaron.CreateEnemy;

using Tessaron.Define;

/// <summary>A kind of enemy as the editor compares and writes it.</summary>
public sealed class EnemyData : IEquatable<EnemyData>
{
    /// <summary>
    /// Needed beside the other constructor, for CreateEnemyStatus fills the properties by
    /// initializer.
    /// </summary>
    public EnemyData() { }

    /// <summary>
    /// Data.EnemyData is the row type of the tables, another class of the same name.
    /// </summary>
    public EnemyData(Data.EnemyData row)
    {
        (Id, Attribute, Type, ModelName, ActionId) = (row.Id, row.Attribute, row.Type, row.ModelName, row.ActionId);
        (Hp, Speed, Attack, Defense, Notice) = (row.Hp, row.Speed, row.Attack, row.Defense, row.Notice);
        (IsBoss, IsHit, IsHitDamage, IsLifestealSubject) = (row.IsBoss, row.IsHit, row.IsHitDamage, row.IsLifestealSubject);
        (HitBackDistance, HitBackRate, WeightRate) = (row.HitBackDistance, row.HitBackRate, row.WeightRate);
        (DropMoney, IncreaseEnemyId, EnemyVoiceIndex) = (row.DropMoney, row.IncreaseEnemyId, row.EnemyVoiceIndex);
    }

    public int Id { get; set; }
    public Attribute Attribute { get; set; }
    public Type Type { get; set; }
    /// <summary>
    /// Compared exactly in Equals, like the other floats: 10 and 10.001 make two different enemies.
    /// </summary>
    public float Hp { get; set; }
    public float Speed { get; set; }
    public float Attack { get; set; }
    public float Defense { get; set; }
    public float Notice { get; set; }
    public bool IsBoss { get; set; }
    public string ModelName { get; set; } = "";
    /// <summary>
    /// Counts in Equals, so the same body with another behaviour is another enemy.
    /// </summary>
    public int ActionId { get; set; }
    public bool IsHit { get; set; }
    public bool IsHitDamage { get; set; }
    public float HitBackDistance { get; set; }
    public float HitBackRate { get; set; }
    public int DropMoney { get; set; }
    public float WeightRate { get; set; }
    public int IncreaseEnemyId { get; set; }
    /// <summary>
    /// Left out of Equals: a search for an equal enemy can return a row with another voice.
    /// </summary>
    public int EnemyVoiceIndex { get; set; }
    public bool IsLifestealSubject { get; set; }

    public Attribute OutputAttribute => Attribute;
    public Type OutputType => Type;
    public bool OutputIsHit => IsHit;
    public bool OutputIsHitDamage => IsHitDamage;
    public bool OutputIsBoss => IsBoss;

    /// <summary>
    /// A shallow clone is enough, as the properties are plain values and strings, which can't
    /// change. The copy can be renumbered without touching this one.
    /// </summary>
    public EnemyData CopyEnemyData() => (EnemyData)MemberwiseClone();

    /// <summary>
    /// The way back from the constructor; it carries all twenty properties, number and voice
    /// included.
    /// </summary>
    public Data.EnemyData GetDataStoreEnemyData() => new()
    {
        Id = Id, Attribute = Attribute, Type = Type, ModelName = ModelName, ActionId = ActionId,
        Hp = Hp, Speed = Speed, Attack = Attack, Defense = Defense, Notice = Notice,
        IsBoss = IsBoss, IsHit = IsHit, IsHitDamage = IsHitDamage, IsLifestealSubject = IsLifestealSubject,
        HitBackDistance = HitBackDistance, HitBackRate = HitBackRate, WeightRate = WeightRate,
        DropMoney = DropMoney, IncreaseEnemyId = IncreaseEnemyId, EnemyVoiceIndex = EnemyVoiceIndex,
    };

    /// <summary>Whether players would meet the same enemy; its number and its voice don't count.</summary>
    public bool Equals(EnemyData? other) =>
        other != null && (Attribute, Type, ModelName, ActionId) == (other.Attribute, other.Type, other.ModelName, other.ActionId)
        && (Hp, Speed, Attack, Defense, Notice) == (other.Hp, other.Speed, other.Attack, other.Defense, other.Notice)
        && (IsBoss, IsHit, IsHitDamage, IsLifestealSubject) == (other.IsBoss, other.IsHit, other.IsHitDamage, other.IsLifestealSubject)
        && (HitBackDistance, HitBackRate, WeightRate) == (other.HitBackDistance, other.HitBackRate, other.WeightRate)
        && (DropMoney, IncreaseEnemyId) == (other.DropMoney, other.IncreaseEnemyId);
}
