namespace Tessaron.Autoplay;

using Tessaron.Character;
using Tessaron.Character.CharacterDetail;
using Tessaron.Character.CharacterSelect;
using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.MainMenu;

// Later worlds are won by grown heroes.
public sealed partial class DailyRound
{
    const string LevelUp = "HeroSheet/Page/Frame/LevelUp", LeaveHero = "HeroSheet/Page/Frame/Back";

    /// <summary>Lets the strongest hero climb from then on, raised as far as gold and rank allow it.</summary>
    public IEnumerable<bool> RaiseClimber()
    {
        return Press(() => IsAt(MainMenuManager.PageIndex.Deck), "Foot/Pages/Deck").Concat(Rest())
            .Concat(Press(() => Scene.IsLoaded(nameof(SceneName.CharacterSelect)), "Change")).Concat(Rest())
            .Concat(ChooseStrongest())
            .Concat(Press(() => ScriptTarget.Find(LevelUp) != null, "Details"))
            .Concat(Learn(int.MaxValue))
            .Concat(Press(() => ScriptTarget.Find("Details") != null, LeaveHero))
            .Concat(Press(() => Scene.IsLoaded("MainMenu"), "Choose"))
            .Concat(GoHome());
    }

    /// <summary>Of all who hang from the bough in view and aren't away.</summary>
    IEnumerable<bool> ChooseStrongest()
    {
        var away = DataStore.PunitiveForce.GetAllSortieCharacters();
        var strongest = Scene.FindAll<CharacterButton>()
            .Where(button => button.UserCharaData is { } hero && !away.Contains(hero.Id) && (button.IsSelected || ScriptTarget.Find(PathOf(button)) != null))
            .MaxBy(button => CharacterBehaviourManager.I.GetCurrentHp(button.UserCharaData!));
        if (strongest is not { IsSelected: false })
            yield break;
        foreach (bool step in Press(() => strongest.IsSelected, PathOf(strongest)).Concat(Rest()))
            yield return step;

        static string PathOf(CharacterButton button) => $"{button.Object.Parent!.Name}/{button.Object.Name}";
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
