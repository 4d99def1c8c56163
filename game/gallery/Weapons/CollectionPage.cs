namespace Tessaron.Gallery;

using System.Globalization;
using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.MainMenu;
using Tessaron.Util;
using Tessaron.Weapon;

/// <summary>
/// Leads straight to a screen about weapons, with the designers' tables as they are now. "Baskets/60" sees to it that the player
/// has so many weapons, and no more lessons; a player's own are never taken away. "Feedings/food" brings what weapons grow by,
/// "Feedings/lesson" the lesson about it. "Workshops/0 twins" brings three of a weapon without rings, and three of one with so many
/// that a graft loses some.
/// </summary>
public sealed class CollectionPage : Component
{
    const int Levels = 7, Rings = 4, Kindling = 335, KindlingCount = 20, ResinCount = 300;
    const int PlainWeapon = 1011, RingedWeapon = 1021, Twins = 3, ManyRings = 5;

    static readonly int[] resins = [4, 5, 6, 7, 8];

    public SceneName Screen;

    protected override void OnStarted()
    {
        if (!FreshTables.Take())
            return;
        var store = WeaponBehaviourManager.I;
        store.SetWeaponData();
        bool isNew = !NewPlayer.Exists;
        if (isNew)
        {
            GalleryPlayer.Create();
            DataStore.User.SetLocalize(Define.SystemLocalize);
        }
        store.Init();
        // Without the server's time nothing is released yet.
        if (Director.I.UserCommon.IsStaminaInit)
            Open();
        else
            Director.I.UserCommon.InitStamina(Open);

        void Open()
        {
            string[] words = GalleryMenu.FirstPage.Split(' ');
            if (int.TryParse(words[0], CultureInfo.InvariantCulture, out int wanted))
                Give(store, wanted, isNew);
            if (words.Contains("food"))
                GiveFood(store);
            if (words.Contains("twins"))
                GiveTwins(store);
            if (words.Contains("lesson"))
                SkipLessons(isFeedingKnown: false);
            Director.I.Scene.ChangeScene(Screen, saveFlag: false);
        }
    }

    static void Give(WeaponBehaviourManager store, int wanted, bool isNew)
    {
        SkipLessons();
        if (isNew)
            store.DeleteWeapons([.. store.UserWeaponDataList.Where(weapon => !weapon.IsDummy).Select(weapon => weapon.Index)]);
        int[] kinds = [.. store.WeaponDataList!.Where(row => row.Id < WeaponBehaviourManager.StartIdDummy).Select(row => row.Id)];
        int missing = Math.Max(0, wanted - store.GetWeaponStockCount());
        var given = store.CreateWeaponByIdMulti([.. Enumerable.Range(0, missing).Select(number => kinds[number * Levels % kinds.Length])], isDebug: false);
        for (int i = 0; i < given.Count; i++)
        {
            var row = store.GetWeapon(given[i].WeaponId);
            given[i].WeaponLevel = Math.Max(1, row.MaxLevel * (i % (Levels + 1)) / Levels);
            given[i].Experience = store.GetTotalExp(given[i].WeaponLevel, row);
            given[i].LimitBreak = i % Rings * row.OverLimitMaxCount / Rings;
        }
        DataStore.Weapon.SaveLists(given);
    }

    /// <summary>And the questions of the first start: the menu doesn't ask whoever knows the lessons for a name.</summary>
    static void SkipLessons(bool isFeedingKnown = true)
    {
        FirstSteps.Skip();
        DataStore.Tutorial.SetTutorialData(new(isDone: true) { WeaponUpTutorial = isFeedingKnown });
    }

    static void GiveTwins(WeaponBehaviourManager store)
    {
        store.CreateWeaponByIdMulti([.. Enumerable.Repeat(PlainWeapon, Twins)], isDebug: false);
        var ringed = store.CreateWeaponByIdMulti([.. Enumerable.Repeat(RingedWeapon, Twins)], isDebug: false);
        ringed.ForEach(weapon => weapon.LimitBreak = ManyRings);
        DataStore.Weapon.SaveLists(ringed);
    }

    static void GiveFood(WeaponBehaviourManager store)
    {
        var better = store.WeaponDataList!.Where(row => row.IsExperienceDedicated && row.Id != Kindling).Select(row => row.Id);
        store.CreateWeaponByIdMulti([.. Enumerable.Repeat(Kindling, KindlingCount), .. better], isDebug: false);
        DataStore.Item.SaveItemLists([.. resins.Select(id => new UserItemData { Id = id, Quantity = ResinCount })]);
    }
}
