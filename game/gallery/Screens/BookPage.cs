namespace Tessaron.Gallery;

using Tessaron.Data;
using Tessaron.Define;

/// <summary>Opens a book that is half full: "Books/Heroes" that of heroes, "Books" that of weapons.</summary>
public sealed class BookPage : LoggedInPage
{
    /// <summary>Only the server knows what has appeared by now.</summary>
    protected override void Enter()
    {
        DataStore.Weapon.AddWeaponBookIds(
            [.. DataStore.Weapon.LoadMaster().Where(weapon => weapon.Id % 3 != 0).Select(weapon => new UserWeaponBookData { Id = weapon.Id, Level = 1 })]);
        foreach (var hero in DataStore.Character.LoadMaster().Where(hero => hero.Id / 100 % 3 != 0))
            DataStore.Character.SaveCharacter(new() { Id = hero.Id });
        Destination = GalleryMenu.FirstPage == "Heroes" ? SceneName.CharacterBook : SceneName.WeaponBook;
        base.Enter();
    }
}
