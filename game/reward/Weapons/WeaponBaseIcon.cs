/*
 * Draws a weapon as an icon: sprites chosen by attribute, type and rarity, then level, limit
 * breaks and one value that depends on the sort type. SetWeaponData does all of this at once,
 * while SetWeaponViewType alone changes just the value and what belongs to it. The picture comes
 * separately through SetIcon, which only registers a request; somebody must start the resource
 * queue afterwards. For the glow, Initialize has to be called before SetWeaponData.
 */
namespace Tessaron.Util;

using System.Globalization;
using System.Numerics;
using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Define = Tessaron.Define.Define;

/// <summary>A weapon in its frame, with what it is worth. It glows when it suits the hero.</summary>
public partial class WeaponBaseIcon : Component
{
    const int LevelFontSize = 16;
    /// <summary>
    /// Grows with the icon: at a vertical scale of 2 the centre lies 5 above the position.
    /// </summary>
    const float CenterHeight = 2.5f;

    // By their enumerations; those of the evolved begin with Rare.
    [Field] List<Sprite> attributeSpriteList, weaponTypeSpriteList, weaponIconBackList, weaponIconBackEvolutionList, rareStarSpriteList;

    [Field] protected Image attributeIcon, weaponTypeIcon, weaponIconBack, weaponIcon, rareStarImage;
    [Field] protected Label statusText, levelText, limitText;
    [Field] protected SceneObject limitBadge, loadingIcon;

    public CanvasRect RectTransform => Get<CanvasRect>()!;

    /// <summary>Where panels put their frame round a chosen one, in the world.</summary>
    public Vector2 CenterPosition => Position + new Vector2(0, CenterHeight * Object.Place.Scale.Y);

    public void SetWeaponData(WeaponData weaponData, UserWeaponData userData, WeaponSortType weaponViewType) =>
        SetWeaponData(weaponData, userData.WeaponLevel, userData.LimitBreak, weaponViewType);

    /// <summary>
    /// The overload for a player's weapon ends here too, so an override catches both.
    /// </summary>
    public virtual void SetWeaponData(WeaponData weaponData, int weaponLevel, int limitBreak, WeaponSortType weaponViewType)
    {
        attributeIcon.Sprite = GetAttribureIcon(weaponData);
        weaponTypeIcon.Sprite = GetWeaponTypeIcon(weaponData);
        weaponIconBack.Sprite = GetWeaponIconBack(weaponData);
        rareStarImage.Sprite = GetRareStarSprite(weaponData);
        // Must follow the change of sprite, as the size is taken from it.
        rareStarImage.SetNativeSize();
        levelText.Text = string.Format(
            CultureInfo.InvariantCulture, Localization.GetText(LocalizeSheet.Common, "CommonList", 25), $"<size={LevelFontSize}>{weaponLevel}</size>");
        limitText.Text = limitBreak.ToString(CultureInfo.InvariantCulture);
        SetWeaponViewType(weaponData, weaponLevel, limitBreak, weaponViewType);
        // Without a match the glows are left as they are, not switched off.
        if (match != null)
            SetAttribureTypeMatch(weaponData);
    }

    public void SetWeaponViewType(WeaponData weaponData, UserWeaponData userData, WeaponSortType weaponViewType) =>
        SetWeaponViewType(weaponData, userData.WeaponLevel, userData.LimitBreak, weaponViewType);

    /// <summary>Shows the value by which a list is ordered.</summary>
    public virtual void SetWeaponViewType(WeaponData weaponData, int weaponLevel, int limitBreak, WeaponSortType weaponViewType)
    {
        // The badge needs at least one limit break, and None hides it together with the level.
        limitBadge.IsActiveSelf = limitBreak > 0 && weaponViewType != WeaponSortType.None;
        levelText.Object.IsActiveSelf = weaponViewType != WeaponSortType.None;
        switch (weaponViewType)
        {
            // Shields show their defence in place of an attack value. This guarded case has to
            // stand before the general one, which would otherwise take them.
            case WeaponSortType.Attack when weaponData.WeaponType == WeaponType.Shield:
                ShowStatus(1, Define.GetWeaponShield(weaponData, weaponLevel, limitBreak, 0));
                break;
            case WeaponSortType.Attack:
                ShowStatus(0, Define.GetWeaponAttack(weaponData, weaponLevel, limitBreak, 0));
                break;
            case WeaponSortType.MagicSkill:
                // Counts the woken traits: with slots opening at 1, 20 and 40, a weapon at level
                // 20 shows 2.
                ShowStatus(2, weaponData.WeaponSkillList.Count(skill => skill.OpenLevel <= weaponLevel));
                break;
            case WeaponSortType.Limit or WeaponSortType.Price:
                break;
            default:
                // Level and None come here, for instance: neither needs a value besides the
                // level's own label.
                statusText.Object.IsActiveSelf = false;
                break;
        }
    }

    /// <summary>Comes with all others when somebody starts the queue.</summary>
    public virtual void SetIcon(bool isResources, WeaponData weaponData)
    {
        SetLoading(true);
        Director.I.Resource.RegisterListIconWeapon(weaponData.IconName, Arrive, isResources);

        void Arrive()
        {
            // The picture may arrive after the icon has been destroyed, and then nothing may be
            // touched.
            if (!this.IsAlive())
                return;
            SetLoading(false);
            weaponIcon.Sprite = Director.I.Resource.GetIconWeapon(weaponData.IconName, new(0.5f), isResources);
        }
    }

    /// <summary>
    /// The attribute's number is the index itself, while types and rarities are first reduced by
    /// their lowest member.
    /// </summary>
    public Sprite GetAttribureIcon(WeaponData weaponData) => Find(attributeSpriteList, (int)weaponData.Attribute);

    /// <summary>Null for a weapon of no kind.</summary>
    public Sprite? GetWeaponTypeIcon(WeaponData weaponData) =>
        weaponData.WeaponType is > WeaponType.None and <= WeaponType.Shield ? weaponTypeSpriteList[weaponData.WeaponType - WeaponType.Sword] : null;

    /// <summary>Normal weapons look the same when they have evolved.</summary>
    public Sprite GetWeaponIconBack(WeaponData weaponData) => weaponData is { EvolutionCount: not 0, Rarity: >= Rarity.Rare and <= Rarity.Legendary }
        ? weaponIconBackEvolutionList[weaponData.Rarity - Rarity.Rare]
        : Find(weaponIconBackList, weaponData.Rarity - Rarity.Normal);

    /// <summary>
    /// Normal gives index 0; a rarity outside the list gets the first sprite as well.
    /// </summary>
    public Sprite GetRareStarSprite(WeaponData weaponData) => Find(rareStarSpriteList, weaponData.Rarity - Rarity.Normal);

    /// <summary>
    /// Exactly one of the two is seen, the sign of loading or the weapon.
    /// </summary>
    protected void SetLoading(bool isLoading)
    {
        loadingIcon.IsActiveSelf = isLoading;
        weaponIcon.Object.IsActiveSelf = !isLoading;
    }

    /// <summary>The first one stands for whatever has none.</summary>
    static Sprite Find(List<Sprite> sprites, int index) => sprites[index >= 0 && index < sprites.Count ? index : 0];

    /// <summary>
    /// The term picks the words before the number: 0 for attack, 1 for shields, 2 for the count of
    /// traits.
    /// </summary>
    void ShowStatus(int term, float value)
    {
        statusText.Object.IsActiveSelf = true;
        statusText.Text = Localization.GetText(LocalizeSheet.Common, "WeaponIconList", term) + Thousands.Write(value);
    }
}
