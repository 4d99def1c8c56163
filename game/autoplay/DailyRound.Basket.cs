namespace Tessaron.Autoplay;

using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.MainMenu;
using Tessaron.Util;
using Tessaron.Weapon;
using Tessaron.Weapon.WeaponUp;

// Later worlds are won by grown baskets.
public sealed partial class DailyRound
{
    /// <summary>The next form begins small, so the basket bears one a day.</summary>
    const int MealsADay = 6, EvolutionsADay = 1;

    const string TakeAll = "BasketFill/Dialog/Window/All", MayEat = "AutoDialog/Dialog/Window/Choose", Eaten = "FeedResult/TapAnywhere";
    const string Remove = "Remove", Evolve = "Ok/Evolve", Evolved = "Evolution/TapAnywhere";

    /// <summary>Whoever has left the basket gives back what he has learned, however rare he is. At first only plain newcomers are ticked.</summary>
    static readonly string[] alsoEaten = ["SuperRare", "UltraRare", "Level", "Rings", "Evolved"];

    /// <summary>Takes the best weapons along that there are. Only an empty basket is filled with them.</summary>
    public IEnumerable<bool> FillBasket() =>
        Press(() => Scene.IsLoaded(nameof(SceneName.DeckEdit)), "Right/Edit", "Foot/Pages/Deck").Concat(Rest())
            .Concat(EmptyBasket())
            .Concat(Press(() => ScriptTarget.Find(TakeAll) != null, "Auto"))
            .Concat(Press(() => ScriptTarget.Find(TakeAll) == null, TakeAll)).Concat(Rest())
            .Concat(Press(() => Scene.IsLoaded("MainMenu"), "BasketDecide/Dialog/Window/OK", "Save", "Back"))
            .Concat(GoHome());

    /// <summary>Weapons of the basket get the rings of their twins.</summary>
    public IEnumerable<bool> GraftBasket()
    {
        if (!DataStore.Tutorial.GetTutorialData().OverLimitOpenDialog)
            yield break;
        foreach (bool step in EnterWorkshop(SceneName.WeaponOverLimit, "Graft"))
            yield return step;
        var workshop = WeaponUpManager.I;
        var seen = new HashSet<UserWeaponData>();
        while (FindCarried(workshop, weapon => !seen.Contains(weapon)).LastOrDefault() is var (button, weapon))
        {
            seen.Add(weapon);
            foreach (bool step in Press(() => workshop.AutoBtn.Object.IsActiveSelf, button).Concat(Rest()).Concat(TapOnce("Auto")).Concat(Rest()))
                yield return step;
            int rings = weapon.LimitBreak;
            if (workshop.OkBtn.Object.IsActiveSelf)
                foreach (bool step in Press(() => weapon.LimitBreak > rings, "Buttons/Graft", "OK").Concat(Press(() => ScriptTarget.Find(Remove) != null, "Anywhere")))
                    yield return step;
            foreach (bool step in PutBack())
                yield return step;
        }
        foreach (bool step in LeaveWorkshop())
            yield return step;
    }

