/*
 * Books gold, experience and things into the player's stores, each public call within
 * DataStore.Commit. Earn hands Give to AddExperience, so that the gifts of new ranks take the same
 * way as finds. Give sorts by type: money, gems, characters and items raise a number, while each
 * single weapon becomes an entry of its own, which is why weapons are gathered for one pass at the
 * end.
 */
namespace Tessaron.Battle.UI;

using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Util;

/// <summary>Gives the player what a climb has brought. Things join those that are there already, whatever their number.</summary>
static class Winnings
{
    static UserCommonManager Status => Director.I.UserCommon;

    /// <summary>Players who never met the server have only the clock of their device.</summary>
    static long Now => Status.GetNowTime() is > 0 and var now ? now : Time.Date.ToUnixTimeSeconds();

    /// <summary>With all that new ranks bring.</summary>
    public static void Earn(int gold, int experience) => DataStore.Commit(() =>
    {
        Status.AddGold(gold, PaymentType.Free);
        Status.AddExperience(experience, Give);
    });

    public static void Give(List<ItemPatternData> things) => DataStore.Commit(() =>
    {
        foreach (var thing in things)
            switch (thing.Type)
            {
                case ItemType.Money: Status.AddGold(thing.Quantity, PaymentType.Free); break;
                case ItemType.Gem: Status.AddGem(thing.Quantity, PaymentType.Free); break;
                // Left to GiveWeapons below; without this case the default would book it as an
                // item.
                case ItemType.Weapon: break;
                case ItemType.Character: GiveCharacter(thing.Id, thing.Quantity); break;
                default: GiveItem(thing.Id, thing.Quantity); break;
            }
        GiveWeapons(things.FindAll(thing => thing.Type == ItemType.Weapon));
    });

    static void GiveWeapons(List<ItemPatternData> things)
    {
        if (things.Count == 0)
            return;
        var owned = DataStore.Weapon.GetAllList();
        // One above the highest index, not the count, as there may be gaps: with 0, 1 and 4 the
        // next is 5, where the count of 3 would later run into 4.
        int index = owned.Count == 0 ? 0 : owned.Max(weapon => weapon.Index) + 1;
        var book = new List<UserWeaponBookData>();
        foreach (var thing in things)
        {
            if (BattleUtility.I.GetWeaponData(thing.Id) is not { } row)
            {
                // An unknown weapon is skipped, and the others are still given.
                Log.Error($"No table knows the weapon {thing.Id}, which was found.");
                continue;
            }
            // A quantity of 3 makes three entries with an index each, but the book gets one for
            // all of them.
            for (int i = 0; i < thing.Quantity; i++)
                owned.Add(new()
                {
                    Index = index++,
                    WeaponId = row.Id,
                    WeaponLevel = 1,
                    GetDate = Now,
                    IsLock = row is { Rarity: Rarity.Legendary, IsExperienceDedicated: false, IsSalePriceDedicated: false },
                    IsNew = true,
                });
            book.Add(new() { Id = row.Id, Level = 1, Attack = (int)row.BaseAttack });
        }
        DataStore.Weapon.SaveAllWeaponList(owned);
        DataStore.Weapon.AddWeaponBookIds(book);
    }

    static void GiveCharacter(int id, int count)
    {
        // Date and new mark are set only for a character not yet owned; otherwise just the count
        // grows.
        var character = DataStore.Character.GetCharacter(id) ?? new() { Id = id, IsNew = true, GetDate = Now };
        character.HaveCount += count;
        DataStore.Character.SaveCharacter(character);
    }

    static void GiveItem(int id, int count)
    {
        var item = DataStore.Item.GetItem(id) ?? new() { Id = id };
        item.Quantity += count;
        DataStore.Item.SaveItem(item);
    }
}
