namespace Tessaron.Autoplay;

using Tessaron.AllianceBoost;
using Tessaron.Battle;
using Tessaron.Character;
using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Util;
using Tessaron.Weapon;

// Heroes learn, and what they have learned lets fruit ripen.
public sealed partial class DailyRound
{
    /// <summary>The next one; at a fork both cost the same.</summary>
    static bool IsFruitPaid => new AllianceBoard(new()) is var board && board.GetOffer(board.Group.Progress).IsEnabled;

    /// <summary>Raises the heroes who don't climb, and opens one fruit after another while the points last.</summary>
    public IEnumerable<bool> RipenFruit()
    {
        if (!DataStore.Tutorial.GetTutorialData().AllianceBoostOpenDialog)
            yield break;
        var carried = ListCarriedKinds();
        foreach (bool step in Press(() => Scene.IsLoaded(nameof(SceneName.AllianceBoost)), "Potentials/Alliance", "Foot/Pages/Potential").Concat(Rest()).Concat(RaiseOthers()))
            yield return step;
        while (IsFruitPaid)
        {
            int points = AllianceBoard.StockAp;
            foreach (bool step in Press(() => AllianceBoard.StockAp < points, "Ripen", ChooseSide(carried)))
                yield return step;
        }
        foreach (bool step in Press(() => Scene.IsLoaded("MainMenu"), "Back").Concat(GoHome()))
            yield return step;
    }

    static List<AllianceTarget> ListCarriedKinds()
    {
        var store = WeaponBehaviourManager.I;
        return [.. DataStore.Weapon.GetDeck(DataStore.Weapon.GetDeckIndex())!.IndexList.Select(store.GetUserWeapon)
            .Where(weapon => !weapon.IsDummy).Select(weapon => BattleAllianceBoostData.GetAllianceTarget(store.GetWeapon(weapon.WeaponId).WeaponType))];
    }

    /// <summary>At a fork, the fruit that strengthens most of what he carries.</summary>
    static string ChooseSide(List<AllianceTarget> carried)
    {
        var board = new AllianceBoard(new());
        return CountFor(board.Group.LUp) >= CountFor(board.Group.LDown) ? "Upper" : "Lower";

        int CountFor(int fruit) => carried.Count(target => target == board.DataOf(fruit).Target);
    }

    /// <summary>Whoever isn't away learns with what the climber has left, the one who has learned least first.</summary>
    IEnumerable<bool> RaiseOthers()
    {
        const string List = "Teachers/Window/List";
        foreach (bool step in Press(() => ScriptTarget.Find(List) != null, "Learners").Concat(Rest()))
            yield return step;
        while (FindLearner() is >= 0 and var place)
            foreach (bool step in PressIn(List, $"{List}/Content/{place}", () => ScriptTarget.Find(LevelUp) != null).Concat(Learn(LevelsInARow)).Concat(Tend())
                .Concat(Press(() => ScriptTarget.Find(List) != null, LeaveHero)).Concat(Rest()))
                yield return step;
        foreach (bool step in Press(() => ScriptTarget.Find("Info") != null, "Teachers/Window/Close"))
            yield return step;
    }

    static int FindLearner()
    {
        var away = DataStore.PunitiveForce.GetAllSortieCharacters();
        return Scene.Find<ReleaseRateDialog>()!.Heroes.ToList().FindLastIndex(hero => !away.Contains(hero.Id) && CanLearn(CharacterBehaviourManager.I.GetUserCharaData(hero.Id)));
    }
}
