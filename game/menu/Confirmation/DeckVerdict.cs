namespace Tessaron.MainMenu.BattleConfirmation;

using Tessaron.Data;
using Tessaron.Define;
using Define = Tessaron.Define.Define;

/// <summary>How a basket suits the foes of a stage.</summary>
/// <param name="Grade">From 0, far too good for them, to 5, where every weapon is weak.</param>
/// <param name="Marks">Up to four for weapons that are the bane of the boss.</param>
/// <param name="IsForType">Whether his first type is one reason for them.</param>
/// <param name="IsForSubType">Whether his second one is.</param>
public readonly record struct DeckVerdict(int Grade, int Marks, bool IsForType = false, bool IsForSubType = false)
{
    const int Fair = 3, MostMarks = 4;

    public static DeckVerdict Judge(IReadOnlyList<(UserWeaponData User, WeaponData Master)> weapons, Attribute opponent, Type type, Type subType)
    {
        int grade = GradeOf(
            weapons.Count(weapon => Define.GetCompatibility(weapon.Master.Attribute, opponent) > 0),
            weapons.Count(weapon => Define.GetCompatibility(weapon.Master.Attribute, opponent) < 0));
        if (grade > Fair)
            return new(grade, 0);
        int first = CountBanes(type), second = CountBanes(subType);
        return new(grade, Math.Min(first + second, MostMarks), first > 0, second > 0);

        int CountBanes(Type type) => weapons.Sum(weapon =>
            weapon.Master.WeaponSkillList.Count(skill => skill.OpenLevel <= weapon.User.WeaponLevel && IsBane((MagicSkillType)skill.Id, type)));
    }

    public static bool IsBane(MagicSkillType skill, Type type) => type switch
    {
        Type.Physical => skill is MagicSkillType.PhysicsBane or MagicSkillType.ComboPhysicsBane,
        Type.Spiritual => skill is MagicSkillType.SpiritualBane or MagicSkillType.ComboSpiritualBane,
        Type.DemiHuman => skill is MagicSkillType.DemiHumanBane or MagicSkillType.ComboDemiHumanBane,
        Type.HolyAndEvil => skill is MagicSkillType.HolyAndEvilBane or MagicSkillType.ComboHolyAndEvilBane,
        Type.Creature => skill is MagicSkillType.CreatureBane or MagicSkillType.ComboCreatureBane,
        _ => false,
    };

    static int GradeOf(int strong, int weak) => (strong, weak) switch
    {
        (_, >= 20) => 5,
        (_, >= 10) => 4,
        (>= 20, _) => 0,
        (>= 14, _) => 1,
        (>= 6, _) => 2,
        _ => Fair,
    };
}
