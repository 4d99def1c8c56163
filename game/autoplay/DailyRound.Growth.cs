namespace Tessaron.Autoplay;

using Tessaron.Character;
using Tessaron.Character.CharacterDetail;
using Tessaron.Character.CharacterSelect;
using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.MainMenu;
using Tessaron.Util;

// Later worlds are won by grown heroes.
public sealed partial class DailyRound
{
    const string LevelUp = "HeroSheet/Page/Frame/LevelUp", LeaveHero = "HeroSheet/Page/Frame/Back";

    /// <summary>Where each kind of seeds grows.</summary>
    static readonly (SeedStatus Seed, string Pot)[] pots = [(SeedStatus.Hp, "HpSeeds"), (SeedStatus.Attack, "AttackSeeds"), (SeedStatus.Luck, "LuckSeeds")];

    /// <summary>Lets the strongest hero climb from then on, grown as far as gold, rank and things allow it.</summary>
    public IEnumerable<bool> RaiseClimber()
    {
        return Press(() => IsAt(MainMenuManager.PageIndex.Deck), "Foot/Pages/Deck").Concat(Rest())
            .Concat(Press(() => Scene.IsLoaded(nameof(SceneName.CharacterSelect)), "Change")).Concat(Rest())
            .Concat(ChooseStrongest())
            .Concat(Press(() => ScriptTarget.Find(LevelUp) != null, "Details"))
            .Concat(Learn(int.MaxValue)).Concat(Tend())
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

    /// <summary>Wakes the traits in view of the hero on the sheet, grafts him, and plants all seeds that there are.</summary>
    IEnumerable<bool> Tend()
    {
        var (sheet, items) = (CharacterDetailSingleManager.I, ItemPatternBehaviourManager.I);
        var (master, hero) = (sheet.CharacterData, sheet.UserCharacterData);
        for (int i = 0; i < master.MagicSkillList.Count; i++)
        {
            var (trait, padlock) = (master.MagicSkillList[i], $"Rows/{i}/Lock");
            if (hero.Level >= trait.ReleaseLevel && items.CheckIsEnough(trait.ReleaseItemList) && ScriptTarget.Find(padlock) != null)
                foreach (bool step in Grow(() => hero.OpenMagicSkills.Count(isOpen => isOpen), "TraitDialog/Window/Yes", padlock))
                    yield return step;
        }
        while (DataStore.Tutorial.GetTutorialData().OverLimitOpenDialog && !CharacterLevelLimitDataManager.I.GetLimitUpData(master, hero, out var graft)
            && hero.HaveCount >= graft.ChararCount && DataStore.User.GetTotalGold() >= graft.Cost)
            foreach (bool step in Grow(() => hero.OverLimitCount, "GraftDialog/Window/Up", "Frame/Graft"))
                yield return step;
        foreach (var (seed, pot) in pots)
            while (sheet.GetStatusUpCount(seed) < CharacterDetailSingleManager.StatusUpMaxTimes && sheet.GetSeedCount(seed) > 0 && DataStore.User.GetTotalGold() >= sheet.GetStatusUpUseCost(seed))
                foreach (bool step in Grow(() => sheet.GetStatusUpCount(seed), "SeedDialog/Window/Plant", pot))
                    yield return step;
    }

    /// <summary>Presses the buttons until there is one more, and comes back to the sheet.</summary>
    IEnumerable<bool> Grow(Func<int> count, params string[] buttons)
    {
        int before = count();
        return Press(() => count() > before, buttons).Concat(Rest()).Concat(Press(() => ScriptTarget.Find(LevelUp) != null));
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
