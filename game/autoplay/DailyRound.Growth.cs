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
    const string LevelUp = "HeroSheet/Page/Frame/LevelUp", LeaveHero = "HeroSheet/Page/Frame/Back", OpenTrait = "TraitDialog/Window/Yes";

    /// <summary>From level 5 on heroes learn a trait and a knack for almost nothing. Then they take turns, since the lower levels cost less.</summary>
    const int LevelsInARow = 4;

    /// <summary>What two or three weeks bring: so much a rarer hero may still need to catch up.</summary>
    const long GoldToCome = 300_000;

    /// <summary>Where the seeds grow that are worth their gold. Luck isn't.</summary>
    static readonly (SeedStatus Seed, string Pot)[] pots = [(SeedStatus.Hp, "HpSeeds"), (SeedStatus.Attack, "AttackSeeds")];

    /// <summary>Whoever promises most grows, as far as gold, rank and things allow it; whoever is the strongest today climbs.</summary>
    public IEnumerable<bool> RaiseClimber() =>
        Press(() => IsAt(MainMenuManager.PageIndex.Deck), "Foot/Pages/Deck").Concat(Rest())
            .Concat(Press(() => Scene.IsLoaded(nameof(SceneName.CharacterSelect)), "Change")).Concat(Rest())
            .Concat(RaiseNewcomers())
            .Concat(ChooseBest(Foresee)).Concat(Visit(Learn(int.MaxValue).Concat(Tend()).Concat(Plant())))
            .Concat(ChooseBest(GetStrength))
            .Concat(Press(() => Scene.IsLoaded("MainMenu"), "Choose"))
            .Concat(GoHome());

    /// <summary>Nothing else brings the alliance so many points for so little gold.</summary>
    IEnumerable<bool> RaiseNewcomers()
    {
        if (!DataStore.Tutorial.GetTutorialData().AllianceBoostOpenDialog)
            yield break;
        var away = DataStore.PunitiveForce.GetAllSortieCharacters();
        while (CharacterBehaviourManager.I.GetAllUserChara().Exists(IsNew))
            foreach (bool step in ChooseBest(hero => IsNew(hero) ? 1 : 0).Concat(Visit(Learn(LevelsInARow).Concat(Tend()))))
                yield return step;

        bool IsNew(UserCharacterData hero) => hero.Level <= LevelsInARow && !away.Contains(hero.Id) && CanLearn(hero);
    }

    /// <param name="lessons">On the sheet of the hero who has been chosen.</param>
    IEnumerable<bool> Visit(IEnumerable<bool> lessons) =>
        Press(() => ScriptTarget.Find(LevelUp) != null, "Details").Concat(lessons).Concat(Press(() => ScriptTarget.Find("Details") != null, LeaveHero));

    static long GetStrength(UserCharacterData hero) => (long)CharacterBehaviourManager.I.GetCurrentHp(hero) * CharacterBehaviourManager.I.GetCurrentAttack(hero);

    /// <summary>The hero's strength once the gold of the next weeks has gone into levels. What he has now counts half, or each find that is a little rarer would take the place of one who has learned much.</summary>
    static long Foresee(UserCharacterData hero)
    {
        var grown = new UserCharacterData { Id = hero.Id, Level = hero.Level, OverLimitCount = hero.OverLimitCount, UpCountHp = hero.UpCountHp, UpCountAttack = hero.UpCountAttack };
        var master = CharacterBehaviourManager.I.GetCharaData(hero.Id);
        long gold = DataStore.User.GetTotalGold() + GoldToCome;
        while (!CharacterLevelLimitDataManager.I.GetLevelUpData(master, grown, out var price) && price.UserRank <= DataStore.User.GetUserRank() && (gold -= price.Cost) >= 0)
            grown.Level++;
        return GetStrength(grown) + GetStrength(hero) / 2;
    }

    /// <summary>Of all who aren't away. The bough may be longer than the view, so he looks to and fro along it.</summary>
    IEnumerable<bool> ChooseBest(Func<UserCharacterData, long> worth)
    {
        const int SecondsToItsEnd = 10;
        var away = DataStore.PunitiveForce.GetAllSortieCharacters();
        int best = CharacterBehaviourManager.I.GetAllUserChara().Where(hero => !away.Contains(hero.Id)).MaxBy(worth)!.Id;
        while (FindFace() is var face && face?.IsSelected != true)
        {
            _ = hands.Tap($"Hanging/{face?.Object.Name}") || hands.Scroll("Faces", (int)Time.RealNow / SecondsToItsEnd % 2 == 0 ? -1 : 1) || hands.Greet();
            yield return true;
        }
        foreach (bool step in Rest())
            yield return step;

        CharacterButton? FindFace() => Scene.FindAll<CharacterButton>().Find(button => button.UserCharaData?.Id == best);
    }

    /// <summary>Opens the traits and knacks of the hero on the sheet, and grafts him.</summary>
    IEnumerable<bool> Tend()
    {
        var (sheet, items) = (CharacterDetailSingleManager.I, ItemPatternBehaviourManager.I);
        var (master, hero) = (sheet.CharacterData, sheet.UserCharacterData);
        for (int i = 0; i < master.MagicSkillList.Count; i++)
        {
            var (trait, padlock) = (master.MagicSkillList[i], $"Rows/{i}/Lock");
            if (!hero.OpenMagicSkills[i] && hero.Level >= trait.ReleaseLevel && items.CheckIsEnough(trait.ReleaseItemList))
                foreach (bool step in PressIn("Traits", padlock, () => ScriptTarget.Find(OpenTrait) != null).Concat(Grow(() => hero.OpenMagicSkills.Count(isOpen => isOpen), OpenTrait)))
                    yield return step;
        }
        for (int i = 0; i < master.TechnicalAttackList.Count; i++)
            if (master.TechnicalAttackList[i] is var knack && !hero.OpenTechnicalAttacks[i] && hero.Level >= knack.ReleaseLevel && items.CheckIsEnough(knack.ReleaseItemList))
                foreach (bool step in Grow(() => hero.OpenTechnicalAttacks.Count(isOpen => isOpen), "KnackDialog/Window/Yes", $"Card{i + 1}/Lock", "KnacksTab"))
                    yield return step;
        while (DataStore.Tutorial.GetTutorialData().OverLimitOpenDialog && !CharacterLevelLimitDataManager.I.GetLimitUpData(master, hero, out var graft)
            && hero.HaveCount >= graft.ChararCount && DataStore.User.GetTotalGold() >= graft.Cost)
            foreach (bool step in Grow(() => hero.OverLimitCount, "GraftDialog/Window/Up", "Frame/Graft"))
                yield return step;
    }

    /// <summary>As many seeds as there are.</summary>
    IEnumerable<bool> Plant()
    {
        var sheet = CharacterDetailSingleManager.I;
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

    static bool CanLearn(UserCharacterData hero)
    {
        var master = CharacterBehaviourManager.I.GetCharaData(hero.Id);
        return !CharacterLevelLimitDataManager.I.GetLevelUpData(master, hero, out var price)
            && DataStore.User.GetUserRank() >= price.UserRank && DataStore.User.GetTotalGold() >= price.Cost
            && ItemPatternBehaviourManager.I.GetStockCount(master.LevelUpItemType, master.LevelUpItemId) >= price.ItemCount;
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
