namespace Tessaron.Battle.BattleUnit;

using System.Numerics;
using Tessaron.Define;
using Tessaron.Define.Battle;
using Tessaron.Engine;

/// <summary>A slash out of thin air: it hits what is inside it in one step, and is seen for a little longer.</summary>
public class SlashingObject : BaseAttackObject
{
    /// <summary>The blade is heard several times, so many seconds apart.</summary>
    const int SoundCount = 4;
    const float SoundSpan = 0.04f;

    public CircleCollider circleCollider2D;

    readonly Action endHits;
    float damage;

    public SlashingObject() => endHits = EndHits;

    public override BattleUnitType BattleUnitType => BattleUnitType.Slashing;
    public override Collider Collider2D => circleCollider2D;

    /// <param name="distance">From the position to the near edge of the slash.</param>
    /// <param name="angle">In degrees.</param>
    /// <param name="effectiveRange">How wide the slash is.</param>
    public void SetStatus(float damage, Vector2 position, float distance, float angle, float effectiveRange)
    {
        this.damage = damage;
        SetDiameter(circleCollider2D, effectiveRange);
        circleCollider2D.Enabled = true;
        Position = position + (effectiveRange / 2 + distance) * BattleUtility.GetVector(angle);
        Object.Rotation = angle;
        skeletonAnimation.Play("animation");
        WaitForBattleUpdate.Update.Call(this, endHits);
        StartRoutine(PlaySounds());
    }

    public override AttackRelay? GetAttackRelay(ISoldierUnit soldierUnit) => GetAttackRelay(damage, Attribute.None, 0);

    public override void ContentClear()
    {
        base.ContentClear();
        (damage, circleCollider2D.Enabled) = (0, true);
    }

    protected virtual void OnUnitAttack(ISoldierUnit soldierUnit)
    {
        if (IsTarget(soldierUnit))
            Hit(soldierUnit);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        skeletonAnimation.CompleteCallback = _ => Destroy();
    }

    protected override void OnTriggerEnter(Collider other)
    {
        if (FindUnit(other) is { } unit)
            OnUnitAttack(unit);
    }

    void EndHits() => circleCollider2D.Enabled = false;

    IEnumerator<Wait> PlaySounds()
    {
        for (int i = 0; i < SoundCount; i++)
        {
            BattleUtility.I.Sound.PlaySe3D(SeDefine.Slashing, Object);
            yield return Wait.Seconds(SoundSpan);
        }
    }
}
