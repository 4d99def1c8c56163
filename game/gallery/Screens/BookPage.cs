namespace Tessaron.Gallery;

using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.MainMenu;
using Tessaron.Util;

/// <summary>Opens a book that is half full: "Books/Heroes" that of heroes, "Books" that of weapons.</summary>
public sealed class BookPage : Component
{
    protected override void OnStarted()
    {
        Object.KeepForEver();
        FirstSteps.Skip();
        StartRoutine(Open());
    }

    /// <summary>Only the server knows what has appeared by now. At the second visit of the day the menu has nothing more to say.</summary>
    IEnumerator<Wait> Open()
    {
        for (int visit = 0; visit < 2; visit++)
        {
            Director.I.Scene.ChangeScene(SceneName.MainMenu, saveFlag: true);
            while (Scene.IsChanging || MainMenuManager.IsNull || MainMenuManager.I.NowPage == MainMenuManager.PageIndex.None)
                yield return Wait.NextFrame;
            DataStore.Tutorial.SetTutorialData(new(isDone: true));
            DataStore.Login.SetLogin(false);
        }
        while (MainMenuAsyncManager.IsUnderWay)
            yield return Wait.NextFrame;
        DataStore.Weapon.AddWeaponBookIds(
            [.. DataStore.Weapon.LoadMaster().Where(weapon => weapon.Id % 3 != 0).Select(weapon => new UserWeaponBookData { Id = weapon.Id, Level = 1 })]);
        foreach (var hero in DataStore.Character.LoadMaster().Where(hero => hero.Id / 100 % 3 != 0))
            DataStore.Character.SaveCharacter(new() { Id = hero.Id });
        Director.I.Scene.ChangeScene(GalleryMenu.FirstPage == "Heroes" ? SceneName.CharacterBook : SceneName.WeaponBook, saveFlag: true);
        Object.Destroy();
    }
}
