namespace Tessaron.Gallery;

using System.Globalization;
using Tessaron.AllianceBoost;
using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Util;
using Define = Tessaron.Define.Define;

/// <summary>
/// Leads to the board of the alliance: "Boughs" to the first visit, with points for little more than one bough and a hero who is about
/// to learn more; "Boughs/60" after sixty finished boughs and with plenty of points, "Boughs/1 7" with seven more fruits ripe.
/// </summary>
public sealed class BoughPage : LoggedInPage
{
    const int CompostId = 9, Points = 300, FewPoints = 28, Gems = 400, Gold = 100_000, Compost = 100;

    /// <summary>Each tenth one brings points.</summary>
    const int Level = 9;

    protected override UserTutorialData Lessons => new(isDone: true) { AllianceBoostTutorial = GalleryMenu.FirstPage != "" };

    protected override void Enter()
    {
        ItemPatternBehaviourManager.I.AddItemToUser([new(ItemType.Gem, 0, Gems), new(ItemType.Money, 0, Gold), new(ItemType.Material, CompostId, Compost)]);
        DataStore.Character.SaveCharacterLists(GalleryMenu.FirstPage == ""
            ? [new() { Id = Define.CharacterStartId, Level = Level }]
            : [.. DataStore.Character.LoadMaster().Select((hero, number) => new UserCharacterData { Id = hero.Id, Level = number * Level + 1 })]);
        string[] words = GalleryMenu.FirstPage.Split(' ');
        _ = int.TryParse(words[0], CultureInfo.InvariantCulture, out int boughs);
        _ = int.TryParse(words[^1], CultureInfo.InvariantCulture, out int fruits);
        DataStore.AllianceBoost.SaveAlliancePoint(int.MaxValue);
        Ripen(boughs, words.Length > 1 ? fruits : 0);
        DataStore.AllianceBoost.SaveAlliancePoint(GalleryMenu.FirstPage == "" ? FewPoints : Points);
        base.Enter();
    }

    static void Ripen(int boughs, int fruits)
    {
        var board = new AllianceBoard(new());
        while (board.Group.Number <= boughs)
            if (board.Open(board.Group.Progress)!.IsGroupFinished)
                board.TakeNextGroup();
        for (int i = 0; i < fruits; i++)
            board.Open(board.Group.Progress);
    }
}
