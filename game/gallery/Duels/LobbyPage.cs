namespace Tessaron.Gallery;

using System.Globalization;
using Tessaron.Data;
using Tessaron.Data.Network;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.PvpTop;
using Tessaron.Util;
using Tessaron.Weapon;

/// <summary>
/// Leads into the lobby of the duels: "Lobby" through the gate, with the lesson; "Lobby/Rivals", "Lobby/Friends" and "Lobby/Basket" to its
/// screens, "Lobby/Rivals 0" and "Lobby/Friends 100" with so many people. <see cref="LeagueScreens"/> has those about the league.
/// "Lobby/Friends 0, Ladder 4" shows one after the other and takes a picture of each.
/// </summary>
public sealed class LobbyPage : LoggedInPage
{
    const int Tickets = 8;

    /// <summary>Until a screen has come to rest, in seconds.</summary>
    const float Look = 2.5f;

    protected override UserTutorialData Lessons => new(isDone: true) { PvpOpenTutorial = GalleryMenu.FirstPage != "" };

    protected override void Enter() => StartRoutine(ShowAll());

    IEnumerator<Wait> ShowAll()
    {
        Prepare();
        string[] screens = GalleryMenu.FirstPage.Split(", ");
        foreach (string screen in screens)
        {
            // The one before would be opened again.
            Director.I.TempData.Remove(TempKey.ToPvpTop);
            Director.I.Scene.ChangeScene(SceneName.PvpTop, saveFlag: true);
            if (screen == "")
                break;
            while (Scene.IsChanging || PvpTopDataManager.IsNull || !Director.I.BackKey.IsEnabled)
                yield return Wait.NextFrame;
            string[] words = screen.Split(' ');
            Show(words[0], words.Length > 1 ? int.Parse(words[1], CultureInfo.InvariantCulture) : null);
            if (screens.Length == 1)
                break;
            yield return Wait.RealSeconds(Look);
            WindowPictures.Take(screen);
        }
        Object.Destroy();
    }

    /// <summary>Somebody with a basket who has just spent some tickets.</summary>
    static void Prepare()
    {
        GalleryPlayer.Create();
        var store = WeaponBehaviourManager.I;
        var deck = DataStore.Weapon.GetDeck(DataStore.Weapon.GetPvpDeckIndex())!;
        var slots = new DeckSlots(store, deck.IndexList);
        foreach (var weapon in store.UserWeaponDataList.Where(weapon => !weapon.IsDummy && slots.SlotOf(weapon) < 0).ToList())
            if (!slots.IsFull)
                slots.Add(weapon);
        DataStore.Weapon.SaveDeck(deck.DeckIndex, deck);
        DataStore.PvpBattle.SaveTicketCount(TicketType.Normal, Tickets);
        DataStore.PvpBattle.SaveTicketTime(Director.I.UserCommon.GetNowLocalTime());
    }

    static void Show(string screen, int? count)
    {
        if (screen == "Main" || LeagueScreens.Show(screen, count))
            return;
        var lobby = Scene.Find<PvpTopManager>()!;
        lobby.CloseScene(PvpTopManager.SceneType.Main);
        if (screen == "Basket")
            lobby.ChangeSceneType(PvpTopManager.SceneType.DeckEdit);
        else if (count == null)
            lobby.ChangeSceneType(screen == "Friends" ? PvpTopManager.SceneType.ChooseMatchingFriend : PvpTopManager.SceneType.ChooseMatchingPlayer);
        else if (screen == "Friends")
            Scene.Find<ChooseMathcingFriendsManager>()!.OpenScene(Invite(count.Value));
        else
            Scene.Find<ChooseMatchingPlayerManager>()!.OpenScene(Invite(count.Value));
    }

    /// <summary>People of all classes and languages, some with long names.</summary>
    internal static List<PvpOtherUserData> Invite(int count)
    {
        string[] names = ["Tansy", "モミジのおばあちゃん", "달콤한모과나무", "<b>Quince</b>", "小小的枇杷樹", "The Extraordinary Sorrel"];
        LocalizeType[] languages = [LocalizeType.English, LocalizeType.Japanese, LocalizeType.Korean, LocalizeType.English, LocalizeType.TraditionalChinese, LocalizeType.English];
        var heroes = DataStore.Character.LoadMaster();
        return [.. Enumerable.Range(0, count).Select(i => new PvpOtherUserData
        {
            UserId = $"{i:000000000}", UserName = names[i % names.Length], LocalizeType = languages[i % names.Length], UserRank = 9 + i * 7 % 90,
            CombatPoint = 1_200 + i * 3_777 % 90_000, PvpClassType = (PvpClass)(i % 12 + 1), ClassOrder = i + 1, BattlePoint = Math.Max(0, 120 - i * 60),
            DeckData = new() { CharacterId = heroes[i * 5 % heroes.Count].Id },
        })];
    }
}
