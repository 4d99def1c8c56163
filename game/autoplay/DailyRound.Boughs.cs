namespace Tessaron.Autoplay;

using Tessaron.AllianceBoost;
using Tessaron.Character;
using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Util;

// Heroes learn, and what they have learned lets fruit ripen.
public sealed partial class DailyRound
{
    const int LevelsADay = 3;

    /// <summary>The next one; at a fork either of two.</summary>
    static bool IsFruitPaid => new AllianceBoard(new()) is var board && board.GetOffer(board.Group.Progress).IsEnabled;

    /// <summary>Raises the hero at home who has learned least, and opens one fruit after another while the points last.</summary>
    public IEnumerable<bool> RipenFruit()
    {
        if (!DataStore.Tutorial.GetTutorialData().AllianceBoostOpenDialog)
            yield break;
        foreach (bool step in Press(() => Scene.IsLoaded(nameof(SceneName.AllianceBoost)), "Potentials/Alliance", "Foot/Pages/Potential").Concat(Rest()).Concat(RaiseHero()))
            yield return step;
        while (IsFruitPaid)
        {
            int points = AllianceBoard.StockAp;
            foreach (bool step in Press(() => AllianceBoard.StockAp < points, "Ripen", "Upper"))
                yield return step;
        }
        foreach (bool step in Press(() => Scene.IsLoaded("MainMenu"), "Back").Concat(GoHome()))
            yield return step;
    }

    static bool CanLearn(UserCharacterData hero)
    {
        var master = CharacterBehaviourManager.I.GetCharaData(hero.Id);
        return !CharacterLevelLimitDataManager.I.GetLevelUpData(master, hero, out var price)
            && DataStore.User.GetUserRank() >= price.UserRank && DataStore.User.GetTotalGold() >= price.Cost
            && ItemPatternBehaviourManager.I.GetStockCount(master.LevelUpItemType, master.LevelUpItemId) >= price.ItemCount;
    }

    IEnumerable<bool> RaiseHero()
    {
        const string List = "Teachers/Window/List";
        foreach (bool step in Press(() => ScriptTarget.Find(List) != null, "Learners").Concat(Rest()))
            yield return step;
        // Whoever is on an expedition can't learn meanwhile.
        var away = DataStore.PunitiveForce.GetAllSortieCharacters();
        int least = Scene.Find<ReleaseRateDialog>()!.Heroes.ToList().FindLastIndex(hero => !away.Contains(hero.Id));
        for (string last = $"{List}/Content/{least}"; ScriptTarget.Find(LevelUp) == null;)
        {
            _ = hands.Tap(last) || hands.ScrollDown(List);
            yield return true;
        }
        foreach (bool step in Learn(LevelsADay))
            yield return step;
        foreach (bool step in Press(() => ScriptTarget.Find("Info") != null, LeaveHero, "Teachers/Window/Close"))
            yield return step;
    }
}
