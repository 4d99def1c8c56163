namespace Tessaron.Battle.UI;

using Tessaron.Battle.Skill;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Util;

/// <summary>A panel over a stopped battle that offers skills and outlines whomever the chosen one would help.</summary>
public abstract class SkillChooseEvent : Component, IHitPointEvent, IWeaponCountGroupEvent
{
    public static readonly Color OutlineColor = new ByteColor(100, 249, 236);

    /// <summary>Begins with an entry, so that its machine code is made behind the curtain, and not while the first panel opens over a fight.</summary>
    readonly Dictionary<WeaponType, Color> outlined = new((int)WeaponType.Shield) { [WeaponType.Sword] = OutlineColor };

    SkillData? skillData;
    UIPlayerHitPoint? uIPlayerHitPoint;
    WeaponCountGroup? weaponCountGroup;

    public abstract SceneObject Background { get; }

    public virtual SceneObject WeaponCountGroupParent => Object;

    public virtual void SetCharacterHitPoint(UIPlayerHitPoint uIPlayerHitPoint)
    {
        this.uIPlayerHitPoint = uIPlayerHitPoint;
        SetSkill();
    }

    public virtual void SetWeaponCountGroup(WeaponCountGroup weaponCountGroup)
    {
        this.weaponCountGroup = weaponCountGroup;
        SetSkill();
    }

    /// <summary>The ring may have changed.</summary>
    protected void CountWeapons() => weaponCountGroup?.Open();

    /// <param name="skillData">Null for none.</param>
    protected void SetSkillData(SkillData? skillData)
    {
        this.skillData = skillData;
        SetSkill();
    }

    void SetSkill()
    {
        if (skillData is { IsUniqueWeapon: true } or { IsCharacter: true })
            uIPlayerHitPoint?.SetOutlineColor(OutlineColor, isActive: true);
        else
            uIPlayerHitPoint?.SetOutlineActivity(false);
        outlined.Clear();
        for (var type = WeaponType.Sword; type <= WeaponType.Shield; type++)
            if (skillData != null && MainSkillManager.IsTarget(skillData, WeaponMatch.GetSkillTarget(type)))
                outlined[type] = OutlineColor;
        weaponCountGroup?.SetOutlineColor(outlined);
    }
}
