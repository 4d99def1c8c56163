/*
 * Holds the figures of an enemy's body as editable fields and turns them into an EnemyData and
 * back. The manager finds it by a temporary number that comes from its place among its siblings.
 * The figure is kept as an asset but goes in and out by name, through SetSkeleton, and without one
 * there is no EnemyData to compare or write.
 */
namespace Tessaron.CreateEnemy;

using Tessaron.Define;
using Tessaron.Engine;

/// <summary>The body of an enemy that is being put together.</summary>
public sealed class CreateEnemyStatus : Component, IInspected
{
    public Attribute attribute;
    public Type type = Type.Physical;
    /// <summary>
    /// Whole here but a float in EnemyData, as are attack and defence: SetEnemyData cuts off the
    /// fraction, so 99.5 becomes 99.
    /// </summary>
    public int hitPoint = 100;
    public float moveSpeed = 10;
    public int attack = 10, defence = 10;
    public float noticeRange = 100;
    public bool isHit = true, isHitDamage = true;
    public float hitback = 10, receiveHitbackRate = 1;
    public bool isBoss;
    public float weight = 1;
    public int increaseEnemyId = -999, enemyVoiceIndex;
    public bool isLifestealSubject = true;
    public int dropMoney = 1;
    /// <summary>
    /// Null until a figure is named; CanCopyBuffer refuses the export until then.
    /// </summary>
    public FigureData? skeletonDataAsset;

    /// <summary>
    /// Zero or below, so it can't clash with rows, which are numbered above 0: the first child has
    /// 0, the third -2. It isn't stored, and adding, moving or deleting siblings before it changes
    /// it.
    /// </summary>
    public int TemporaryEnemyStatusId => -Object.SiblingIndex;

    /// <summary>
    /// Adds the figure as text, so that it can be typed; an unknown name throws in SetSkeleton and
    /// leaves the former figure.
    /// </summary>
    public IEnumerable<InspectedValue> InspectedValues =>
        [.. InspectedValue.FieldsOf(this), new(nameof(skeletonDataAsset), typeof(string), () => skeletonDataAsset?.AssetName, name => SetSkeleton((string)name!))];

    /// <summary>Null as long as it has no figure.</summary>
    public EnemyData? GetEnemyData(int id, int actionId) => skeletonDataAsset == null ? null : new()
    {
        Id = id, Attribute = attribute, Type = type, Hp = hitPoint, Speed = moveSpeed, Attack = attack, Defense = defence, Notice = noticeRange,
        IsHit = isHit, IsHitDamage = isHitDamage, HitBackDistance = hitback, HitBackRate = receiveHitbackRate, IsBoss = isBoss, WeightRate = weight,
        IncreaseEnemyId = increaseEnemyId, IsLifestealSubject = isLifestealSubject, EnemyVoiceIndex = enemyVoiceIndex,
        ModelName = skeletonDataAsset.AssetName, ActionId = actionId, DropMoney = dropMoney,
    };

    /// <summary>Takes over an enemy that there is.</summary>
    public void SetEnemyData(EnemyData data)
    {
        (attribute, type, hitPoint, moveSpeed) = (data.Attribute, data.Type, (int)data.Hp, data.Speed);
        (attack, defence, noticeRange) = ((int)data.Attack, (int)data.Defense, data.Notice);
        (isHit, isHitDamage, hitback, receiveHitbackRate) = (data.IsHit, data.IsHitDamage, data.HitBackDistance, data.HitBackRate);
        (isBoss, weight, increaseEnemyId, enemyVoiceIndex) = (data.IsBoss, data.WeightRate, data.IncreaseEnemyId, data.EnemyVoiceIndex);
        (isLifestealSubject, dropMoney) = (data.IsLifestealSubject, data.DropMoney);
        // Comes last and throws if the figure is unknown; the other values have been taken over by
        // then.
        SetSkeleton(data.ModelName);
    }

    protected override void OnStarted()
    {
        if (skeletonDataAsset == null)
            Log.Warning($"スケルトンファイルが選択されていません。: {TemporaryEnemyStatusId}");
    }

    /// <exception cref="FormatException">There is no such figure.</exception>
    void SetSkeleton(string name) => skeletonDataAsset = FigureKit.FindAsset(name) ?? throw new FormatException($"There is no figure \"{name}\".");
}
