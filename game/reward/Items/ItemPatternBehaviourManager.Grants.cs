/*
 * Gives things to the player. The AddItemToUser methods turn their arguments into a Gift, which
 * adds up what belongs together and leaves out counts below 1, and Give passes each part to its
 * own store within one Commit. Weapons and characters go through their managers when those exist,
 * and are otherwise written straight to the saved data. AddGold, AddGem and AddPvpBadge can also
 * be called alone, without Give's Commit.
 */
namespace Tessaron.Util;

using Tessaron.Character;
using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Weapon;
using Define = Tessaron.Define.Define;

// What is given. A gift is saved whole or not at all; what goes beyond a limit is lost, and the player is told.
public sealed partial class ItemPatternBehaviourManager
{
    public void AddItemToUser(IList<ItemPatternData> datas) => AddItemToUser(datas, PaymentType.Free);

    /// <summary>
    /// The payment type matters for gold and gems only; Give passes it to nothing else.
    /// </summary>
    public void AddItemToUser(IList<ItemPatternData> datas, PaymentType paymentType) => Give(new(datas.Select(data => (data.Type, data.Id, (long)data.Quantity))), paymentType);

    public void AddItemToUser(ItemPatternData data) => AddItemToUser(data, PaymentType.Free);

    public void AddItemToUser(ItemPatternData data, PaymentType paymentType) => AddItemToUser(data.Type, data.Id, data.Quantity, paymentType);

    public void AddItemToUser(ItemType type, int id, long count) => AddItemToUser(type, id, count, PaymentType.Free);

    public void AddItemToUser(ItemType type, int id, long count, PaymentType paymentType) => Give(new([(type, id, count)]), paymentType);

    public void AddItemToUser(ItemType[] types, int[] ids, int[] counts, PaymentType paymentType) => Give(new(Join(types, ids, counts)), paymentType);

    /// <summary>
    /// What was cut off shows in the totals before and after: if 500 are given and the total rises
    /// by 200, the tip appears.
    /// </summary>
    public void AddGold(long addValue, PaymentType paymentType)
    {
        long before = DataStore.User.GetTotalGold();
        Status.AddGold(addValue, paymentType);
        if (DataStore.User.GetTotalGold() - before < addValue)
            ShowTip("GoldOverCaution");
    }

    public void AddGem(long addValue, PaymentType paymentType)
    {
        long before = DataStore.User.GetTotalGem();
        Status.AddGem(addValue, paymentType);
        if (DataStore.User.GetTotalGem() - before < addValue)
            ShowTip("GemOverCaution");
    }

    /// <summary>Tickets for duels beside those that come back by themselves.</summary>
    public void AddPvpBadge(int addValue) => AddDuelTickets(addValue);

    static void AddDuelTickets(long addValue) =>
        DataStore.PvpBattle.SaveTicketCount(TicketType.Add, Add(DataStore.PvpBattle.GetTicketCount(TicketType.Add), addValue));

    /// <summary>What has no limit ends where its number does.</summary>
    static int Add(int have, long more) => (int)Math.Min(have + more, int.MaxValue);

    /// <summary>
    /// Entries are paired by place, and ids sets how many there are. If types or counts is shorter,
    /// this throws while the Gift is being built, before anything is given.
    /// </summary>
    static IEnumerable<(ItemType, int, long)> Join(ItemType[] types, int[] ids, int[] counts) => ids.Select((id, place) => (types[place], id, (long)counts[place]));

    static void ShowTip(string term) => Director.I.Dialog.OpenTipsDialog(Localization.GetText(LocalizeSheet.MainMenu, term));

    void Give(Gift gift, PaymentType paymentType) => Commit(() =>
    {
        if (gift.Weapons.Count > 0)
            GiveWeapons(gift.Weapons);
        if (gift.Characters.Count > 0)
            GiveCharacters(gift.Characters);
        if (gift.Items.Count > 0)
            GiveItems(gift.Items);
        if (gift.DuelTickets > 0)
            AddDuelTickets(gift.DuelTickets);
        // Only the room left up to int.MaxValue is added, so the sum of points cannot overflow.
        if (gift.AlliancePoints > 0)
            DataStore.AllianceBoost.AddAlliancePoint((int)Math.Min(gift.AlliancePoints, int.MaxValue - DataStore.AllianceBoost.GetTotalPoint()));
        if (gift.Gold > 0)
            AddGold(gift.Gold, paymentType);
        if (gift.Gems > 0)
            AddGem(gift.Gems, paymentType);
        if (gift.Experience > 0)
            Status.AddExperience(Add(0, gift.Experience), AddItemToUser);
    });

