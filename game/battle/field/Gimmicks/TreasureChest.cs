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
            skeletonAnimation.Play(Motion(""), isLoop: true);
    }

    protected override void OnTriggerEnter(Collider other)
    {
        if (other.Object.Tag != "Player" || BattleUtility.I.Component.GetSoldierUnit(other.MainObject()) is not BattlePlayerObject player)
            return;
        var hub = BattleUtility.I;
        hub.Sound.PlaySe3D(SeDefine.GettingTreasureChest, Object);
        hub.Effect.GetEffect(EffectType.TreasureGettingEffect, player.SeenCenter);
        Open();
        player.AddTreasureData(TreasureData);
    }

    /// <summary>It no longer counts from now on, so that the battle is saved with its treasure in the bag only.</summary>
    void Open()
    {
        boxCollider2d.Enabled = false;
        skeletonAnimation.Play(Motion("Open"));
        skeletonAnimation.CompleteCallback = _ => Destroy();
        RaiseDestroy();
    }

    string Motion(string name) => name + ((int)TreasureData.Rare).ToString(CultureInfo.InvariantCulture);
}
