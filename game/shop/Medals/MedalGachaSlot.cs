namespace Tessaron.MainMenu;

using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Util;

/// <summary>A reel of the medal machine: fruit runs past until it stops at a prize.</summary>
public sealed class MedalGachaSlot : Component
{
    const string Still = "Rest", Down = "Down";

    /// <summary>Icons of weapons leave room for a frame, which there is none.</summary>
    const float WeaponScale = 1.5f;

    [Field] CommonItemIcon itemIcon;
    [Field] SceneObject prize, strip, lightObj;
    [Field] Animator animator;

    ItemViewData? shown;

    /// <summary>The fruit stands still and shows what the machine is about.</summary>
    public void Rest()
    {
        shown = null;
        prize.IsActiveSelf = lightObj.IsActiveSelf = false;
        strip.IsActiveSelf = true;
        animator.Play(Still);
    }

    public void PalyRoll() => animator.Play(Down);

    public void SetResultItem(ItemViewData item)
    {
        strip.IsActiveSelf = false;
        SetSlotItem(item);
        Director.I.Sound.PlaySe(FreeGachaResultDialog.GetRaritySeName(item.type, item.rare));
    }

    /// <summary>What the player has in the end.</summary>
    public void ShowKept(ItemViewData item, bool isBest)
    {
        lightObj.IsActiveSelf = isBest;
        if (item != shown && (item.type, item.id) != (shown!.type, shown.id))
            SetSlotItem(item);
    }

    /// <summary>Switched on again, it pops up again.</summary>
    void SetSlotItem(ItemViewData item)
    {
        shown = item;
        itemIcon.SetData(item);
        itemIcon.Object.LocalScale = new(item.type == ItemType.Weapon ? WeaponScale : 1);
        prize.IsActiveSelf = false;
        prize.IsActiveSelf = true;
    }
}
