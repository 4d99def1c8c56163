/*
 * Fills one row of the list with a person's hero, name, rank, power and weapons. Show sets each
 * piece anew, so a recycled row keeps nothing of the person it showed before.
 */
namespace Tessaron.Gallery;

using Tessaron.Character;
using Tessaron.Data;
using Tessaron.Data.Network;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Weapon;

/// <summary>Somebody with all weapons, the best ones in front.</summary>
public sealed class NeighbourRow : Component
{
    public CharacterIcon Face;
    public Label Name, Rank, Power;
    public List<WeaponClickButton> Basket;

    public void Show(PvpOtherUserData person)
    {
        var hero = DataStore.Character.LoadMaster().Find(row => row.Id == person.DeckData.CharacterId)!;
        Face.SetSpriteByPath(hero.IconName);
        Name.Text = person.UserName;
        Rank.Text = $"{person.PvpClassType}, rank {person.UserRank}";
        Power.Text = Thousands.Write(person.CombatPoint);
        var weapons = person.DeckData.WeaponSlots;
        // The buttons set the count, so the deck needs at least as many slots as the basket has
        // buttons. Weapons keep the order of the deck; nothing is sorted here.
        for (int i = 0; i < Basket.Count; i++)
            Basket[i].SetWeaponData(new UserWeaponData { Index = i, WeaponId = weapons[i].WeaponId, WeaponLevel = weapons[i].WeaponLevel, LimitBreak = weapons[i].LimitBreak });
    }
}
