namespace Tessaron.Item.ItemUse;

using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.MainMenu;
using Tessaron.Util;

/// <summary>A thing on a shelf of the pantry: what it is, what it is good for, how many there are, and a button to use it.</summary>
public sealed class ItemButton : Component
{
    public const string BeforeQuestStartsPath = "ItemDetailList_BeforeQuestStarts";

    public static readonly ByteColor UseButtonColor = ColorDefine.UseItemButton, UsingButtonColor = ColorDefine.UsingItemButton;

    [Field] ItemPicture itemImage;
    [Field] Label nameText, countText, detailText;
    [Field] CommonScrollButton useButton;
    [Field] SceneObject checkMark;
    [Field] Image star;

    /// <summary>Holds the texts; without a button they have its room, too.</summary>
    [Field] CanvasRect words;
    [Field] float wordsWidthDefault, wordsWidthFull;

    Action<ItemButton>? clickIconCallback;

    /// <summary>Null before it shows one.</summary>
    public ItemData? ItemDataMaster { get; private set; }

    /// <summary>Whether it shows that one is open.</summary>
    public bool IsUsing { get; private set; }

    /// <param name="scroll">The list, which a drag on the button moves.</param>
    public void Init(ScrollView scroll, Action<ItemButton> useCallback)
    {
        useButton.SetScroll(scroll);
        SetClickCallback(useCallback);
        useButton.SetClick(() => clickIconCallback?.Invoke(this));
        // What is used sounds by itself.
        useButton.IsSe = false;
    }

    public void SetClickCallback(Action<ItemButton>? action) => clickIconCallback = action;

    /// <param name="isBeforeQuestStarts">Whether it says what the thing does on the next climb, where there is such a text.</param>
    public void SetItem(ItemData itemData, int count, bool isBeforeQuestStarts)
    {
        ItemDataMaster = itemData;
        nameText.Text = UserCommonManager.ReplaceSpaceIndention(Localization.GetText(LocalizeSheet.ItemList, itemData.Id));
        string before = isBeforeQuestStarts ? Localization.GetText(LocalizeSheet.ItemDetailList, BeforeQuestStartsPath, itemData.Id) : "";
        detailText.Text = before != "" ? before : ItemPatternBehaviourManager.I.GetItemDetail(itemData.Id);
        SetCount(count);
        SetSprite();
        star.Sprite = StarRaritySpriteLoader.I.Sprite.GetSprite(itemData.Rarity);
        star.SetNativeSize();
    }

    public void SetCount(long count) =>
        countText.Text = string.Format(Localization.GetText(LocalizeSheet.MainMenu, "ItemWindow", 2), Thousands.Write(count));

    public void SetStockCount() => SetCount(ItemPatternBehaviourManager.I.GetStockCount(ItemDataMaster!.ItemType, ItemDataMaster.Id));

    public void SetSprite() => itemImage.Show(ItemDataMaster!.ItemType, ItemDataMaster.IconName);

    /// <summary>A tap on a grey button only sounds.</summary>
    public void SetUseAble(bool value)
    {
        useButton.IsEnable = value;
        useButton.IsSe = !value;
    }

    public void SetUseButtonActive(bool value)
    {
        useButton.Object.IsActiveSelf = value;
        words.SizeDelta = words.SizeDelta with { X = value ? wordsWidthDefault : wordsWidthFull };
    }

    public void SetUseButtonText(bool isUse)
    {
        IsUsing = isUse;
        checkMark.IsActiveSelf = isUse;
        useButton.SetColor(isUse ? UsingButtonColor : UseButtonColor);
        int term = isUse ? 4 : ItemDataMaster!.ItemType switch { ItemType.StatusUp => 16, ItemType.QuestKey => 13, _ => 3 };
        useButton.SetText(UserCommonManager.ReplaceSpaceIndention(Localization.GetText(LocalizeSheet.MainMenu, "ItemWindow", term)));
    }
}
