namespace Tessaron.Autoplay;

using Tessaron.Character.CharacterDetail;
using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.MainMenu;
using Tessaron.Weapon.WeaponUp;

// Later worlds are won by grown heroes with grown baskets.
public sealed partial class DailyRound
{
    const int MealsADay = 4;

    const string LevelUp = "HeroSheet/Page/Frame/LevelUp", LeaveHero = "HeroSheet/Page/Frame/Back", MayEat = "AutoDialog/Dialog/Window/Choose", Eaten = "FeedResult/TapAnywhere";

    /// <summary>Raises whoever climbs, as far as gold and rank allow it.</summary>
    public IEnumerable<bool> RaiseClimber()
    {
        NeedNoLesson();
        return Press(() => IsAt(MainMenuManager.PageIndex.Deck), "Foot/Pages/Deck").Concat(Rest())
            .Concat(Press(() => Scene.IsLoaded(nameof(SceneName.CharacterSelect)), "Change")).Concat(Rest())
            .Concat(Press(() => ScriptTarget.Find(LevelUp) != null, "Details"))
            .Concat(Learn(int.MaxValue))
            .Concat(Press(() => ScriptTarget.Find("Details") != null, LeaveHero))
            .Concat(Press(() => Scene.IsLoaded("MainMenu"), "Back"))
            .Concat(GoHome());
    }

    /// <summary>Gives the weapons of the basket that have most to learn whatever nobody carries.</summary>
    public IEnumerable<bool> FeedBasket()
    {
        if (!DataStore.Tutorial.GetTutorialData().WeaponUpOpenDialog)
            yield break;
        foreach (bool step in Press(() => IsAt(MainMenuManager.PageIndex.Deck), "Foot/Pages/Deck").Concat(Rest())
            .Concat(Press(() => Scene.IsLoaded(nameof(SceneName.WeaponPowerUp)), "Feed", "Workshop")).Concat(Rest()))
            yield return step;
        var workshop = WeaponUpManager.I;
        for (int meal = 0; meal < MealsADay && FindHungry(workshop) is { } hungry; meal++)
        {
            foreach (bool step in Press(() => workshop.AutoBtn.Object.IsActiveSelf, hungry).Concat(Rest())
                .Concat(Press(() => ScriptTarget.Find(MayEat) != null, "Auto"))
                .Concat(Press(() => ScriptTarget.Find(MayEat) == null, MayEat)).Concat(Rest()))
                yield return step;
            if (!workshop.OkBtn.Object.IsActiveSelf)
                break;
            foreach (bool step in Press(() => ScriptTarget.Find(Eaten) != null, "Buttons/Feed", "OK")
                .Concat(Press(() => ScriptTarget.Find(Eaten) == null, Eaten)).Concat(Rest())
                .Concat(Press(() => ScriptTarget.Find("Remove") == null, "Remove")).Concat(Rest()))
                yield return step;
        }
        foreach (bool step in Press(() => Scene.IsLoaded("MainMenu"), "Back").Concat(GoHome()))
            yield return step;
    }

    /// <summary>The button of a weapon that is carried and can still grow; of those in view, the one of the lowest level.</summary>
    static string? FindHungry(WeaponUpManager workshop) => workshop.Stock.WeaponBtnList
        .Where(button => button.UserWeapon is { } weapon && workshop.EditInDeckList.Contains(weapon.Index)
            && weapon.WeaponLevel < Weapon.WeaponBehaviourManager.I.GetWeapon(weapon.WeaponId).MaxLevel)
        .Select(button => (Path: $"SheetContent/{button.Object.Name}", button.UserWeapon!.WeaponLevel))
        .Where(button => ScriptTarget.Find(button.Path) != null)
        .OrderBy(button => button.WeaponLevel).FirstOrDefault().Path;

    static void NeedNoLesson()
    {
        var lessons = DataStore.Tutorial.GetTutorialData();
        lessons.CharacterDetailTutorial = lessons.SeedTutorial = true;
        DataStore.Tutorial.SetTutorialData(lessons);
    }

    /// <summary>On the sheet of a hero.</summary>
    IEnumerable<bool> Learn(int levels)
    {
        var hero = CharacterDetailSingleManager.I.UserCharacterData;
        for (int start = hero.Level; hero.Level - start < levels && CanLearn(hero);)
        {
            int level = hero.Level;
            foreach (bool step in Press(() => hero.Level > level, LevelUp).Concat(Rest()))
                yield return step;
        }
    }
}
