namespace Tessaron.Gallery;

using Tessaron.Data;
using Tessaron.MainMenu;
using Tessaron.Weapon;

/// <summary>Somebody to try the game with.</summary>
public static class GalleryPlayer
{
    static readonly int[] weapons = [1011, 1021, 2011, 3011, 4021, 5011, 6021, 7011, 8031, 9031];

    /// <summary>Whoever plays for the first time here gets ten weapons of all kinds, which a new player would have to shake from a bough. The scene must have a store of weapons.</summary>
    public static void Create()
    {
        if (!NewPlayer.Exists)
        {
            NewPlayer.Create();
            // Otherwise the first way into the menu would take everything away again.
            DataStore.User.SetFirstDataClear(true);
        }
        var store = WeaponBehaviourManager.I;
        store.Init();
        if (store.GetWeaponStockCount() == 0)
            store.CreateWeaponByIdMulti([.. weapons.Where(store.CheckWeaponId)], isDebug: false);
    }

    /// <summary>Players learn them one by one; here all can be tried.</summary>
    public static void LearnKnacks()
    {
        var hero = DataStore.Character.GetCharacter(DataStore.Character.GetSelectedCharacterId())!;
        hero.OpenTechnicalAttacks = [.. hero.OpenTechnicalAttacks.Select(_ => true)];
        DataStore.Character.SaveCharacter(hero);
        DataStore.Battle.SaveTechnicalAttackTutorial(true);
    }
}
