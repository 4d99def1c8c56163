namespace Tessaron.Battle.Gimmick;

using Tessaron.Define;
using Tessaron.Engine;

/// <summary>Opens when the hero touches it, and goes away once he has chosen.</summary>
public abstract class WeaponOrbBase : GimmickObject
{
    public EnlargementSkeletonAnimation skeletonAnimation;
    public BoxCollider boxCollider2D;

    /// <summary>Called once, when the hero touches it; what it is given makes the orb disappear.</summary>
    protected Action<Action>? onPlayerEnter;

    /// <summary>Whether touching it does nothing now.</summary>
    protected Func<bool> hitPlayerOrb = static () => false;

    public bool IsTouchingWeaponOrb { get; private set; }

    public virtual string DisappearAnimation => "Disappear";

    protected override void OnTriggerEnter(Collider other) => Touch(other);

    protected override void OnTriggerStay(Collider other) => Touch(other);

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        onPlayerEnter = null;
    }

    void Touch(Collider other)
    {
        if (other.Object.Tag != "Player" || !boxCollider2D.Enabled || hitPlayerOrb())
            return;
        boxCollider2D.Enabled = false;
        BattleUtility.I.Sound.PlaySe3D(SeDefine.WeaponOrb, Object);
        IsTouchingWeaponOrb = true;
        onPlayerEnter?.Invoke(Disappear);
    }

    /// <summary>It no longer counts from now on, so that the battle is saved without it.</summary>
    void Disappear()
    {
        skeletonAnimation.Play(DisappearAnimation);
        skeletonAnimation.CompleteCallback = _ => Destroy();
        RaiseDestroy();
        BattleUtility.I.SaveSuspendData();
    }
}
