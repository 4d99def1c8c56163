namespace Tessaron.Battle.Item;

using Tessaron.Battle.Player;
using Tessaron.Define;
using Tessaron.Define.Battle;
using Tessaron.Engine;

/// <summary>A treasure that comes to the hero by itself.</summary>
public sealed class TreasureItemObject : GatheringItemObjectBase
{
    public Sprite normalTreasureSprite, rareTreasureSprite, supreRareTreasureSprite;

    public TreasureData TreasureData { get; private set; }

    public void SetTreasureData(TreasureData treasureData)
    {
        TreasureData = treasureData;
        spriteRenderer.Sprite = treasureData.Rare switch
        {
            DropRare.SuperRare => supreRareTreasureSprite,
            DropRare.Rare => rareTreasureSprite,
            _ => normalTreasureSprite,
        };
    }

    public override void ReflectOnPlayer(PlayerObject playerObject)
    {
        if (playerObject is not BattlePlayerObject player)
            return;
        BattleUtility.I.Sound.PlaySe3D(SeDefine.GettingTreasureChest, player.Object);
        BattleUtility.I.Effect.GetEffect(EffectType.TreasureGettingEffect, player.SeenCenter);
        // Out of the list first, or the battle would be saved with two of it.
        var treasure = TreasureData;
        Destroy();
        player.AddTreasureData(treasure);
    }
}
