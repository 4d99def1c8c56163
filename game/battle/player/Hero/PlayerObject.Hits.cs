/*
 * Collects hits as they come and works them off in the hero's own step. ReceiveAttack only queues;
 * ReceiveAttackInfluence sorts the queue and passes each hit through the invincible timers, the
 * chance to avoid it, the damage and last the conditions. Wounds are kept as damage taken, not as
 * hit points left, so a change of MaxHitPoint moves the current hit points too, and receiveDamage
 * has to be brought back into range afterwards. Losses, healing and misses go out through
 * OnReceiveDamageCallback.
 */
namespace Tessaron.Battle.Player;

using Tessaron.Battle.BattleUnit;
using Tessaron.Define;
using Tessaron.Define.Battle;
using Tessaron.Engine;

// Hits, wounds and healing.
public partial class PlayerObject
{
    const float EnemyAttackInvincibleTime = 1, GimmickInvincibleTime = 0.5f;

    /// <summary>Below this share of its hit points a warning is heard.</summary>
    const float HitPointLowLine = 0.2f;

    /// <summary>It is seen in one half of this time and not in the other.</summary>
    const float FlashingInterval = 0.2f;

    readonly List<AttackRelay> receiveAttackList = [];
    readonly Comparison<AttackRelay> nearestFirst;

    protected int receiveDamage;
    /// <summary>
    /// Seconds that InvincibleUpdate counts down. They run on below 0, so test them with &gt; 0,
    /// not against 0.
    /// </summary>
    float enemyAttackInvincibleTimer, gimmickInvincibleTimer, flashingTimer;

    public PlayerObject() => nearestFirst = (a, b) => DistanceTo(a).CompareTo(DistanceTo(b));

    /// <summary>Taken in at its next step.</summary>
    public void ReceiveAttack(AttackRelay attackRelay)
    {
        if (IsPlayBattle && NowHitPoint >= 1)
            receiveAttackList.Add(attackRelay);
    }

    public float EffectScale(float damage) => 1;

    public override void ReceiveHitback(AttackRelay attackRelay)
    {
        base.ReceiveHitback(attackRelay);
        if (!IsHitback)
            return;
        // A dive has to end here too: while isHighSpeedDrop is set, MoveY would put the dive's
        // speed back into velocityY.
        velocityY = 0;
        SetHighSpeedDropStatus(false);
        FaceAttacker(attackRelay);
    }

    public virtual void ReceiveAttackDamage(AttackRelay attackRelay)
    {
        // Leaves before sound, hitback and callback; the conditions are still set by
        // ReceiveAttackOrAvoid after this returns.
        if (attackRelay.IsConditionOnlyAttack)
            return;
        receiveDamage += attackRelay.ProvideUnit(this);
        PlaySe(CharacterData.CharacterVoiceReceiveDamage);
        skeletonAnimation.Player.PlayOver("Hurt");
        PlayLowHitPointSe();
        if (IsAlive)
        {
            // BeginInvincible has just set the timers, so layer and blinking follow in the same
            // step instead of the next.
            InvincibleUpdate();
            ReceiveHitback(attackRelay);
        }
        else
        {
            FaceAttacker(attackRelay);
            PlayerDeath();
        }
        // Raised last, so listeners already see the new hit points, and after a deadly hit IsAlive
        // is false for them.
        OnReceiveDamageCallback?.Invoke(new(attackRelay, DamageType.NormalDamage));
    }

    /// <summary>Whoever asks isn't held off by what it got used to.</summary>
    public void ReceiveAbnormalIgnoreImmunity(AttackRelay attackRelay)
    {
        foreach (var condition in attackRelay.ConditionDataList)
            ConditionManager.SetIgnoreImmunity(condition, Object, null);
    }

