/*
 * Fills the hero's part of the sheet in one pass: head, parameters, icons of technical attacks and
 * rows of traits. SetData gets the tables and the scroll view from its caller and keeps neither.
 * Only a tap on an icon leads further, to Explain, which opens a dialog about that attack.
 */
namespace Tessaron.Util;

using Tessaron.Character;
using Tessaron.Data;
using Tessaron.Engine;
using Define = Tessaron.Define.Define;

/// <summary>The hero on the sheet of all traits.</summary>
public sealed class CharacterContent : Component
{
    [Field] CharacterHead head;
    [Field] ParameterList parameterContentList;

    /// <summary>The first one is the pattern for all others.</summary>
    [Field] List<TechnicalAttackIcon> technicalAttackIconList;
    [Field] TechnicalAttackDetailDialog technicalAttackDetailDialogPfb;
    [Field] TraitRows skills;

    internal void SetData(
        CharacterData character, UserCharacterData user, CharacterWeaponData? ownWeapon, List<CharacterMagicSkillData> openSkills, TraitTables tables, ScrollView scroll, bool isResources)
    {
        // A hero without a weapon of their own gets the attribute whose value is zero.
        head.SetData(character, ownWeapon?.Attribute ?? default, user.Level, user.OverLimitCount);
        parameterContentList.Show(Define.GetDisplayCharacterParameterList(
            character, user.Level, user.OverLimitCount, user.UpCountHp, user.UpCountAttack, user.UpCountLuck, openSkills, tables.Skills, tables.Items));
        // An id that the table lacks gives null, which OfType drops, so such an attack gets no
        // icon.
        var knacks = Define.GetCharacterOpenTechnicalAttackList(character, user)
            .Select(open => tables.TechnicalAttacks.Find(row => row.Id == open.TechnicalAttackId)).OfType<TechnicalAttackData>().ToList();
        technicalAttackIconList.Show(knacks, (icon, knack) =>
        {
            icon.SetData(knack, () => Explain(knack, icon, scroll, isResources), isResources);
            icon.Button.SetScroll(scroll);
        });
        skills.Show(openSkills.Select(static skill => (skill.MagicSkill, skill.MagicSkillLevel, skill.TargetWeapon)), tables, isResources);
    }

    /// <summary>
    /// Each tap makes a new copy, which is destroyed on closing. The scroll view must lie beneath a
    /// MagicSkillAllViewDialog, for that becomes the copy's parent.
    /// </summary>
    void Explain(TechnicalAttackData knack, TechnicalAttackIcon icon, ScrollView scroll, bool isResources)
    {
        var dialog = technicalAttackDetailDialogPfb.Copy(scroll.Object.GetAbove<MagicSkillAllViewDialog>()!.Object);
        dialog.SetCloseAction(dialog.Object.Destroy);
        dialog.SetDataAndOpenDialog(knack, icon.Position, isResources);
    }
}