    void GiveItems(Dictionary<int, long> counts)
    {
        bool isOver = false;
        var changed = new List<UserItemData>();
        foreach (var (id, count) in counts)
        {
            if (!userItemDataDic.TryGetValue(id, out var item))
                userItemDataDic.Add(id, item = new() { Id = id });
            long total = item.Quantity + count;
            isOver |= total > Define.MaxItem;
            // With MaxItem - 3 in stock and 5 given, the total is MaxItem + 2: the stock ends at
            // MaxItem and 2 are lost. A thing that is never used up stays at 1, however many come.
            item.Quantity = IsForEver(id) ? 1 : (int)Math.Min(total, Define.MaxItem);
            changed.Add(item);
        }
        DataStore.Item.SaveItemLists(changed);
        if (isOver)
            ShowTip("ItemOverCaution");
        UpdateStockCountEvent();
    }

    /// <summary>The player may have too many then, and is asked to sell some.</summary>
    void GiveWeapons(Dictionary<int, long> counts)
    {
        // Each weapon is a record of its own, so counts become repeated ids: 2 of id 5 and 1 of id
        // 7 give 5, 5, 7. Unknown ids are logged and left out, while the rest is still given.
        var ids = new List<int>();
        foreach (var (id, count) in counts)
            if (weaponDataDic.ContainsKey(id))
                ids.AddRange(Enumerable.Repeat(id, (int)Math.Min(count, Define.MaxWeapon)));
            else
                Log.Warning("該当武器IDなし");
        if (!WeaponBehaviourManager.IsNull)
            WeaponBehaviourManager.I.CreateWeaponByIdMulti(ids, false);
        else
            SaveWeapon(ids);
    }

    void SaveWeapon(List<int> ids)
    {
        long now = Status.GetNowTime();
        var weapons = DataStore.Weapon.GetAllList();
        foreach (int id in ids)
        {
            var row = weaponDataDic[id];
            // Index is the place in the list, read before the weapon is added: with 10 saved, the
            // next two get 10 and 11.
            weapons.Add(new()
            {
                Index = weapons.Count,
                WeaponId = id,
                WeaponLevel = 1,
                GetDate = now,
                IsLock = row is { IsExperienceDedicated: false, IsSalePriceDedicated: false, Rarity: > Rarity.UltraRare },
            });
        }
        DataStore.Weapon.SaveAllWeaponList(weapons);
        // The book gets one entry for each id, however many came; for a shield, Attack holds its
        // shield value.
        DataStore.Weapon.AddWeaponBookIds([.. ids.Distinct().Select(id => new UserWeaponBookData { Id = id, Level = 1, Attack = GetAttack(weaponDataDic[id]) })]);

        static int GetAttack(WeaponData weapon) =>
            (int)(weapon.WeaponType == WeaponType.Shield ? Define.GetWeaponShield(weapon, 1, 0, 0) : Define.GetWeaponAttack(weapon, 1, 0, 0));
    }

    void GiveCharacters(Dictionary<int, long> counts)
    {
        foreach (var (id, count) in counts)
            if (!charaDataDic.ContainsKey(id))
                Log.Warning("該当キャラクターIDなし");
            else if (!CharacterBehaviourManager.IsNull)
                CharacterBehaviourManager.I.CreateCharaById(id, out _, Add(0, count));
            else
                SaveChara(id, count);
    }

    /// <summary>
    /// The first copy is the hero itself, so HaveCount has only those beyond it: 3 of a new one
    /// store 2, and 3 more make 5. Gift lets no count below 1 through, so a new one never starts
    /// below 0.
    /// </summary>
    static void SaveChara(int id, long count)
    {
        if (DataStore.Character.GetCharacter(id) is { } character)
            character.HaveCount = Add(character.HaveCount, count);
        else
            character = new() { Id = id, IsNew = true, HaveCount = Add(-1, count), GetDate = Status.GetNowTime() };
        DataStore.Character.SaveCharacter(character);
    }
}
