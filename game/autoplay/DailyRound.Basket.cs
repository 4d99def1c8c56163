/*
 * Puts the strongest weapons into the basket and makes weapons grow by grafting, feeding and
 * evolving, all through the game's own buttons. The three public methods are iterators: nothing
 * happens until a caller asks for steps, and they end at once when WeaponSense shows nothing to
 * do. Otherwise they enter a scene, repeat their work there and go home. Every stage ends on a
 * condition read from the game, not on a count of taps, so the next stage starts from a known
 * screen.
 */
namespace Tessaron.Autoplay;

using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.MainMenu;
using Tessaron.Util;
using Tessaron.Weapon;
using Tessaron.Weapon.WeaponUp;
using Tessaron.Weapon.WeaponUp.WeaponPowerUp;

// Later worlds are won by grown baskets.
public sealed partial class DailyRound
{
    /// <summary>
    /// Eaten, Remove and Evolve are tapped and also looked for, to tell which stage the screen has
    /// reached; Evolved is only tapped.
    /// </summary>
    const string Eaten = "FeedResult/TapAnywhere", Remove = "Remove", Evolve = "Ok/Evolve", Evolved = "Evolution/TapAnywhere";

    /// <summary>Takes the strongest weapons along that there are.</summary>
    public IEnumerable<bool> FillBasket()
    {
        var strongest = WeaponSense.Strongest;
        // Compared as sets, so the order in the basket doesn't matter: 3, 7 against 7, 3 ends
        // here.
        if (strongest.Select(weapon => weapon.Index).ToHashSet().SetEquals(CarriedWeapons))
            yield break;
        foreach (bool step in Press(() => Scene.IsLoaded(nameof(SceneName.DeckEdit)), "Right/Edit", "Foot/Pages/Deck").Concat(Rest()).Concat(EmptyBasket()))
            yield return step;
        var basket = Scene.Find<DeckEditManager>()!;
        foreach (int place in strongest.Select(weapon => weapon.Index))
        {
            // Read anew for each weapon: with two in the basket, this pick is done once there are
            // three.
            int count = basket.GetDeckCount();
            foreach (bool step in Pick(WeaponDeckManager.I.Stock, WeaponBehaviourManager.I.GetUserWeapon(place), () => basket.GetDeckCount() > count))
                yield return step;
        }
        foreach (bool step in Press(() => Scene.IsLoaded("MainMenu"), "BasketDecide/Dialog/Window/OK", "Save", "Back").Concat(GoHome()))
            yield return step;
    }

    /// <summary>Weapons that will be carried for long get the rings of their twins.</summary>
    public IEnumerable<bool> GraftBasket()
    {
        if (!DataStore.Tutorial.GetTutorialData().OverLimitOpenDialog || WeaponSense.FindHost() == null)
            yield break;
        foreach (bool step in EnterWorkshop(SceneName.WeaponOverLimit, "Graft"))
            yield return step;
        var workshop = WeaponUpManager.I;
        while (WeaponSense.FindHost() is { } host)
        {
            // The graft is done when this same object counts more rings than before, so the number
            // must be read before the first tap.
            int rings = host.LimitBreak;
            foreach (bool step in Pick(workshop.Stock, host, () => workshop.AutoBtn.Object.IsActiveSelf).Concat(Rest())
                .Concat(Press(() => workshop.OkBtn.Object.IsActiveSelf, "Auto")).Concat(Rest())
                .Concat(Press(() => host.LimitBreak > rings, "Buttons/Graft", "OK"))
                .Concat(Press(() => ScriptTarget.Find(Remove) != null, "Anywhere")).Concat(PutBack()))
                yield return step;
        }
        foreach (bool step in LeaveWorkshop())
            yield return step;
    }

    /// <summary>Gives whatever nobody will carry to those whom it helps most. Who has learned all takes the next form when that helps more.</summary>
    public IEnumerable<bool> FeedBasket()
    {
        if (!DataStore.Tutorial.GetTutorialData().WeaponUpOpenDialog || WeaponSense.FindMeal() == null)
            yield break;
        foreach (bool step in EnterWorkshop(SceneName.WeaponPowerUp, "Feed"))
            yield return step;
        // Asked again after each meal, since that uses up weapons and changes the eater. Null
        // doesn't match the pattern and ends the loop. A ripe eater evolves, and its hunger and
        // food are ignored.
        while (WeaponSense.FindMeal() is var (eater, hunger, food))
            foreach (bool step in WeaponSense.IsRipe(eater) ? Transform(eater) : Feed(eater, hunger, food))
                yield return step;
        foreach (bool step in LeaveWorkshop())
            yield return step;
    }

