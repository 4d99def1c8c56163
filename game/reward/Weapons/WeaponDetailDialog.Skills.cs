namespace Tessaron.Util;

using System.Globalization;
using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Define = Tessaron.Define.Define;

// The weapon's traits, of which one at a time is explained.
public sealed partial class WeaponDetailDialog
{
    /// <summary>The first one is the pattern for all others.</summary>
    [Field] List<MagicSkillDetail> magicSkillDetailList;
    [Field] ScrollView magicSkillScroll;

    /// <summary>Lies in the medal of the chosen one.</summary>
    [Field] SceneObject selectCircle;
    [Field] Label magicSkillName, magicSkillDetail;

    /// <summary>One of them is seen.</summary>
    [Field] SceneObject traits, noTraits;

    /// <summary>What never fights says here what it is good for.</summary>
    [Field] Label noTraitsText;

    /// <summary>No wider than the medals, so that the explanation stands beside them.</summary>
    [Field] LayoutElement medalRoom;
    [Field] float widestMedalRoom;

    /// <summary>Those that the weapon's level hasn't woken yet aren't seen.</summary>
    void ShowSkills(bool isResources)
    {
        magicSkillName.Text = "";
        magicSkillDetail.Text = Localization.GetText(LocalizeSheet.Common, "NoneExistMagicSkill", -1);
        noTraitsText.Text = WeaponData.IsExperienceDedicated || WeaponData.IsSalePriceDedicated ? WeaponData.WeaponDescription : magicSkillDetail.Text;
        bool isChoice = WeaponData.WeaponSkillList.Count > 1;
        selectCircle.IsActiveSelf = isChoice;
        selectCircle.SetParent(magicSkillScroll.Content.Object, keepWorldPlace: false);
        var open = WeaponData.WeaponSkillList.FindAll(slot => slot.OpenLevel <= WeaponLevel && FindSkill(slot) != null);
        magicSkillDetailList.Show(open, (medal, slot) =>
        {
            medal.ButtonEnabled = isChoice;
            medal.SetSkill(FindSkill(slot)!, slot.SkillLevel, isResources, () =>
            {
                if (slot == open[0])
                    Select(medal, slot);
            }, () => Select(medal, slot));
        });
        selectCircle.IsActiveSelf &= open.Count > 0;
        traits.IsActiveSelf = open.Count > 0;
        noTraits.IsActiveSelf = open.Count == 0;
        medalRoom.LeastWidth = MathF.Min(widestMedalRoom, magicSkillScroll.Content.Get<LayoutRow>()!.PreferredWidth);
    }

    void Select(MagicSkillDetail medal, SettingsWeaponSkill slot)
    {
        selectCircle.SetParent(medal.Object, keepWorldPlace: false);
        selectCircle.SiblingIndex = 0;
        var skill = FindSkill(slot)!;
        magicSkillName.Text = string.Create(CultureInfo.InvariantCulture, $"{skill.SkillName}  Lv.{slot.SkillLevel}");
        magicSkillDetail.Text = Define.GetMagicSkillDetail(skill, slot.SkillLevel, slot.TargetWeapon);
    }

    WeaponSkillData? FindSkill(SettingsWeaponSkill slot) => weaponSkillDataList.FirstOrDefault(skill => skill.Id == slot.Id);
}
