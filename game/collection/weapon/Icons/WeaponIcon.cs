namespace Tessaron.Weapon;

using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Util;

/// <summary>A weapon in its frame, with its attribute and type. It glows when it suits the hero of the deck.</summary>
public class WeaponIcon : Component
{
    [Field] protected Image attributeIcon, weaponFrame, typeIcon, weaponIcon;

    /// <summary>Seen until the picture is there.</summary>
    [Field] protected SceneObject loadingSkeleton;

    [Field] protected Widget attribureMatchSkeleton, typeMatchSkeleton;

    readonly LatePicture picture = new();
    Action<UserWeaponData?, WeaponData?>? setWeaponCallback;
    WeaponMatch? match;

    /// <summary>Whether it may glow at all.</summary>
    public bool IsMatch { get; set; } = true;

    /// <summary>From then on each weapon is compared with the hero.</summary>
    public virtual void Initialize(
        IReadOnlyList<CharacterMagicSkillData> magicSkillList, IReadOnlyList<WeaponSkillData> skillDataList, CharacterWeaponData characterWeaponData) =>
        match = new(magicSkillList, skillDataList, characterWeaponData);

    public virtual void SetAttribureTypeMatch(WeaponData weaponData)
    {
        if (IsMatch && match != null)
            match.Show(weaponData, attribureMatchSkeleton, typeMatchSkeleton);
        else
            attribureMatchSkeleton.Object.IsActiveSelf = typeMatchSkeleton.Object.IsActiveSelf = false;
    }

    public bool IsTargetMatch(WeaponType type, CharacterMagicSkillData characterMagicSkillData) =>
        match?.IsTargetMatch(type, characterMagicSkillData) ?? false;

    public static MagicSkillTarget GetSkillTarget(WeaponType type) => WeaponMatch.GetSkillTarget(type);

    /// <summary>Hears of each weapon that the icon gets: the player's own, if it is one, and its row.</summary>
    public void AddSetWeaponCallback(Action<UserWeaponData?, WeaponData?> action) => setWeaponCallback += action;

    /// <param name="userWeapon">Null keeps the look.</param>
    public void SetWeapon(UserWeaponData? userWeapon)
    {
        var weaponData = userWeapon == null ? null : WeaponBehaviourManager.I.GetWeapon(userWeapon.WeaponId);
        if (weaponData != null)
            SetIcon(weaponData);
        setWeaponCallback?.Invoke(userWeapon, weaponData);
    }

    public void SetWeapon(WeaponData weaponData)
    {
        SetIcon(weaponData);
        setWeaponCallback?.Invoke(null, weaponData);
    }

    public void SetIcon(WeaponData weaponData)
    {
        var store = WeaponBehaviourManager.I;
        attributeIcon.Sprite = store.GetAttributeImage20px(weaponData.Attribute);
        SetSpriteByPath(weaponData.IconName);
        weaponFrame.Sprite = store.GetRarelyBackImage(weaponData.Rarity, weaponData.EvolutionCount);
        typeIcon.Sprite = store.GetTypeImage(weaponData.WeaponType);
        if (match != null)
            SetAttribureTypeMatch(weaponData);
    }

    public void SetSpriteByPath(string iconName)
    {
        var resources = Director.I.Resource;
        picture.Show(iconName, weaponIcon, loadingSkeleton, resources.LoadIconWeapon, resources.GetIconWeapon);
    }
}
