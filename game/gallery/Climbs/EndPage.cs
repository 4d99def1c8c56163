/*
 * Looks on each frame for a battle that is being played and has its resources loaded, then does
 * all its work in that one frame: it pays the hero, hands over the finds, stores a cleared stage
 * and ends the battle. The object is kept through scene changes, so the page can start before the
 * battle exists.
 */
namespace Tessaron.Gallery;

using Tessaron.Battle;
using Tessaron.Battle.Stage;
using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using TreasureData = Tessaron.Battle.Item.TreasureData;

/// <summary>Ends the next battle at once with a sack of finds: "Ends/Clear" at the top of the world, "Ends/Fall" on its way.</summary>
public sealed class EndPage : Component
{
    const int Gold = 1240, Experience = 200;

    protected override void OnStarted() => Object.KeepForEver();

    protected override void OnFrame()
    {
        if (Scene.Find<BattleManager>() is not { IsPlayBattle: true } battle || !BattleUtility.I.IsResourceLoadComplete)
            return;
        var hero = battle.PlayerObject;
        hero.AddMoney(Gold);
        hero.PutExperiencePoint(Experience);
        foreach (var find in FindTreasures())
            hero.AddTreasureData(find);
        // Has to follow the loop, or there would be no finds yet to collect.
        hero.TreasureAllGetting();
        DataStore.Stage.SaveStage(new() { Id = 1, Difficulty = 1, StageKind = StageKind.NormalStage, ClearCount = 1, BestClearTime = 400 });
        var stage = (BattleStageManager)BattleUtility.I.Stage;
        // Only "Fall" goes straight to the result; any other name, not just "Clear", skips the
        // stage.
        if (GalleryMenu.FirstPage == "Fall")
            battle.uIManager.ResultStart();
        else
            stage.StageSkip();
        // Without this the next frame would pay and end the battle again.
        Object.Destroy();
    }

    /// <summary>Some lie open, the others in chests of all kinds.</summary>
    static IEnumerable<TreasureData> FindTreasures()
    {
        var weapons = BattleUtility.I.WeaponDataList;
        yield return new(DropRare.Rare, ItemType.Weapon, weapons[^1].Id, 1, isTreasureBox: false, isGetting: false);
        yield return new(DropRare.Normal, ItemType.Gem, 0, 20, isTreasureBox: false, isGetting: false);
        // Nine chests whose rarity runs through 1, 2, 3. Every third one, at i = 2, 5 and 8, holds
        // one weapon, the other six 500 money each, so the weapon list needs at least nine
        // entries.
        for (int i = 0; i < 9; i++)
            yield return new(
                (DropRare)(1 + i % 3), i % 3 == 2 ? ItemType.Weapon : ItemType.Money, i % 3 == 2 ? weapons[i].Id : 0, i % 3 == 2 ? 1 : 500, isTreasureBox: true, isGetting: false);
    }
}
