/*
 * Checks the weapon table for rules that other code relies on when weapons grow and evolve.
 * Evolutions turns the NextEvolution ids into pairs of neighbouring forms, and the tests on
 * families work on these pairs. The others look at single rows.
 */
namespace Tessaron.Tests;

using Tessaron.Data;
using Tessaron.Define;

public class WeaponTableTests
{
    const int Kindling = 335, FirstPlaceholder = 100_000, LastPlaceholder = 100_999;

    /// <summary>
    /// Static, because xUnit makes a new instance of the class for each test, while the table needs
    /// to be read just once.
    /// </summary>
    static readonly List<WeaponData> weapons = DataStore.GetTutorialMaster<WeaponData>();

    /// <summary>Level and experience are kept when a weapon grows rings with the help of another form.</summary>
    [Fact]
    public void All_forms_of_a_family_grow_on_one_curve()
    {
        // Comparing neighbours is enough for a whole family: if A equals B and B equals C, the
        // curve is the same from A to C.
        foreach (var (form, next) in Evolutions())
        {
            Assert.True((form.LevelUpBaseExp, form.LvUpExperienceRate) == (next.LevelUpBaseExp, next.LvUpExperienceRate), $"{form.Id} and {next.Id} have different curves.");
            Assert.True(form.MaxLevel <= next.MaxLevel, $"{next.Id} ends at a lower level than {form.Id}.");
            Assert.True(form.WeaponType == next.WeaponType, $"{next.Id} is of another kind than {form.Id}.");
            Assert.True(next.EvolutionCount == form.EvolutionCount + 1, $"{next.Id} comes after {form.EvolutionCount} evolutions.");
            Assert.True(form.EvolutionItemList.Count > 0, $"{form.Id} evolves for nothing.");
        }
    }

    [Fact]
    public void No_two_weapons_evolve_into_the_same() =>
        Assert.Empty(Evolutions().CountBy(pair => pair.Next.Id).Where(pair => pair.Value > 1).Select(pair => pair.Key));

    /// <summary>The gauge of a level divides by it.</summary>
    [Fact]
    public void Whatever_grows_needs_experience() =>
        Assert.Empty(weapons.Where(weapon => weapon.MaxLevel > 1 && weapon.LevelUpBaseExp <= 0).Select(weapon => weapon.Id));

    [Fact]
    public void Empty_places_and_the_lesson_in_feeding_have_their_weapons()
    {
        Assert.Contains(weapons, weapon => weapon.Id == Kindling && weapon.IsExperienceDedicated);
        var twigs = weapons.Where(weapon => weapon.Id is >= FirstPlaceholder and <= LastPlaceholder).Select(weapon => weapon.WeaponType);
        // What remains are the kinds without a placeholder. Further kinds among the placeholders
        // do no harm.
        Assert.Empty(new[] { WeaponType.Sword, WeaponType.LargeSword, WeaponType.Spear, WeaponType.Bomb, WeaponType.Magic }.Except(twigs));
    }

    /// <summary>
    /// Zero means that a form is the last one. Single throws if the next id is missing or occurs
    /// twice, so a broken link fails the test too.
    /// </summary>
    static IEnumerable<(WeaponData Form, WeaponData Next)> Evolutions() =>
        weapons.Where(weapon => weapon.NextEvolution != 0).Select(weapon => (weapon, weapons.Single(next => next.Id == weapon.NextEvolution)));
}
