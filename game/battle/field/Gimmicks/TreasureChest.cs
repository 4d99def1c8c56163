namespace Tessaron.Battle.Gimmick;

using System.Globalization;
using System.Numerics;
using Tessaron.Battle.Item;
using Tessaron.Battle.Player;
using Tessaron.Define;
using Tessaron.Define.Battle;
using Tessaron.Engine;
using Tessaron.Util;

/// <summary>Gives its treasure to the hero who touches it.</summary>
public sealed class TreasureChest : GimmickObject
{
    public EnlargementSkeletonAnimation skeletonAnimation;
    public BoxCollider boxCollider2d;

    public override GimmickType GimmickType => GimmickType.TreasureChest;

    public TreasureData TreasureData { get; private set; }

    public Vector2 Center => boxCollider2d.Bounds.Center;

    public void SetStatus(Vector2 position, TreasureData treasure)
    {
        Position = position;
        SetTreasureData(treasure);
    }

    /// <summary>Its look tells how rare the treasure is. An empty chest goes away.</summary>
    public void SetTreasureData(TreasureData treasure)
    {
        TreasureData = treasure;
        if (treasure.Rare == DropRare.None)
            Destroy();
        else
            skeletonAnimation.Play(((int)treasure.Rare).ToString(CultureInfo.InvariantCulture), isLoop: true);
    }

    protected override void OnTriggerEnter(Collider other)
    {
        if (other.Object.Tag != "Player" || BattleUtility.I.Component.GetSoldierUnit(other.MainObject()) is not BattlePlayerObject player)
            return;
        var hub = BattleUtility.I;
        hub.Sound.PlaySe3D(SeDefine.GettingTreasureChest, Object);
        hub.Effect.GetEffect(EffectType.TreasureGettingEffect, new Reference<Vector2>(() => player.Center));
        // Out of the list first: the battle is saved with the treasure in the bag.
        Destroy();
        player.AddTreasureData(TreasureData);
    }
}