    /// <summary>Leaves it at least one hit point.</summary>
    public void ReceiveDamageNoneDead(int damage)
    {
        // With 100 at most and 95 taken, 10 more give 99 and not 105. A damage of 0 is useful as
        // well: it only pulls receiveDamage under a maximum that has shrunk.
        receiveDamage = Math.Min(receiveDamage + damage, MaxHitPoint - 1);
        StopLowHitPointSe();
        PlayLowHitPointSe();
    }

    public virtual void UpdatePoisonDamage()
    {
        int damage = ConditionManager.GetPoisonDamage(MaxHitPoint);
        if (damage < 1)
            return;
        ReceiveDamageNoneDead(damage);
        OnReceiveDamageCallback?.Invoke(new(damage, DamageType.Poison));
    }

    public void Recovery(float amount)
    {
        if (Heal(amount) is { } heal)
            OnReceiveDamageCallback?.Invoke(new(heal, DamageType.Recovery));
    }

    /// <summary>What is too much makes it stronger for the rest of the battle.</summary>
    public void OverRecovery(float amount, object source)
    {
        // Kept from before Heal, which cuts receiveDamage at 0 and so loses what was too much.
        // With 100 at most, 30 taken and a heal of 50, 20 are left over and the rate is 1.2; if
        // the same source already gave 1.2, the new buff is 1.44.
        int damage = receiveDamage;
        if (Heal(amount) is not { } heal)
            return;
        if (heal > damage)
        {
            float rate = 1 + (float)(heal - damage) / MaxHitPoint;
            SuperscriptionBuff(BuffType.MaxHitPointUp, rate * (BuffManager.Find(BuffType.MaxHitPointUp, source)?.Value ?? 1), source);
        }
        OnReceiveDamageCallback?.Invoke(new(heal, DamageType.Recovery));
    }

    /// <summary>Changes the most hit points and leaves the current ones.</summary>
    public void MaxHitPointCompensation(float value, object source)
    {
        int before = MaxHitPoint;
        SetBuff(BuffType.MaxHitPointUp, value, source);
        // Damage moves along with the maximum. From 100 to 120 with 30 taken, it becomes 50 and 70
        // hit points stay; from 100 to 80 it becomes 10, again 70. With only 10 taken, the second
        // case would give -10, so it is cut to 0 and the hero has 80.
        receiveDamage = Math.Clamp(MaxHitPoint - before + receiveDamage, 0, MaxHitPoint);
        StopLowHitPointSe();
        OnReceiveDamageCallback?.Invoke(new(before - MaxHitPoint, DamageType.Compensation));
    }

    /// <param name="timer">Seconds; 0 has no end.</param>
    public void SetBuff(BuffType type, float value, object? source, float timer = 0, Action? disappearCallback = null) =>
        BuffManager.Set(type, value, source, timer, OnDisappear(type, disappearCallback));

    /// <summary>Takes the place of what the same source gave.</summary>
    public void SuperscriptionBuff(BuffType type, float value, object? source, float timer = 0, Action? disappearCallback = null) =>
        BuffManager.Superscription(type, value, source, timer, OnDisappear(type, disappearCallback));

    public virtual void PlayLowHitPointSe()
    {
        if (GetHitPointRate() <= HitPointLowLine)
            BattleUtility.I.Sound.PlaySe(SeDefine.LowHitPoint, isLoop: true, isOnly: true);
    }

    public virtual void StopLowHitPointSe()
    {
        if (GetHitPointRate() > HitPointLowLine)
            BattleUtility.I.Sound.StopSe(SeDefine.LowHitPoint);
    }

    /// <summary>
    /// Squared, which is enough to put hits in order.
    /// </summary>
    float DistanceTo(AttackRelay attackRelay) => (attackRelay.ProvidePosition - Center).LengthSquared();

    void FaceAttacker(AttackRelay attackRelay) => SetDirection(attackRelay.ProvidePosition.X - Position.X);

