/*
 * Holds one slot of the wheel: the prize it stands for, its picture and its number. A caller fills
 * the slot through one of the SetItem overloads or SetSpecialSkillData, and these end in
 * ShowAmount and, unless a marker takes the picture's place, in ShowPicture. Pictures known by
 * name arrive later through Load, so a slot can be filled while its image is still hidden. What
 * was set stays readable in the properties.
 */
namespace Tessaron.Battle;

using System.Globalization;
using Tessaron.Battle.UI;
using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Define.Battle;
using Tessaron.Engine;
using static Tessaron.Battle.LuckGoddessRoulette;
using SpecialSkillData = Tessaron.Battle.Skill.SpecialSkillData;

/// <summary>A slot on the wheel of luck: what it pays, and its picture.</summary>
public sealed class RouletteItem : Component
{
    public const float SpriteDefaultHeight = 64;

    /// <summary>Gems are drawn taller than all else.</summary>
    const float GemScale = 0.8f;

    [Field] Image itemImage;
    [Field] Number displayNumber;

    /// <summary>For amounts that stand on the picture itself.</summary>
    [Field] Label displayCenterNumber;
    [Field] Sprite gemSprite;
    [Field] Button button;

    public Sprite? Picture => itemImage.Sprite;
    public DropRare DropRare { get; private set; }
    public RouletteState RouletteState { get; private set; }
    public float Amount { get; private set; }
    public ItemPatternData? ItemPatternData { get; private set; }
    /// <summary>
    /// Written by SetSpecialSkillData alone and not cleared when the slot is filled another way, so
    /// check RouletteState before relying on it.
    /// </summary>
    public SpecialSkillData? SpecialSkillData { get; private set; }

    /// <param name="marker">Lent for as long as the wheel is shown; stands where the picture would.</param>
    public void SetItem(RouletteState state, SceneObject marker, float amount, bool isCenter)
    {
        itemImage.Enabled = false;
        // Undoes a gem's smaller scale, which the marker would otherwise take on as a child of the
        // image.
        itemImage.Object.LocalScale = new(1);
        marker.IsActiveSelf = true;
        marker.SetParent(itemImage.Object, keepWorldPlace: false);
        RouletteState = state;
        ShowAmount(amount, isCenter, least: 1);
    }

    /// <summary>A single thing has no number.</summary>
    public void SetItem(RouletteState state, Sprite? sprite, float amount, bool isCenter, DropRare dropRare)
    {
        (RouletteState, DropRare) = (state, dropRare);
        ShowPicture(sprite);
        ShowAmount(amount, isCenter, least: 2);
    }

    /// <summary>All but gems get their picture when somebody starts the queue.</summary>
    public void SetItem(ItemPatternData itemPatternData, RouletteState state, DropRare dropRare)
    {
        ItemPatternData = itemPatternData;
        var (id, quantity) = (itemPatternData.Id, itemPatternData.Quantity);
        // The null sprite hides the image until Load delivers one; a quantity of 1 is stored but
        // not written on the slot.
        SetItem(state, itemPatternData.Type == ItemType.Gem ? gemSprite : null, quantity, false, dropRare);
        var hub = BattleUtility.I;
        switch (itemPatternData.Type)
        {
            // Has to follow SetItem, because ShowPicture sets the scale back to 1.
            case ItemType.Gem: itemImage.Object.LocalScale = new(GemScale); break;
            case ItemType.Weapon: Load(hub.GetWeaponData(id)?.IconName, hub.LoadIconWeapon); break;
            case ItemType.Character: Load(hub.GetCharacterData(id)?.IconName, hub.LoadCharacterIcon); break;
            default: Load(hub.GetItemData((ItemKind)id)?.IconName, hub.LoadItemIcon); break;
        }
    }

    public void SetSpecialSkillData(SpecialSkillData specialSkillData)
    {
        SpecialSkillData = specialSkillData;
        // An amount of 0 lies below the least of 2, so a boon shows no number.
        SetItem(RouletteState.Skill, specialSkillData.IconSprite, 0, false, DropRare.None);
    }

    /// <param name="show">Called at a tap; null where there is no more to tell.</param>
    public void SetDetails(Action? show) => (button.Clicked, button.Enabled) = (show, show != null);

    void Load(string? icon, Action<string, Action?, bool> load)
    {
        // Without an icon name nothing is requested and the image stays hidden. The sprite is
        // looked up only inside the callback, once the load has reported back.
        if (icon != null)
            load(icon, () => ShowPicture(BattleUtility.I.GetAssetBundleSprite(icon)), true);
    }

    void ShowPicture(Sprite? sprite)
    {
        itemImage.Object.LocalScale = new(1);
        itemImage.Sprite = sprite;
        itemImage.Enabled = sprite != null;
        if (sprite == null)
            return;
        // The native size gives the sprite's own proportions, which the next step scales to a
        // common height: 128 by 96 becomes about 85 by 64.
        itemImage.SetNativeSize();
        var size = itemImage.Rect.Size;
        itemImage.Rect.Size = size * (SpriteDefaultHeight / size.Y);
    }

    void ShowAmount(float amount, bool isCenter, int least)
    {
        Amount = amount;
        // Below the least amount both numbers are hidden, though Amount still keeps the value: 1
        // shows with a least of 1, but not with 2.
        bool isShown = amount >= least;
        displayCenterNumber.Object.IsActiveSelf = isShown && isCenter;
        displayNumber.Object.IsActiveSelf = isShown && !isCenter;
        displayCenterNumber.Text = amount.ToString("#,0.##", CultureInfo.InvariantCulture);
        // The cast drops any fraction, while the centred label keeps up to two decimals, so 2.5
        // reads 2 here and 2.5 there.
        displayNumber.SetNumber((int)amount, NumberStandard.Center);
    }
}
