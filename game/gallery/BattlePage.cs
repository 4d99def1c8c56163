namespace Tessaron.Gallery;

using System.Globalization;
using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.MainMenu;
using Tessaron.Util;

/// <summary>Leads straight into a battle, with the designers' tables as they are now; "BattleStart/Quest 3" into a quest.</summary>
public sealed class BattlePage : Component
{
    const string Quest = "Quest ";

    public int World = 1, Difficulty = 1;

    protected override void OnStarted()
    {
        if (!FreshTables.Take())
            return;
        GalleryPlayer.Create();
        NewPlayer.FillEmptyDeck();
        LearnKnacks();
        string wanted = GalleryMenu.FirstPage;
        bool isQuest = wanted.StartsWith(Quest, StringComparison.Ordinal);
        int stage = isQuest ? int.Parse(wanted.AsSpan(Quest.Length), CultureInfo.InvariantCulture) : World;
        Director.I.TempData.Add(TempKey.MainMenuToBattle, (stage, Difficulty, isQuest ? StageKind.EventStage : StageKind.NormalStage));
        Director.I.Scene.ChangeScene(SceneName.Battle, saveFlag: false);
    }

    /// <summary>Players learn them one by one; here all can be tried.</summary>
    static void LearnKnacks()
    {
        var hero = DataStore.Character.GetCharacter(DataStore.Character.GetSelectedCharacterId())!;
        hero.OpenTechnicalAttacks = [.. hero.OpenTechnicalAttacks.Select(_ => true)];
        DataStore.Character.SaveCharacter(hero);
        DataStore.Battle.SaveTechnicalAttackTutorial(true);
    }
}
