namespace Tessaron.Weapon;

using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;

/// <summary>A weapon in its frame, with its attribute and type. It glows when it suits the hero of the deck.</summary>
public class WeaponIcon : Component
{
    Action<UserWeaponData?, WeaponData?>? setWeaponCallback;

    /// <summary>Whether it may glow at all.</summary>
    public bool IsMatch { get; set; } = true;

    /// <summary>From then on each weapon is compared with the hero.</summary>
    public virtual void Initialize(
        IReadOnlyList<CharacterMagicSkillData> magicSkillList, IReadOnlyList<WeaponSkillData> skillDataList, CharacterWeaponData characterWeaponData) =>
        throw new NotImplementedException();

    public virtual void SetAttribureTypeMatch(WeaponData weaponData) => throw new NotImplementedException();

    /// <summary>Hears of each weapon that the icon gets.</summary>
    public void AddSetWeaponCallback(Action<UserWeaponData?, WeaponData?> action) => setWeaponCallback += action;

    /// <param name="userWeapon">Null keeps the look.</param>
    public void SetWeapon(UserWeaponData? userWeapon) => throw new NotImplementedException();

    public void SetWeapon(WeaponData weaponData) => throw new NotImplementedException();

    public void SetIcon(WeaponData weaponData) => throw new NotImplementedException();

    public void SetSpriteByPath(string iconName) => throw new NotImplementedException();
}