    /// <summary>Takes in the hits of the last step, the nearest first.</summary>
    void ReceiveAttackInfluence()
    {
        StableSort.Sort(receiveAttackList, nearestFirst);
        foreach (var hit in receiveAttackList)
        {
            // Asked again for each hit, because the one before may have started a timer or killed
            // it. With both timers running, the rest of the queue is dropped, whatever its type.
            if (enemyAttackInvincibleTimer > 0 && gimmickInvincibleTimer > 0 || IsDeath || !IsAlive)
                break;
            if (AbilityManager.IsInvincible())
            {
                if (hit.AttackerUnit is BaseEnemyShotObject)
                    PlaySe(SeDefine.ShieldSound);
                break;
            }
            // The timer starts before the chance to avoid is drawn, so an avoided hit also keeps
            // the next ones off.
            if (BeginInvincible(hit.AttackerType))
                ReceiveAttackOrAvoid(hit);
        }
        // Hits that were held off are dropped here, not kept for a later step.
        receiveAttackList.Clear();
    }

    /// <summary>False when a hit from this side was too short a time ago.</summary>
    bool BeginInvincible(AttackerType attackerType)
    {
        // Enemies and gimmicks have a timer each, so a hit from one does not hold off the other.
        // Other types get through here and start no timer.
        if (attackerType == AttackerType.Enemy)
        {
            if (enemyAttackInvincibleTimer > 0)
                return false;
            enemyAttackInvincibleTimer = flashingTimer = EnemyAttackInvincibleTime;
        }
        else if (attackerType == AttackerType.Gimmick)
        {
            if (gimmickInvincibleTimer > 0)
                return false;
            gimmickInvincibleTimer = flashingTimer = GimmickInvincibleTime;
        }
        return true;
    }

    void ReceiveAttackOrAvoid(AttackRelay attackRelay)
    {
        if (BattleUtility.IsProbability(Avoidance, Random))
        {
            PlaySe(SeDefine.Avoidance);
            OnReceiveDamageCallback?.Invoke(new(DamageType.Miss));
            return;
        }
        ReceiveAttackDamage(attackRelay);
        // So hazards bring no conditions.
        if (gimmickInvincibleTimer <= 0)
            foreach (var condition in attackRelay.ConditionDataList)
                ConditionManager.Set(condition, Object, null);
    }

    void InvincibleUpdate()
    {
        enemyAttackInvincibleTimer -= LocalDeltaTime;
        gimmickInvincibleTimer -= LocalDeltaTime;
        flashingTimer -= LocalDeltaTime;
        bool isThere = !(IsHide && AbilityManager.IsWarpMove());
        // Hidden while the remainder is below 0.1: at 0.25 seconds left it is 0.05 and the figure
        // is hidden, at 0.35 it is 0.15 and it is seen. When its own time stands still it stays
        // visible, or it could be stuck in the hidden half.
        bool isBlinking = flashingTimer > 0 && LocalDeltaTime > 0 && flashingTimer % FlashingInterval < FlashingInterval / 2;
        skeletonAnimation.MeshRenderer.Enabled = isThere && !isBlinking;
        paleFigure?.Enabled = isThere && isBlinking;
        PolygonCollider2D.Object.Layer = Layer.GetLayerID(
            AbilityManager.IsShadowShift() ? Layer.ShadowPlayer : enemyAttackInvincibleTimer > 0 ? Layer.InvinciblePlayer : Layer.Player);
    }

    /// <summary>Gives how much it heals, even if less was missing; null when nothing happens.</summary>
    int? Heal(float amount)
    {
        if (amount == 0 || IsDeath)
            return null;
        // Rounded towards 0, so a small amount may heal 0. That is still not null, and the callers
        // report it.
        int heal = (int)(RecoveryAmountRate * amount);
        receiveDamage = Math.Max(receiveDamage - heal, 0);
        StopLowHitPointSe();
        return heal;
    }

    /// <summary>When the most hit points shrink, it keeps at least one.</summary>
    Action? OnDisappear(BuffType type, Action? callback) => type != BuffType.MaxHitPointUp ? callback : () =>
    {
        ReceiveDamageNoneDead(0);
        callback?.Invoke();
    };
}
