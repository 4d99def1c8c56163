namespace Tessaron.Battle.Gimmick;

using Tessaron.Battle.Weapon;
using Tessaron.Define;
using Tessaron.Define.Battle;
using Tessaron.Engine;

/// <summary>Lets the player choose between two weapons of the deck.</summary>
public sealed class WeaponOrb : GimmickObject
{
    public EnlargementSkeletonAnimation skeletonAnimation;
    public BoxCollider boxCollider2D;

    Action<Action>? onPlayerEnter;

    public override GimmickType GimmickType => GimmickType.WeaponOrb;

    public PlayerWeaponData PlayerWeaponData1 { get; private set; }
    public PlayerWeaponData PlayerWeaponData2 { get; private set; }

    /// <param name="onPlayerEnter">Called once, when the hero touches it; what it is given makes the orb disappear.</param>
    public void SetStatus(Action<Action> onPlayerEnter) => this.onPlayerEnter = onPlayerEnter;

    public void SetPlayerWeaponData(PlayerWeaponData first, PlayerWeaponData second) => (PlayerWeaponData1, PlayerWeaponData2) = (first, second);

    protected override void OnTriggerEnter(Collider other) => Touch(other);

    protected override void OnTriggerStay(Collider other) => Touch(other);

    void Touch(Collider other)
    {
        if (other.Object.Tag != "Player" || !boxCollider2D.Enabled)
            return;
        boxCollider2D.Enabled = false;
        BattleUtility.I.Sound.PlaySe3D(SeDefine.WeaponOrb, Object);
        onPlayerEnter?.Invoke(Disappear);
    }

    void Disappear()
    {
        skeletonAnimation.Play("Disappear");
        skeletonAnimation.CompleteCallback = _ => Destroy();
        RaiseDestroy();
        BattleUtility.I.SaveSuspendData();
    }
}
