/*
 * Shows a weapon bud and hands its weapon to a hero of the right side. SetData gives it side,
 * weapon and figure and makes it touchable; a touch reaches ReflectOnPlayer, which closes it and
 * passes the weapon on. The animations carry it to its end: appearing leads to the loop, and only
 * when the disappearing one is complete is the object destroyed.
 */
namespace Tessaron.Pvp.Item;

using System.Numerics;
using Tessaron.Battle;
using Tessaron.Battle.Item;
using Tessaron.Battle.Player;
using Tessaron.Battle.Weapon;
using Tessaron.Define;
using Tessaron.Define.Pvp;
using Tessaron.Engine;
using Tessaron.Util;

/// <summary>A bud that opens for one side only, and holds a weapon of its basket.</summary>
public class PvpWeaponOrb : ItemObject, IPvpMode
{
    const string AnimationNameAppear = "Appear", AnimationNameLoop = "Loop", AnimationNameDisappear = "Disappear";

    public EnlargementSkeletonAnimation skeletonAnimation;

    /// <summary>The figures of the side that is watched, and of the other one.</summary>
    public string playerDataAsse, matchPlayerDataAsse;

    /// <summary>
    /// Being enabled means that the bud can still be opened.
    /// </summary>
    public BoxCollider boxCollider2d;

    [Derived] public MemberType MemberType { get; private set; } = MemberType.None;

    public PlayerWeaponData? PlayerWeaponData { get; private set; }

    public override bool IsActive => boxCollider2d.IsRunning;
    public override Vector2 Center => boxCollider2d.Bounds.Center;

    public void SetData(MemberType memberType, WatchPlayerType watchPlayer, PlayerWeaponData? playerWeaponData)
    {
        (MemberType, PlayerWeaponData) = (memberType, playerWeaponData);
        bool isWatched = PvpDefine.IsWatchMember(watchPlayer, memberType);
        // Needed because opening a bud switches it off. It is on from the start, so a hero needn't
        // wait until the bud has fully appeared.
        boxCollider2d.Enabled = true;
        // The figure depends on who is watched, so the same side can look different to two
        // viewers.
        skeletonAnimation.Initialize(FigureKit.Find(isWatched ? playerDataAsse : matchPlayerDataAsse));
        skeletonAnimation.CompleteCallback = OnComplete;
        skeletonAnimation.Play(AnimationNameAppear);
    }

    /// <summary>Others can't open it.</summary>
    public override void ReflectOnPlayer(PlayerObject playerObject)
    {
        // A disabled collider means that the weapon has been given already.
        if (playerObject is not PvpPlayerObject player || player.MemberType != MemberType || PlayerWeaponData is not { } weapon || !boxCollider2d.Enabled)
            return;
        // Switched off before the weapon is handed over, so that a second touch during the closing
        // animation gives nothing.
        boxCollider2d.Enabled = false;
        player.GettingWeapon(weapon);
        BattleUtility.I.Sound.PlaySe3D(SeDefine.WeaponOrb, Object);
        skeletonAnimation.Play(AnimationNameDisappear);
    }

    public override void ContentClear()
    {
        base.ContentClear();
        (PlayerWeaponData, MemberType) = (null, MemberType.None);
    }

    protected override void OnTriggerEnter(Collider other)
    {
        if (other.Object.Tag == "Player" && BattleUtility.I.Component.GetSoldierUnit(other.MainObject()) is PlayerObject player)
            ReflectOnPlayer(player);
    }

    void OnComplete(PlayingMotion motion)
    {
        // Loop needs no case, as it goes on until the bud is opened. Destroying only here keeps
        // the place taken until the animation is over.
        if (motion.Name == AnimationNameAppear)
            skeletonAnimation.Play(AnimationNameLoop, isLoop: true);
        else if (motion.Name == AnimationNameDisappear)
            Destroy();
    }
}
