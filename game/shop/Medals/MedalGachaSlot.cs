namespace Tessaron.MainMenu;

using Tessaron.Engine;
using Tessaron.Util;

/// <summary>A reel of the medal machine: fruit runs past until it stops at a prize.</summary>
public sealed class MedalGachaSlot : Component
{
    const string Still = "Rest", Down = "Down", Off = "Off", Flash = "Flash", Shine = "Shine";

    [Field] CommonItemIcon itemIcon;
    [Field] SceneObject prize, strip;
    [Field] Animator animator, light;

    ItemViewData? shown;

    /// <summary>The fruit stands still and shows what the machine is about.</summary>
    public void Rest()
    {
        shown = null;
        prize.IsActiveSelf = false;
        strip.IsActiveSelf = true;
        light.Play(Off);
        animator.Play(Still);
    }

    public void PalyRoll() => animator.Play(Down);

    public void SetResultItem(ItemViewData item)
    {
        strip.IsActiveSelf = false;
        SetSlotItem(item);
        light.Play(Flash);
        Director.I.Sound.PlaySe(FreeGachaResultDialog.GetRaritySeName(item.type, item.rare));
    }

    /// <summary>What the player has in the end.</summary>
    public void ShowKept(ItemViewData item, bool isBest)
    {
        if (isBest)
            light.Play(Shine);
        if (item != shown && (item.type, item.id) != (shown!.type, shown.id))
            SetSlotItem(item);
    }

    /// <summary>Switched on again, it pops up again.</summary>
    void SetSlotItem(ItemViewData item)
    {
        shown = item;
        itemIcon.SetData(item);
        prize.IsActiveSelf = false;
        prize.IsActiveSelf = true;
    }
}
