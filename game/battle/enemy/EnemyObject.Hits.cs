namespace Tessaron.Battle.Enemy;

using System.Numerics;
using Tessaron.Battle.Ability;
using Tessaron.Battle.Player;
using Tessaron.Define;
using Tessaron.Define.Battle;
using Tessaron.Engine;
using Tessaron.Util;

// Hits and conditions that it takes, and what its touch does.
public partial class EnemyObject
{
    const float EffectScaleRate = 3, MinEffectScale = 0.75f, MaxEffectScale = 2.25f;

    readonly List<AttackRelay> receiveAttackList = [];
    readonly Comparison<AttackRelay> nearestFirst;

    /// <summary>The hero touches its body.</summary>
    public event Action<PlayerObject>? OnPlayerCollisionCallback;

    public virtual bool IsNoDamageAccepted => false;

    /// <summary>Taken in at its next step.</summary>
    public virtual void ReceiveAttack(AttackRelay attackRelay)
    {
        if (HitPoint > 0 && IsPlayBattle)
            receiveAttackList.Add(attackRelay);
    }

    /// <summary>Only the conditions of the hit; what it got used to doesn't help.</summary>
    public void ReceiveAbnormalIgnoreImmunity(AttackRelay attackRelay)
    {
        // Whoever flies away with a boss still has hit points; a freeze would hold it there for ever.
        if (HitPoint <= 0 || IsDeadlyMotion || !IsPlayBattle)
            return;
        foreach (var condition in attackRelay.ConditionDataList)
            if (ConditionManager.SetIgnoreImmunity(condition, Object, null))
                SetAbnormalStateChange(condition.ConditionType);
    }

    /// <summary>Larger for what takes much of a large one.</summary>
    public virtual float EffectScale(float damage) =>
        Math.Clamp(EffectScaleRate * ColliderArea * damage / MaxHitPoint, MinEffectScale, MaxEffectScale);

    public virtual void OnCollisionPlayer(PlayerObject playerObject)
    {
        float attackRate = 1, hitbackRate = 1;
        if (GetCharge() is { } charge)
            (attackRate, hitbackRate) = (charge.CollisionAttackRate, charge.CollisionHitbackRate);
        if (IsMoveAction && ActionPattern.Move is ChargeDashMove dash)
            (attackRate, hitbackRate) = (dash.AttackRate, dash.HitbackRate);
        playerObject.ReceiveAttack(
            GetAttackRelay(this, AttackerType.Player, attackRate * Attack, Attribute, AbilityManager.NoneData, hitbackRate * ProvideHitback));
    }

    /// <summary>Whether it can't go on there: at another enemy or a wall, but at no slope.</summary>
    public bool IsWallOrEnemy(Collider other)
    {
        const float steepest = 0.1f, slack = 0.02f, deepest = 0.3f;
        // One inside of which it is lies on both sides: it would turn in each step.
        if (other.Object.Layer == Layer.GetLayerID(Layer.Platform) || other.Object.Tag != "Ground")
            return other.Object.Tag == "Enemy" && (other.Object.Position.X - Position.X) * VelocityX > 0;
        var center = Center;
        // Heavy blows push it against a wall until its centre is in there; it would run on the spot for ever.
        if (other.ClosestPoint(center) == center)
            center.X -= Direction * deepest;
        // A little below the nearest point, which may be the upper edge of a low wall.
        var nearest = other.ClosestPoint(center) - new Vector2(0, slack);
        float way = nearest.X - center.X;
        return Physics.Raycast(center with { Y = nearest.Y }, new(MathF.Sign(way), 0), MathF.Abs(way) + slack, 1 << other.Object.Layer, out var hit)
            && hit.Distance > 0 && MathF.Abs(hit.Normal.Y) <= steepest;
    }

    protected override void OnContactEnter(Contact contact)
    {
        base.OnContactEnter(contact);
        OnTouch(contact.Other);
    }

    protected override void OnContactStay(Contact contact)
    {
        base.OnContactStay(contact);
        OnTouch(contact.Other);
    }