    /// <summary>Gives the weapons of the basket that have most to learn whatever nobody carries; who has learned all takes the next form.</summary>
    public IEnumerable<bool> FeedBasket()
    {
        if (!DataStore.Tutorial.GetTutorialData().WeaponUpOpenDialog)
            yield break;
        foreach (bool step in EnterWorkshop(SceneName.WeaponPowerUp, "Feed"))
            yield return step;
        var workshop = WeaponUpManager.I;
        for (int i = 0; i < EvolutionsADay && FindCarried(workshop, IsRipe).FirstOrDefault() is var (ripe, weapon); i++)
        {
            int form = weapon.WeaponId;
            foreach (bool step in Press(() => ScriptTarget.Find(Evolve) != null, "Evolve", ripe)
                .Concat(Press(() => WeaponBehaviourManager.I.GetUserWeapon(weapon.Index).WeaponId != form, Evolve))
                .Concat(Press(() => ScriptTarget.Find(Remove) != null, Evolved)).Concat(PutBack()))
                yield return step;
        }
        for (int meal = 0; meal < MealsADay && FindCarried(workshop, IsHungry).FirstOrDefault() is var (hungry, _); meal++)
        {
            foreach (bool step in Press(() => workshop.AutoBtn.Object.IsActiveSelf, hungry).Concat(Rest())
                .Concat(Press(() => ScriptTarget.Find(MayEat) != null, "Auto"))
                .Concat(alsoEaten.SelectMany(tick => TapOnce($"AutoDialog/Dialog/Window/{tick}")))
                .Concat(Press(() => ScriptTarget.Find(MayEat) == null, MayEat)).Concat(Rest()))
                yield return step;
            if (!workshop.OkBtn.Object.IsActiveSelf)
                break;
            foreach (bool step in Press(() => ScriptTarget.Find(Eaten) != null, "Buttons/Feed", "OK")
                .Concat(Press(() => ScriptTarget.Find(Eaten) == null, Eaten)).Concat(Rest()).Concat(PutBack()))
                yield return step;
        }
        foreach (bool step in LeaveWorkshop())
            yield return step;
    }

    IEnumerable<bool> EmptyBasket()
    {
        const string Yes = "Buttons/Button";
        var store = WeaponBehaviourManager.I;
        if (DataStore.Weapon.GetDeck(DataStore.Weapon.GetDeckIndex())?.IndexList.TrueForAll(index => store.GetUserWeapon(index).IsDummy) != false)
            yield break;
        foreach (bool step in Press(() => ScriptTarget.Find(Yes) != null, "Clear").Concat(Press(() => ScriptTarget.Find(Yes) == null, Yes)).Concat(Rest()))
            yield return step;
    }

    static bool IsHungry(UserWeaponData weapon) => weapon.WeaponLevel < WeaponBehaviourManager.I.GetWeapon(weapon.WeaponId).MaxLevel;

    static bool IsRipe(UserWeaponData weapon) =>
        !IsHungry(weapon) && WeaponBehaviourManager.I.GetWeapon(weapon.WeaponId) is var form && WeaponBehaviourManager.I.FindNextForm(form) != null
        && ItemPatternBehaviourManager.I.CheckIsEnough(form.EvolutionItemList);

    /// <summary>The carried weapons in view with their buttons, first those that have learned the smallest share of what they can. That favours rare ones, who stay longest.</summary>
    static IEnumerable<(string Button, UserWeaponData Weapon)?> FindCarried(WeaponUpManager workshop, Func<UserWeaponData, bool> isMeant) =>
        from button in workshop.Stock.WeaponBtnList
        let path = $"SheetContent/{button.Object.Name}"
        where button.UserWeapon is { } weapon && workshop.EditInDeckList.Contains(weapon.Index) && isMeant(weapon) && ScriptTarget.Find(path) != null
        orderby button.UserWeapon!.WeaponLevel / (float)WeaponBehaviourManager.I.GetWeapon(button.UserWeapon.WeaponId).MaxLevel
        select ((string, UserWeaponData)?)(path, button.UserWeapon!);

    /// <param name="door">Leads there from the hall.</param>
    IEnumerable<bool> EnterWorkshop(SceneName workshop, string door) =>
        Press(() => IsAt(MainMenuManager.PageIndex.Deck), "Foot/Pages/Deck").Concat(Rest())
            .Concat(Press(() => Scene.IsLoaded(workshop.ToString()), door, "Workshop")).Concat(Rest());

    IEnumerable<bool> LeaveWorkshop() => Press(() => Scene.IsLoaded("MainMenu"), "Back").Concat(GoHome());

    IEnumerable<bool> PutBack() => Press(() => ScriptTarget.Find(Remove) == null, Remove).Concat(Rest());
}
