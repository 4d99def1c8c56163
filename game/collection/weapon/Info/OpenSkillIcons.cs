namespace Tessaron.Weapon;

using Tessaron.Data;

static class OpenSkillIcons
{
    /// <summary>Shows the skills that a weapon of this level has, each at its own place.</summary>
    /// <returns>How many there are.</returns>
    public static int Show(this List<MagicSkillIcon> icons, int lv, WeaponData weaponData)
    {
        int count = 0;
        for (int i = 0; i < icons.Count; i++)
        {
            bool isOpen = i < weaponData.WeaponSkillList.Count && lv >= weaponData.WeaponSkillList[i].OpenLevel;
            icons[i].SetActive(isOpen);
            if (!isOpen)
                continue;
            count++;
            icons[i].SetSpriteByPath(WeaponBehaviourManager.I.SkillDataDic[weaponData.WeaponSkillList[i].Id].IconName);
        }
        return count;
    }
}