    protected override void OnTriggerEnter(Collider other) => OnTouch(other);

    protected override void OnTriggerStay(Collider other) => OnTouch(other);

    void OnTouch(Collider other)
    {
        // Its blows reach farther than its body.
        if (FindPlayer(other) is not { } player || !PolygonCollider2D.Touches(other))
            return;
        OnPlayerCollisionCallback?.Invoke(player);
        var charge = GetCharge();
        charge?.OnPlayerCollision(player);
        if (IsHitDamage || charge != null)
            OnCollisionPlayer(player);
    }

    static PlayerObject? FindPlayer(Collider other) =>
        other.Object.Tag == "Player" ? BattleUtility.I.Component.GetComponent<PlayerObject>(other.MainObject()) : null;

    /// <summary>Null unless it rams now.</summary>
    EnemyCharge? GetCharge() => IsAttackAction ? ActionPattern.Attack as EnemyCharge : null;

    /// <summary>Takes in the hits of the last step, the nearest first. What a hit sets off comes after all of them.</summary>
    void ReceiveAttackInfluence()
    {
        if (HitPoint < 1 || receiveAttackList.Count == 0)
            return;
        int before = HitPoint;
        StableSort.Sort(receiveAttackList, nearestFirst);
        for (int i = 0; i < receiveAttackList.Count; i++)
            TakeIn(receiveAttackList[i]);
        receiveAttackList.Clear();
        if (HitPoint != before)
            BattleUtility.I.Sound.PlaySe3D(SeDefine.EnemyHit, Object);
    }

    float DistanceTo(AttackRelay attackRelay) => Vector2.DistanceSquared(attackRelay.ProvidePosition, Center);

    void TakeIn(AttackRelay attackRelay)
    {
        bool wasAlive = HitPoint > 0;
        int damage = attackRelay.ProvideUnit(this);
        if (attackRelay.IsKillShot)
            HitPoint = 0;
        else if (!attackRelay.IsConditionOnlyAttack)
        {
            if (!IsNoDamageAccepted)
                HitPoint -= Math.Max(damage, 1);
            OnReceiveDamage?.Invoke(new(attackRelay, DamageType.NormalDamage));
            ReceiveHitback(attackRelay);
        }
        changeScaleCount = 0;
        changingLook?.WakeUp();
        struckLook?.Begin();
        if (wasAlive && HitPoint < 1)
        {
            attackRelay.EnemyDeath(this);
            deadlyCauseAttackPoint = attackRelay.ProvidePosition;
            blowAwayRange = Random.Range(MinBlowAwayRange, MaxBlowAwayRange);
        }
        for (int i = 0; i < attackRelay.ConditionDataList.Count && HitPoint >= 1; i++)
            if (ConditionManager.Upgrade(attackRelay.ConditionDataList[i], Object, null))
                SetAbnormalStateChange(attackRelay.ConditionDataList[i].ConditionType);
    }

    void TakePoison()
    {
        int damage = ConditionManager.GetPoisonDamage(MaxHitPoint);
        if (damage <= 0)
            return;
        if (!IsNoDamageAccepted)
            HitPoint -= damage;
        OnReceiveDamage?.Invoke(new(damage, DamageType.Poison));
    }

    void SetAbnormalStateChange(ConditionType conditionType)
    {
        if (conditionType is not (ConditionType.ElectricShock or ConditionType.Freeze))
            return;
        Velocity = Vector2.Zero;
        if (conditionType == ConditionType.ElectricShock)
            return;
        ActionPattern.OnFreeze();
        if (IsSky)
            Fall();
    }

    /// <summary>A flyer in ice drops, and lands where others do.</summary>
    void Fall()
    {
        IsSky = false;
        if (BattleUtility.I.Stage.PlatformCollider2D is { } platforms)
            RemoveIgnoreGroundCollider(platforms);
    }

    void OnConditionEnd(ConditionType conditionType)
    {
        if (conditionType == ConditionType.Freeze)
            SetFlying();
    }
}
