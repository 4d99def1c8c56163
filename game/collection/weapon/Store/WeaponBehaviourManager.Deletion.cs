namespace Tessaron.Weapon;

using Tessaron.Data;

public partial class WeaponBehaviourManager
{
    /// <summary>Takes weapons from the player and out of all decks. The others close up, so that some get a new place in the list.</summary>
    /// <param name="deleteIndexList">Their places in the list.</param>
    /// <returns>The new places of those that have moved, by their old ones.</returns>
    public Dictionary<int, int> DeleteWeapons(IReadOnlyCollection<int> deleteIndexList)
    {
        var leaving = deleteIndexList.ToHashSet();
        Dictionary<int, int> indexChangeDic = [];
        Commit(() =>
        {
            var decks = DataStore.Weapon.GetAllDeck();
            foreach (var deck in decks)
                new DeckSlots(this, deck.IndexList).RemoveAll(leaving.Contains);
            UserWeaponDataList = UserWeaponDataList.FindAll(weapon => !leaving.Contains(weapon.Index));
            for (int index = 0; index < UserWeaponDataList.Count; index++)
                if (UserWeaponDataList[index] is var weapon && weapon.Index != index)
                {
                    indexChangeDic.Add(weapon.Index, index);
                    weapon.Index = index;
                }
            foreach (var deck in decks)
                for (int slot = 0; slot < deck.IndexList.Count; slot++)
                    deck.IndexList[slot] = indexChangeDic.GetValueOrDefault(deck.IndexList[slot], deck.IndexList[slot]);
            DataStore.Weapon.SaveAllWeaponList(UserWeaponDataList);
            DataStore.Weapon.SaveDeckList(decks);
        });
        return indexChangeDic;
    }
}
