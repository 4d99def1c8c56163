/*
 * Carries one item kind, shows the icon loaded for it, and applies its effect through the base
 * class when the hero gets it, then hands itself back.
 */
namespace Tessaron.Battle.Item;

using Tessaron.Battle.Player;
using Tessaron.Define;
using Tessaron.Engine;

/// <summary>An item that works when it is picked up.</summary>
public sealed class BuffItem : DroppedItemObject
{
    ItemKind itemKind;

    public void SetStatus(ItemKind itemKind)
    {
        this.itemKind = itemKind;
        var hub = BattleUtility.I;
        // Without a row or an icon name the sprite stays as it was, but the kind is already set.
        if (hub.GetItemData(itemKind) is not { IconName.Length: > 0 } row)
            return;
        hub.LoadItemIcon(row.IconName, () =>
        {
            // Another one may have taken its place by now.
            if (this.IsAlive() && this.itemKind == itemKind)
                spriteRenderer.Sprite = hub.GetAssetBundleSprite(row.IconName);
        });
    }

    public override void ReflectOnPlayer(PlayerObject playerObject)
    {
        ReflectOnPlayerByItemKind(playerObject, itemKind);
        // Returns it at once through DestroyCallback; there is no fading trail to wait for.
        Destroy();
    }

    public override void ContentClear()
    {
        base.ContentClear();
        itemKind = default;
    }
}
