namespace Tessaron.Battle.Item;

using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Util;

/// <summary>One treasure that was found.</summary>
public sealed class TreasureData
{
    public TreasureData() { }

    /// <summary>Takes up one of a saved battle.</summary>
    public TreasureData(Data.TreasureData saved)
        : this(saved.Rare, saved.ItemType, saved.ItemID, saved.Quantity, saved.IsTreasureBox, saved.IsGetting) => IsNewItem = saved.IsNewItem;

    public TreasureData(DropRare rare, ItemType itemType, int itemID, int quantity, bool isTreasureBox, bool isGetting)
    {
        (Rare, ItemType, ItemID, Quantity) = (rare, itemType, itemID, quantity);
        (IsTreasureBox, IsGetting) = (isTreasureBox, isGetting);
        SetNameAndSprite();
    }

    /// <summary>Decides by chance whether a chest stands here, and what is in it.</summary>
    /// <param name="rare">As rare as this at any rate, unless it is none.</param>
    public TreasureData(DropRare rare, int patternID, BattleRandom random, float appearanceRate, float highRareRate)
    {
        var rows = BattleUtility.I.GetStageDropItemData(patternID).ToList();
        Rare = rare != DropRare.None ? rare : DrawRare(rows, random, appearanceRate, highRareRate);
        if (Rare == DropRare.None)
            return;
        if (RowOf(rows, Rare) is not { ItemList.Count: > 0 } row)
        {
            Rare = DropRare.None;
            return;
        }
        var content = random.Select(row.ItemList);
        (ItemType, ItemID, Quantity) = (content.Type, content.Id, content.Quantity);
        SetNameAndSprite();
    }

    public DropRare Rare { get; init; }
    public ItemType ItemType { get; init; }
    public int ItemID { get; init; }
    public int Quantity { get; init; } = 1;
    public string Name { get; private set; } = "";

    /// <summary>Null until it is loaded; gold and gems have none.</summary>
    public Sprite? ItemSprite { get; private set; }

    /// <summary>Whether it came out of a chest.</summary>
    public bool IsTreasureBox { get; init; } = true;

    /// <summary>Whether it is the player's for good.</summary>
    public bool IsGetting { get; set; }

    /// <summary>Whether the player never had one before.</summary>
    public bool IsNewItem { get; set; }

    /// <summary>The rates of all rows together are the chance in percent that there is anything.</summary>
    static DropRare DrawRare(List<StageSettingsData> rows, BattleRandom random, float appearanceRate, float highRareRate)
    {
        float chance = Math.Min(rows.Sum(row => row.DropRate) * appearanceRate / 100, 1);
        if (!BattleUtility.IsProbability(chance, random))
            return DropRare.None;
        float super = WeightOf(rows, DropRare.SuperRare) * highRareRate;
        // Luck helps the rarest that there is.
        float rare = WeightOf(rows, DropRare.Rare) * (super == 0 ? highRareRate : 1), normal = WeightOf(rows, DropRare.Normal);
        if (super + rare + normal <= 0)
            return DropRare.None;
        float drawn = random.Range(0, super + rare + normal);
        return super > 0 && drawn <= super ? DropRare.SuperRare
            : rare > 0 && drawn <= super + rare || normal <= 0 ? DropRare.Rare
            : DropRare.Normal;
    }

    /// <summary>Nobody draws what is empty.</summary>
    static float WeightOf(List<StageSettingsData> rows, DropRare rare) => RowOf(rows, rare) is { ItemList.Count: > 0 } row ? row.DropRate : 0;

    static StageSettingsData? RowOf(List<StageSettingsData> rows, DropRare rare) => rows.Find(row => row.DropRare == rare);

    void SetNameAndSprite()
    {
        var hub = BattleUtility.I;
        switch (ItemType)
        {
            case ItemType.Money:
                Name = Localization.GetText(LocalizeSheet.Common, "CommonText_Gold", -1);
                break;
            case ItemType.Gem:
                Name = Localization.GetText(LocalizeSheet.Common, "GemList", 0);
                break;
            case ItemType.Weapon when hub.GetWeaponData(ItemID) is { } weapon:
                Name = weapon.WeaponName;
                hub.LoadIconWeapon(weapon.IconName, () => ItemSprite = hub.GetAssetBundleSprite(weapon.IconName));
                break;
            case ItemType.Character when hub.GetCharacterData(ItemID) is { } character:
                Name = character.CharacterName;
                hub.LoadCharacterIcon(character.IconName, () => ItemSprite = hub.GetAssetBundleSprite(character.IconName));
                break;
            default:
                Name = Localization.GetText(LocalizeSheet.ItemList, ItemID);
                if (hub.GetItemData((ItemKind)ItemID) is { IconName.Length: > 0 } item)
                    hub.LoadItemIcon(item.IconName, () => ItemSprite = hub.GetAssetBundleSprite(item.IconName));
                break;
        }
    }
}
