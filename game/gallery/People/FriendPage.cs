/*
 * Logs in, opens the friend scene and shows invented people there. The component survives the
 * scene change because its routine must wait in the new scene until FriendManager has its
 * character data; it destroys itself once the view is requested. The words after the page name
 * choose the view, and any other first word leaves the friend menu as it is. Everybody comes from
 * Invent, which computes a person from a number, so the same arguments give the same person while
 * the tables stay the same.
 */
namespace Tessaron.Gallery;

using System.Globalization;
using Tessaron.Data.Network;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Friend;
using Tessaron.Util;

/// <summary>
/// Leads to the friends: "Friends" to their menu, "Friends/List 50" and "Friends/Requests 3" to lists of so many people, and "Friends/Profile 6 20" to
/// somebody of class 6 with 20 weapons.
/// </summary>
public sealed class FriendPage : Component
{
    const int HalfHour = 1_800;

    static readonly (string Name, LocalizeType Language, string Comment)[] people =
    [
        ("Tansy", LocalizeType.English, "Just hanging around."),
        ("モミジのおばあちゃん", LocalizeType.Japanese, "お茶は、いつでもいれてあります。"),
        ("달콤한모과나무", LocalizeType.Korean, string.Concat(Enumerable.Repeat("사과나무아래서기다려요", 4))[..40]),
        ("小小的枇杷樹", LocalizeType.TraditionalChinese, "掛在樹上，請勿採摘。"),
        ("小小的枇杷树", LocalizeType.SimplifiedChinese, "挂在树上，请勿采摘。挂在树上，请勿采摘。"),
        ("<b>Quince</b>", LocalizeType.English, "<color=red>I'm surprised every time.</color>"),
        ("The Extraordinary Sorrel", LocalizeType.English, "MMMMMMMMMMMMMMMMMMMMMMMMMMMMMMMMMMMMMMMM"),
    ];

    protected override void OnStarted()
    {
        Object.KeepForEver();
        GalleryAccount.LogIn(Enter);
    }

    /// <summary>
    /// The number must not be negative, since its remainders serve as list indexes. For number 20
    /// the name is that of entry 6, the rank is 9 + 140 % 90 = 59 and DifferenceLast is 400 half
    /// hours; ranks stay within 9 to 98.
    /// </summary>
    internal static FriendData Invent(int number, PvpClass pvpClass, int weapons, bool isRequest = false)
    {
        var (name, language, comment) = people[number % people.Length];
        var heroes = FriendManager.I.CharacterDataList;
        var person = new FriendData(
            new()
            {
                UserId = $"{number:000000000}", UserName = name, Comment = comment, LocalizeType = language, Rank = 9 + number * 7 % 90, CombatPoint = 1_200 + number * 3_777 % 90_000,
                DifferenceLast = number * number * HalfHour, CharacterId = heroes[number * 5 % heroes.Count].Id, ClassName = pvpClass.ToString(), IsFriend = !isRequest,
            },
            isRequest);
        person.SetDeckData(new([.. Pack(weapons)], new(heroes[0].Id, 1), [], []));
        return person;
    }

    /// <summary>
    /// The remainder of the id mixes weapons of equal rarity instead of listing them in table
    /// order. Levels fall by 2 for each place, so place 19 has level 22, and a count above 30 would
    /// bring them to zero and below. Fewer weapons in the table give a shorter deck.
    /// </summary>
    static IEnumerable<DeckWeaponSlot> Pack(int count) => FriendManager.I.WeaponDataList
        .OrderByDescending(weapon => weapon.Rarity).ThenBy(weapon => weapon.Id % 17).Take(count)
        .Select((weapon, place) => new DeckWeaponSlot { SlotIndex = place, WeaponId = weapon.Id, WeaponLevel = 60 - place * 2, LimitBreak = place % 4 });

    void Enter()
    {
        Director.I.Scene.ChangeScene(SceneName.Friend, saveFlag: true);
        StartRoutine(Show(GalleryMenu.FirstPage.Split(' ')));
    }

    IEnumerator<Wait> Show(string[] words)
    {
        // The scene change takes several frames, and the manager may exist before its characters
        // are loaded; Invent divides by their number, so an empty list would make it throw.
        while (Scene.IsChanging || FriendManager.IsNull || FriendManager.I.CharacterDataList.Count == 0)
            yield return Wait.NextFrame;
        int number = words.Length > 1 ? int.Parse(words[1], CultureInfo.InvariantCulture) : 3;
        var friends = FriendManager.I;
        switch (words[0])
        {
            case "List":
                friends.MenuInactive(() => friends.ActiveFriendListManager([.. Meet(number, isRequest: false)]));
                break;
            case "Requests":
                friends.MenuInactive(() => friends.ActiveFriendRequestListManager([.. Meet(number, isRequest: true)]));
                break;
            case "Profile":
                int weapons = words.Length > 2 ? int.Parse(words[2], CultureInfo.InvariantCulture) : 20;
                // One number picks both the person and the class here, unlike in the lists.
                friends.MenuInactive(() => friends.OpenFriendDetail(Invent(number, (PvpClass)number, weapons)));
                break;
        }
        Object.Destroy();
    }

    /// <summary>
    /// Classes run from 1 to 12 and begin again, so the thirteenth person has class 1 like the
    /// first.
    /// </summary>
    static IEnumerable<FriendData> Meet(int count, bool isRequest) => Enumerable.Range(0, count).Select(i => Invent(i, (PvpClass)(i % 12 + 1), 10, isRequest));
}
