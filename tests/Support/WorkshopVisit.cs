namespace Tessaron.Tests;

using Tessaron.Data;
using Tessaron.Engine;
using Tessaron.MainMenu;
using Tessaron.Weapon;
using Tessaron.Weapon.WeaponUp;

/// <summary>A player who has had all lessons, with just the weapons of the test, on one of the workshop's screens.</summary>
sealed class WorkshopVisit : IDisposable
{
    public WorkshopVisit(params int[] weapons)
    {
        Template.Find("weapons/Store").Create();
        NewPlayer.Create();
        DataStore.Tutorial.SetTutorialData(new(isDone: true));
        Store.DeleteWeapons([.. Store.UserWeaponDataList.Where(weapon => !weapon.IsDummy).Select(weapon => weapon.Index)]);
        Weapons = Store.CreateWeaponByIdMulti([.. weapons], false);
    }

    public StartedGame Game { get; } = new();

    /// <summary>As they were given. The screens know them by other records, but at the same places.</summary>
    public List<UserWeaponData> Weapons { get; }

    public static IEnumerable<UserWeaponData> Saved => DataStore.Weapon.GetAllList().Where(weapon => !weapon.IsDummy).OrderBy(weapon => weapon.Index);

    public static IEnumerable<int> Chosen => WeaponUpManager.I.MaterialsList.Select(weapon => weapon.WeaponId);

    static WeaponBehaviourManager Store => WeaponBehaviourManager.I;

    public void Open(string scene)
    {
        DataStore.Weapon.SaveLists(Weapons);
        _ = Scene.Load(scene);
        Game.RunUntil(() => !Scene.IsChanging && Scene.IsLoaded(scene) && WeaponUpManager.I.Stock.WeaponList != null);
        Game.Run(40);
    }

    public static void PutIntoBasket(int deck, UserWeaponData weapon)
    {
        var basket = DataStore.Weapon.GetDeck(deck)!;
        new DeckSlots(Store, basket.IndexList).Add(weapon);
        DataStore.Weapon.SaveDeckList([basket]);
    }

    /// <summary>Taps weapons in the stock.</summary>
    /// <param name="places">In the player's list.</param>
    public void Choose(params int[] places)
    {
        foreach (int place in places)
            Tap($"SheetContent/{WeaponUpManager.I.Stock.WeaponList!.FindIndex(weapon => weapon.Index == place)}");
    }

    public void Tap(string path)
    {
        Game.WaitAndTap(path);
        Game.Run(60);
    }

    public void Dispose() => Game.Dispose();
}
