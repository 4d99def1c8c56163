/*
 * Shows one item with its count and open state, and hands touches to the callbacks given in Init.
 * SetUse changes only IsUsing and the look; starting or cancelling the buff is left to the click
 * callback. SetItem must come before SetUse and SetStockCount, which read ItemDataMaster.
 */
namespace Tessaron.MainMenu.BattleConfirmation;

using System.Globalization;
using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Util;

/// <summary>A jar of jam: a tap opens or closes it, and shows what it does.</summary>
public sealed class ItemUseButton : CommonScrollButton
{
    [Field] ItemPicture itemImage;
    [Field] Label countText;

    /// <summary>Shines while it is open, with a mark that pops up.</summary>
    [Field] SceneObject useLight;
    [Field] Animator checkMark;

    Action<ItemUseButton>? downAction;
    Action? upAction;

    public ItemData ItemDataMaster { get; private set; }
    public bool IsUsing { get; private set; }

    public void Init(Action<ItemUseButton> clickAction, Action<ItemUseButton> downAction, Action upAction)
    {
        SetClick(() => clickAction(this));
        (this.downAction, this.upAction) = (downAction, upAction);
    }

    public void SetItem(ItemData item, int count)
    {
        ItemDataMaster = item;
        Object.Name = $"Jam{item.Id}";
        SetCount(count);
        itemImage.Show(ItemType.None, item.IconName);
    }

    /// <summary>
    /// A count of 0 leaves the text empty and the picture pale, unless the jar is open: the last
    /// one stays bright while in use.
    /// </summary>
    public void SetCount(int count)
    {
        countText.Text = count > 0 ? count.ToString(CultureInfo.InvariantCulture) : "";
        itemImage.SetColor(count > 0 || IsUsing ? Color.White : Color.White.WithAlpha(0.4f));
    }

    public void SetStockCount() => SetCount((int)ItemPatternBehaviourManager.I.GetStockCount(ItemDataMaster.ItemType, ItemDataMaster.Id));

    public void SetUse(bool isUse)
    {
        // Compared before IsUsing is overwritten. Only a real change on an active object plays
        // "On" or "Off"; refreshing an open jar gives (true, false) and so "Stay".
        bool isChanged = IsUsing != isUse;
        IsUsing = isUse;
        useLight.IsActiveSelf = isUse;
        checkMark.Play((isUse, isChanged && Object.IsActive) switch
        {
            (true, true) => "On",
            (true, false) => "Stay",
            (false, true) => "Off",
            _ => "None",
        });
        // Comes after IsUsing is set, because SetCount reads it for the colour.
        SetStockCount();
    }

    public override void OnPointerDown(PointerEvent pointer)
    {
        base.OnPointerDown(pointer);
        if (IsEnable)
            downAction?.Invoke(this);
    }

    /// <summary>
    /// Both this and OnPointerExit call upAction, without asking IsEnable, so it may run twice for
    /// one touch or with no downAction before it.
    /// </summary>
    public override void OnPointerUp(PointerEvent pointer)
    {
        base.OnPointerUp(pointer);
        upAction?.Invoke();
    }

    /// <summary>The finger has left it, or it can't go on.</summary>
    public override void OnPointerExit(PointerEvent pointer)
    {
        base.OnPointerExit(pointer);
        upAction?.Invoke();
    }
}
