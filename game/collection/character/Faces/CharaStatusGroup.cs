/*
 * Writes a hero's level, life, attack, luck and speed into labels. Both SetStatus methods get
 * their numbers from CharaStatusGroupBase and end in RefreshView, which stores and writes the base
 * values and then has SetMagicSkillStatus append what the open traits add. The stored values and
 * sums belong to the hero shown last, so SetMagicSkillStatus makes sense only after RefreshView.
 */
namespace Tessaron.Character;

using System.Globalization;
using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;

/// <summary>Shows what a hero is worth, and what the traits open by now add.</summary>
public class CharaStatusGroup : CharaStatusGroupBase
{
    const string SkillColorFormat = "<color=#B8562A>{0}</color>";

    [Field] Label? lvText;
    [Field] Label hpText, atkText, luckText, moveText;

    int hp, atk, move;
    float hpMagicSkill, atkMagicSkill, moveMagicSkill;
    Action? onRefresh;

    public CharacterData? CharacterData { get; private set; }

    /// <summary>Called when all values are written.</summary>
    public void SetRefreshCallback(Action? callback) => onRefresh = callback;

    public void SetStatus(CharacterData master)
    {
        var (lv, hp, atk, luck, move) = GetStatus(master);
        RefreshView(master, lv, hp, atk, luck, move);
    }

    /// <summary>
    /// Shows the hero at a given level and number of grafts instead of his own.
    /// </summary>
    public void SetStatus(CharacterData master, int lv, int limit)
    {
        var (hp, atk, luck, move) = GetStatus(master, lv, limit);
        RefreshView(master, lv, hp, atk, luck, move);
    }

    public void RefreshView(CharacterData master, int lv, int hp, int atk, int luck, int move)
    {
        CharacterData = master;
        (this.hp, this.atk, this.move) = (hp, atk, move);
        // The sums grow with each trait, so they start from zero, or the last hero's bonus would
        // be carried over.
        hpMagicSkill = atkMagicSkill = moveMagicSkill = 0;
        if (lvText.IsAlive())
            lvText.Text = Number(lv);
        (hpText.Text, atkText.Text, luckText.Text, moveText.Text) = (Number(hp), Number(atk), Number(luck), Number(move));
        var heroes = CharacterBehaviourManager.I;
        if (heroes.CheckCharaIsHave(master.Id))
        {
            // Slot n of MagicSkillList counts if entry n of OpenMagicSkills is true, so the second
            // must be at least as long as the first.
            var isOpen = heroes.GetUserCharaData(master.Id).OpenMagicSkills;
            foreach (var skill in CharacterBehaviourManager.FilterStatusMagicSkill(master.MagicSkillList.Where((_, slot) => isOpen[slot])))
                SetMagicSkillStatus(heroes.SkillDataDic[skill.MagicSkill], skill.MagicSkillLevel);
        }
        onRefresh?.Invoke();
    }

    /// <summary>Writes beside a value what a trait adds, if that is worth a number.</summary>
    public void SetMagicSkillStatus(WeaponSkillData row, int skillLv)
    {
        switch ((MagicSkillType)row.Id)
        {
            case MagicSkillType.LifeUp: Add(hpText, hp, ref hpMagicSkill); break;
            case MagicSkillType.AttackUp: Add(atkText, atk, ref atkMagicSkill); break;
            case MagicSkillType.MoveSpeedUp: Add(moveText, move, ref moveMagicSkill); break;
        }

        void Add(Label text, int value, ref float sum)
        {
            float bonus = CharacterBehaviourManager.GetStatusBonus(row, skillLv, value);
            // A bonus whose whole part is 0 is left out of the sum too. Otherwise fractions are
            // kept: 2.6 and 2.6 show as 5, not 4. The text is built from the base value each time,
            // so the new sum replaces the old.
            if ((int)bonus == 0)
                return;
            sum += bonus;
            text.Text = Number(value) + string.Format(CultureInfo.InvariantCulture, SkillColorFormat, Thousands.WriteGain((int)sum));
        }
    }

    static string Number(int value) => Thousands.Write(value);
}
