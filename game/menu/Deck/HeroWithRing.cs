/*
 * Shows the selected hero and puts the first weapons of the current deck into the ring's images.
 * Show reads both from DataStore, so it must be called again after either has changed.
 */
namespace Tessaron.MainMenu;

using Tessaron.Character;
using Tessaron.Data;
using Tessaron.Engine;
using Tessaron.Util;
using Tessaron.Weapon;

/// <summary>The hero of the present basket, with its first weapons in the air.</summary>
public sealed class HeroWithRing : Component
{
    [Field] CharaSkeletonGraphicView hero;
    [Field] List<Image> ring = [];

    readonly List<LatePicture> pictures = [];

    public void Show()
    {
        var master = CharacterBehaviourManager.I.GetCharaData(DataStore.Character.GetSelectedCharacterId());
        hero.SetSkeleton(master.ModelName, master.AdjustScale, master.AdjustMix);
        var weapons = WeaponBehaviourManager.I;
        var basket = DataStore.Weapon.GetDeck(DataStore.Weapon.GetDeckIndex())?.IndexList ?? [];
        var resources = Director.I.Resource;
        for (int i = 0; i < ring.Count; i++)
        {
            // Grows to one entry per image on the first Show; later calls reuse them.
            if (pictures.Count == i)
                pictures.Add(new());
            // Places beyond the deck get an empty name instead of being skipped: 3 weapons in a
            // ring of 5 leave two such places.
            string name = i < basket.Count ? weapons.GetWeapon(weapons.GetUserWeapon(basket[i]).WeaponId).ImageName : "";
            pictures[i].Show(name, ring[i], null, resources.LoadWeapon, resources.GetWeapon);
        }
    }
}
