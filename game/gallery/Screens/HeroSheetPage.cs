namespace Tessaron.Gallery;

using System.Numerics;
using Tessaron.Character;
using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.MainMenu;
using Tessaron.Util;
using Define = Tessaron.Define.Define;

/// <summary>
/// Opens the sheet of any hero for a player who has plenty of everything: "HeroSheets/801" at level 1, "HeroSheets/801 25" at level 25,
/// "HeroSheets/801 album" the sheet to look at, "HeroSheets/801 knack" what explains a knack, "HeroSheets/101 lesson" the lesson,
/// "HeroSheets/101 seeds" that about seeds.
/// </summary>
public sealed class HeroSheetPage : Component
{
    const int Gold = 500_000, Things = 120, Twins = 3, Rank = 30;

    /// <summary>Where the medal would be, near a corner of the screen.</summary>
    static readonly Vector2 tapped = new(-7, 4);

    protected override void OnStarted()
    {
        if (!FreshTables.Take())
            return;
        string[] words = GalleryMenu.FirstPage.Split(' ');
        _ = int.TryParse(words[0], out int id);
        _ = int.TryParse(words[^1], out int level);
        Director.I.UserCommon.Init();
        var items = ItemPatternBehaviourManager.I;
        items.Init();
        if (DataStore.User.GetTotalGold() < Gold)
            items.AddItemToUser([new(ItemType.Money, 0, Gold), .. items.ItemDataDic.Values.Select(item => new ItemPatternData(item.ItemType, item.Id, Things))]);
        DataStore.User.SetUserRank(Rank);
        DataStore.Tutorial.SetTutorialData(new(isDone: words[^1] != "lesson") { SeedTutorial = words[^1] != "seeds" });
        DataStore.Character.SaveCharacter(new()
        {
            Id = id > 0 ? id : Define.CharacterStartId,
            Level = words.Length > 1 && level > 0 ? level : 1,
            HaveCount = Twins,
        });
        CommonBehaviourManager.I.Init();
        var heroes = CharacterBehaviourManager.I;
        heroes.Init();
        var master = heroes.GetCharaData(id);
        if (words[^1] == "album")
            heroes.OnOpenDetails(master, GalleryReturn.Leave);
        else if (words[^1] == "knack")
            heroes.OpenTechnicalAttackDetailDialog(heroes.TechnicalDataDic[master.TechnicalAttackList[0].TechnicalAttackId], tapped);
        else
            heroes.OnOpenDetails(heroes.GetUserCharaData(master.Id), master, GalleryReturn.Leave);
    }
}