    static IEnumerable<int> CarriedWeapons =>
        DataStore.Weapon.GetDeck(DataStore.Weapon.GetDeckIndex())!.IndexList.Where(index => !WeaponBehaviourManager.I.GetUserWeapon(index).IsDummy);

    IEnumerable<bool> Transform(UserWeaponData weapon)
    {
        // Kept as a number, because the weapon is fetched again by its index below and its new
        // form is compared with this one.
        int form = weapon.WeaponId;
        return Pick(WeaponUpManager.I.Stock, weapon, () => ScriptTarget.Find(Remove) != null)
            .Concat(Press(() => ScriptTarget.Find(Evolve) != null, "Evolve"))
            .Concat(Press(() => WeaponBehaviourManager.I.GetUserWeapon(weapon.Index).WeaponId != form, Evolve))
            .Concat(Press(() => ScriptTarget.Find(Remove) != null, Evolved)).Concat(PutBack());
    }

    IEnumerable<bool> Feed(UserWeaponData eater, int hunger, List<UserWeaponData> food)
    {
        var (workshop, kitchen) = (WeaponUpManager.I, Scene.Find<WeaponPowerUpManager>()!);
        foreach (bool step in Pick(workshop.Stock, eater, () => workshop.AutoBtn.Object.IsActiveSelf).Concat(Rest()))
            yield return step;
        // TakeWhile looks at the sum only when the weapon before lies among the materials. With a
        // hunger of 100 and food worth 40 each, it sees 0, 40 and 80, takes three, and stops at
        // 120.
        foreach (var weapon in food.TakeWhile(_ => workshop.MaterialsList.Sum(kitchen.GetMaterialExp) < hunger))
            foreach (bool step in Pick(workshop.Stock, weapon, () => workshop.MaterialsList.Contains(weapon)))
                yield return step;
        foreach (bool step in Press(() => ScriptTarget.Find(Eaten) != null, "Buttons/Feed", "OK")
            .Concat(Press(() => ScriptTarget.Find(Eaten) == null, Eaten)).Concat(Rest()).Concat(PutBack()))
            yield return step;
    }

    IEnumerable<bool> EmptyBasket()
    {
        const string Yes = "Buttons/Button";
        // Whether anything is carried is decided when this is called, before the first step of the
        // chain it is put into. An empty basket gives no steps.
        return CarriedWeapons.Any() ? Press(() => ScriptTarget.Find(Yes) != null, "Clear").Concat(Press(() => ScriptTarget.Find(Yes) == null, Yes)).Concat(Rest()) : [];
    }

    /// <summary>Taps a weapon until that has done its work, and turns the sheet to it first.</summary>
    IEnumerable<bool> Pick<T>(WeaponStock<T> stock, UserWeaponData weapon, Func<bool> isDone) where T : WeaponButtonStock
    {
        while (!isDone())
        {
            int place = stock.WeaponList!.IndexOf(weapon);
            // The weapon may have no button yet, so he scrolls towards the closest: for place 40,
            // with buttons for 10 to 25, that is 25. Later rounds look again from there.
            var nearest = stock.WeaponBtnList.MinBy(button => Math.Abs(button.IndexScroll - place))!;
            _ = hands.Tap($"SheetContent/{place}") || hands.ScrollTo("Sheet", nearest.Trs.OnScreen.Center) || hands.Greet();
            yield return true;
        }
    }

    /// <param name="door">Leads there from the hall.</param>
    IEnumerable<bool> EnterWorkshop(SceneName workshop, string door) =>
        Press(() => IsAt(MainMenuManager.PageIndex.Deck), "Foot/Pages/Deck").Concat(Rest())
            .Concat(Press(() => Scene.IsLoaded(workshop.ToString()), door, "Workshop")).Concat(Rest());

    IEnumerable<bool> LeaveWorkshop() => Press(() => Scene.IsLoaded("MainMenu"), "Back").Concat(GoHome());

    /// <summary>The weapon that has grown. Its name is there even while something lies over it.</summary>
    IEnumerable<bool> PutBack() => Press(() => ScriptTarget.FindText("About/Name") == null && ScriptTarget.FindText("Growing/Name") == null, Remove).Concat(Rest());
}
