/*
 * Turns characters, weapon books, potentials and the alliance board into one score, saves it and
 * tells listeners. GetCombatPoint adds the four parts, taking lists from the caller where given,
 * and a negative entry in the first three counts as 0. SetCombatPoint compares the sum with the
 * saved score, then stores and announces only a higher one. SetCombatPointEventValue raises the
 * event without saving.
 */
namespace Tessaron.Util;

using Tessaron.Data;
using Tessaron.Define;
using AllianceBoosts = Dictionary<Tessaron.Define.AllianceParameter, int>;

// The combat point: one number for all that the player has ever collected.
public sealed partial class UserCommonManager
{
    /// <summary>
    /// The order has to match the AllianceParameter enum below, whose values are places in the
    /// resulting list. That enum isn't the key of AllianceBoosts, which is the type of the same
    /// name in Tessaron.Define.
    /// </summary>
    static readonly (AllianceType Type, AllianceTarget Target)[] allianceParameters =
    [
        (AllianceType.HP, AllianceTarget.Character), (AllianceType.Attack, AllianceTarget.Character),
        (AllianceType.Attack, AllianceTarget.Sword), (AllianceType.Attack, AllianceTarget.LargeSword),
        (AllianceType.Attack, AllianceTarget.Spear), (AllianceType.Attack, AllianceTarget.Cane),
        (AllianceType.Attack, AllianceTarget.Bow), (AllianceType.Attack, AllianceTarget.Boomerang),
        (AllianceType.Attack, AllianceTarget.Bomb), (AllianceType.Attack, AllianceTarget.Magic),
    ];

    /// <summary>The strengths that the alliance board raises; the places of <see cref="GetAllianceParameterDataList"/>.</summary>
    public enum AllianceParameter { CharacterHP, CharacterAttack, Sword, LargeSword, Spear, Cane, Bow, Boomerang, Bomb, Magic }

    public event Action<int>? OnCombatPointChanged;

    /// <summary>Counts afresh. What isn't given is read from the player's files.</summary>
    public static int GetCombatPoint(
        List<UserCharacterData>? charaList = null, List<UserWeaponBookData>? bookList = null, List<UserPotentialBoostData>? potentialList = null,
        AllianceBoosts? allianceDic = null) =>
        (charaList ?? DataStore.Character.GetCharacterList()).Sum(PointsOfCharacter())
        + (bookList ?? DataStore.Weapon.GetWeaponBookDatas()).Sum(entry => Math.Max(0, entry.Attack))
        + (potentialList ?? DataStore.PotentialBoost.GetAllList()).Sum(potential => Math.Max(0, potential.Level * Define.PointsOfPotential))
        + GetAllianceCombatPoint(allianceDic ?? DataStore.AllianceBoost.GetParameterList());

    public static int GetAllianceCombatPoint(AllianceBoosts allianceDic) =>
        AllianceDefine.GetCombatPoint(DataStore.AllianceBoost.LoadParameterMaster(), id => allianceDic.GetValueOrDefault(id));

    /// <summary>What the player's boosts add, one entry for each <see cref="AllianceParameter"/>.</summary>
    /// <param name="userDic">How often each boost was bought.</param>
    public static List<(AllianceType Type, AllianceTarget Target, float Value)> GetAllianceParameterDataList(AllianceBoosts userDic)
    {
        var rows = DataStore.AllianceBoost.LoadParameterMaster();
        return [.. allianceParameters.Select(parameter => (parameter.Type, parameter.Target, ValueOf(parameter)))];

        // Adds rate times purchases over the rows of this type and target: rates 2 and 3, bought 4
        // times and once, give 11. A boost without an entry counts as bought 0 times.
        float ValueOf((AllianceType Type, AllianceTarget Target) parameter) =>
            rows.Where(row => (row.Type, row.Target) == parameter).Sum(row => row.Rate * userDic.GetValueOrDefault(row.Id));
    }

    /// <summary>Counts afresh, but never lowers what the player had reached.</summary>
    public void SetCombatPoint(
        List<UserCharacterData>? charaList = null, List<UserWeaponBookData>? bookList = null, List<UserPotentialBoostData>? potentialList = null,
        AllianceBoosts? allianceDic = null)
    {
        int point = GetCombatPoint(charaList, bookList, potentialList, allianceDic);
        // An equal score ends here too, so listeners hear only of a rise.
        if (point <= DataStore.User.GetUserCombatPoint())
            return;
        // Saved before the event, so a listener that reads the saved score finds the new one.
        DataStore.User.SetUserCombatPoint(point);
        SetCombatPointEventValue(point);
    }

    /// <summary>Only shows another number.</summary>
    public void SetCombatPointEventValue(int value) => OnCombatPointChanged?.Invoke(value);

    /// <summary>
    /// Loads the tables and seed values once and returns a function for Sum that reuses them for
    /// each character.
    /// </summary>
    static Func<UserCharacterData, int> PointsOfCharacter()
    {
        var rows = DataStore.Character.LoadMaster();
        var items = DataStore.Item.LoadMaster();
        float attackUp = ValueOf(ItemKind.AttackSeed), hpUp = ValueOf(ItemKind.HpSeed);
        // A character without a row gives 0. Attack and HP are floored separately: -5 and 100 give
        // 100, not 95.
        return character => rows.Find(row => row.Id == character.Id) is not { } row ? 0
            : Math.Max(0, Define.GetCharacterAttack(row, character.Level, character.OverLimitCount, character.UpCountAttack, attackUp))
            + Math.Max(0, Define.GetCharacterHp(row, character.Level, character.OverLimitCount, character.UpCountHp, hpUp));

        // A seed missing from the items counts as a buff of 0.
        float ValueOf(ItemKind seed) => items.Find(item => item.Id == (int)seed)?.BuffValue ?? 0;
    }
}
