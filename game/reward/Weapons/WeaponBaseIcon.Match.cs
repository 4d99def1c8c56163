/*
 * Holds the part of the icon that shows whether a weapon suits the hero. Initialize builds the
 * WeaponMatch that the other methods ask; until then nothing matches.
 */
namespace Tessaron.Util;

using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;

public partial class WeaponBaseIcon
{
    [Field] protected Widget attribureMatchSkeleton, typeMatchSkeleton;

    WeaponMatch? match;

    /// <summary>Whether it may glow at all.</summary>
    public bool IsMatch { get; set; } = true;

    public virtual void Initialize(
        IReadOnlyList<CharacterMagicSkillData> magicSkillList, IReadOnlyList<WeaponSkillData> skillDataList, CharacterWeaponData characterWeaponData) =>
        match = new(magicSkillList, skillDataList, characterWeaponData);

    /// <summary>
    /// Clearing IsMatch hides both glows even when a match is prepared, but only from the next call
    /// on.
    /// </summary>
    public virtual void SetAttribureTypeMatch(WeaponData weaponData)
    {
        if (IsMatch && match != null)
            match.Show(weaponData, attribureMatchSkeleton, typeMatchSkeleton);
        else
            attribureMatchSkeleton.Object.IsActiveSelf = typeMatchSkeleton.Object.IsActiveSelf = false;
    }

    /// <summary>
    /// False as long as Initialize hasn't been called.
    /// </summary>
    public bool IsTargetMatch(WeaponType type, CharacterMagicSkillData characterMagicSkillData) =>
        match?.IsTargetMatch(type, characterMagicSkillData) ?? false;

    public static MagicSkillTarget GetSkillTarget(WeaponType type) => WeaponMatch.GetSkillTarget(type);
}
