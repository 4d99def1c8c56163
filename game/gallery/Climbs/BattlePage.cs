namespace Tessaron.Gallery;

using System.Globalization;
using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.MainMenu;
using Tessaron.Util;

/// <summary>
/// Leads straight into a battle, with the designers' tables as they are now. "BattleStart/3.7" begins on floor 7 of world 3,
/// "BattleStart/3.7.2" at its second difficulty, "BattleStart/3.7.2.72" there on map 72, "BattleStart/Quest 3.4.2" does the same in a quest.
/// </summary>
public sealed class BattlePage : Component
{
    public const string Quest = "Quest ";

    /// <summary>Players come to quests once they have won a world, and to harder ones after as many as harder worlds need.</summary>
    const int WorldBesideQuests = 2;

    public int World = 1, Difficulty = 1;

    protected override void OnStarted()
    {
        if (!FreshTables.Take())
            return;
        string wanted = GalleryMenu.FirstPage;
        bool isQuest = wanted.StartsWith(Quest, StringComparison.Ordinal);
        int[] place = [.. (isQuest ? wanted[Quest.Length..] : wanted).Split('.', StringSplitOptions.RemoveEmptyEntries).Select(ReadNumber)];
        int stage = place.ElementAtOrDefault(0) is > 0 and var number ? number : World, floor = place.ElementAtOrDefault(1), map = place.ElementAtOrDefault(3);
        int difficulty = place.ElementAtOrDefault(2) is > 0 and var wish ? wish : Difficulty;
        bool isNew = !NewPlayer.Exists;
        GalleryPlayer.Create();
        if (isNew)
            Veteran.Grow(isQuest ? WorldBesideQuests : stage, difficulty);
        NewPlayer.FillEmptyDeck();
        if (place is [> 0, ..])
            DataStore.Battle.DeleteSuspendBattleData();
        GalleryPlayer.LearnKnacks();
        Director.I.TempData.Add(TempKey.MainMenuToBattle,
            (stage, difficulty, isQuest ? StageKind.EventStage : StageKind.NormalStage));
        Director.I.Scene.ChangeScene(SceneName.Battle, saveFlag: false);
        if (floor > 1 || map > 0)
            Director.I.StartRoutine(Veteran.GoTo(Math.Max(floor, 1), map));
    }

    /// <summary>Other scenes begin a battle, too, and their pages are called otherwise.</summary>
    static int ReadNumber(string text) => int.TryParse(text, CultureInfo.InvariantCulture, out int number) ? number : 0;
}
