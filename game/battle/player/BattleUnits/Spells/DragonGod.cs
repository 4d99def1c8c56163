namespace Tessaron.Battle.BattleUnit;

using System.Numerics;
using Tessaron.Define;
using Tessaron.Define.Battle;
using Tessaron.Engine;

/// <summary>Comes out of the right edge of the stage and races through everything to the left one.</summary>
public class DragonGod : BaseAttackObject
{
    /// <summary>How much of the dragon is hidden behind the edge beyond its own width.</summary>
    const float EdgeDistance = 0.1f;

    public static readonly Vector2 Velocity = new(-6.5f, 0);

    public BoxCollider boxCollider2D;

    readonly HitUnitList ignoreEnemyList = new(1);
    readonly KeptSound racing = new();
    float damage;

    public override BattleUnitType BattleUnitType => BattleUnitType.DragonGod;
    public override Collider Collider2D => boxCollider2D;
    public override Vector2 AttackPosition => Position - Velocity * LocalDeltaTime;
    public override Vector2 AttackVelocity => Velocity;

    float HalfWidth => boxCollider2D.Size.X * Object.LocalScale.X * 0.5f;

    static Bounds StageBounds => BattleUtility.I.Stage.NormalCollider2D.Bounds;

    public virtual void SetStatus(float damage, float height)
    {
        this.damage = damage;
        Position = new(StageBounds.Max.X + HalfWidth + EdgeDistance, height);
        skeletonAnimation.Play("animation", isLoop: true);
    }

    public override void Initialize()
    {
        // Its roar answers the player; the dragon itself is often still out of earshot.
        BattleUtility.I.Sound.PlaySe(SeDefine.DragonGodStart);
        racing.Play(SeDefine.DragonGodMove, Object, isLoop: true);
    }

    public override void ObjectFixedUpdate()
    {
        ignoreEnemyList.Update(LocalDeltaTime);
        Position += Velocity * LocalDeltaTime;
        if (Position.X < StageBounds.Min.X - HalfWidth - EdgeDistance)
            Destroy();
    }

    public override AttackRelay? GetAttackRelay(ISoldierUnit soldierUnit) => GetAttackRelay(damage, Attribute.None, 0);

    public override void ContentClear()
    {
        base.ContentClear();
        damage = 0;
        ignoreEnemyList.Clear();
        racing.Stop();
    }

    protected virtual void OnAttackUnit(ISoldierUnit soldierUnit)
    {
        if (IsTarget(soldierUnit) && ignoreEnemyList.TryAdd(soldierUnit))
            Hit(soldierUnit);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        // Its legs are drawn for four units a second.
        skeletonAnimation.SelfDeltaTime = new(() => LocalDeltaTime * Velocity.Length() * 0.25f);
    }

    protected override void OnFrame() => racing.PauseWithBattle();

    protected override void OnTriggerEnter(Collider other) => Touch(other);

    protected override void OnTriggerStay(Collider other) => Touch(other);

    void Touch(Collider other)
    {
        if (FindUnit(other) is { } unit)
            OnAttackUnit(unit);
    }
}
