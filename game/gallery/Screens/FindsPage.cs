/*
 * Makes a throwaway account, loads the gacha scene and plays there the fall of chosen weapons or
 * heroes. OnStarted wires the buttons and logs in; OnFrame waits for the scene's managers, plays
 * what GalleryMenu.FirstPage asks for once, and from then on shows the menu only between two
 * falls. Shake turns a button's name into a filter for FindWeapons or FindHeroes, which create the
 * finds in the player's stock before they play them. When the gacha scene's object is gone, the
 * component destroys itself.
 */
namespace Tessaron.Gallery;

using R3;
using Tessaron.Character;
using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Gacha;
using Tessaron.Gacha.CharacterGacha;
using Tessaron.Gacha.WeaponGacha;
using Tessaron.Network;
using Tessaron.Util;
using Tessaron.Weapon;

/// <summary>
/// Shakes a bough from which falls what is wanted: "Finds/Weapon5" begins with a Legendary weapon, "Finds/Hero3" with a Super Rare hero,
/// "Finds/Wax" with a twin for whom there is no use any more, "Finds/Weapons" and "Finds/Heroes" with ten, "Finds/3051" with weapon or hero 3051. The
/// second time nothing is new.
/// </summary>
public sealed class FindsPage : Component
{
    const int Ten = 10, ManyTwins = 20, Rank = 10;

    /// <summary>Seen while nothing falls. Each of its buttons brings what it is named after.</summary>
    public SceneObject Menu, Kinds;

    /// <summary>
    /// Null until the gacha scene is ready; OnFrame takes this as the sign that the first wish is
    /// still to be played.
    /// </summary>
    SceneObject? finds;

    protected override void OnStarted()
    {
        if (!FreshTables.Take())
            return;
        Object.KeepForEver();
        foreach (var kind in Kinds.Children)
            kind.Get<CommonButton>()!.SetClick(() => Shake(kind.Name));
        Director.I.UserCommon.Init();
        DataStore.User.SetUserRank(Rank);
        DataStore.Tutorial.SetTutorialData(new(isDone: true));
        // An account that nobody keeps.
        UserRestClient.CreateUser("", account => RestClient.AppApi.Login(new(account.Id, account.Password, 1, 0)).Subscribe(_ => Scene.Load(nameof(SceneName.Gacha))), null);
    }

    protected override void OnFrame()
    {
        if (finds == null && !GachaCommonManager.IsNull && !Director.I.Dialog.IsLoadingManual)
        {
            finds = WeaponGachaManager.I.Object;
            // A button's name goes first, then a number: if it is no hero's id, it is taken for a
            // weapon's.
            if (Kinds.Find(GalleryMenu.FirstPage) is { } wanted)
                Shake(wanted.Name);
            else if (int.TryParse(GalleryMenu.FirstPage, out int id))
                if (CharacterBehaviourManager.I.CheckCharaId(id))
                    FindHeroes(1, row => row.Id == id);
                else
                    FindWeapons(1, row => row.Id == id);
        }
        // The menu shows when all children but "Place" are inactive, so no second fall can be
        // started from it during the first.
        if (finds.IsAlive())
            Menu.IsActiveSelf = finds.Children.All(part => part.Name == "Place" || !part.IsActiveSelf);
        else if (finds != null)
            Object.Destroy();
    }

    static void Shake(string kind)
    {
        // The last character is read as a digit, so "Weapon5" gives 5. For names without a digit
        // the result is meaningless, but their cases don't use it.
        var rarity = (Rarity)(kind[^1] - '0');
        switch (kind)
        {
            case "Weapons": FindWeapons(Ten, row => row.EvolutionCount == 0 && row.Id < WeaponBehaviourManager.StartIdDummy); break;
            case "Heroes": FindHeroes(Ten, _ => true); break;
            case "Wax": FindHeroes(1, row => row.Rarity == Rarity.SuperRare, ManyTwins); break;
            case "Waxes": FindHeroes(Ten, row => row.Rarity <= Rarity.SuperRare, ManyTwins); break;
            // Takes the remaining names with a W, so the full names have to stand above it.
            case ['W', ..]: FindWeapons(1, row => row.Rarity == rarity && row.EvolutionCount == 0); break;
            default: FindHeroes(1, row => row.Rarity == rarity); break;
        }
    }

    static void FindWeapons(int count, Func<WeaponData, bool> isWanted)
    {
        WeaponGachaManager.I.RecordWeaponBookIdList();
        var wanted = DataStore.Weapon.LoadMaster().Where(isWanted).ToList();
        // Steps of 7 through the matching rows, starting again at the front, give a mixture: of 30
        // rows the first picks are 0, 7, 14, 21, 28 and 5. At least one row must match, or the
        // remainder divides by zero.
        var weapons = WeaponBehaviourManager.I.CreateWeaponByIdMulti([.. Enumerable.Range(0, count).Select(i => wanted[i * 7 % wanted.Count].Id)], isDebug: false);
        if (count > 1)
            WeaponGachaManager.I.PalyMultiGachaSkeleton(weapons);
        else
            WeaponGachaManager.I.PalySingleGachaSkeleton(weapons[0], 0);
    }

    static void FindHeroes(int count, Func<CharacterData, bool> isWanted, int twinsBefore = 0)
    {
        var heroes = CharacterBehaviourManager.I;
        var wanted = DataStore.Character.LoadMaster().Where(isWanted).Select(row => row.Id).ToList();
        // Every matching hero is given this many times beforehand, so that the one found below is
        // one too many. What is left over here is of no interest.
        if (twinsBefore > 0)
            heroes.CreateCharaByIdMulti([.. wanted.SelectMany(id => Enumerable.Repeat(id, twinsBefore))], out _);
        // Recorded after the twins but before the finds, so the twins count as known and the finds
        // don't get in by themselves.
        CharacterGachaManager.I.RecordCharaBookIdList();
        var found = heroes.CreateCharaByIdMulti([.. Enumerable.Range(0, count).Select(i => wanted[i * 5 % wanted.Count])], out var over);
        if (count > 1)
            CharacterGachaManager.I.PalyMultiGachaSkeleton(found, over);
        else
            CharacterGachaManager.I.PalySingleGachaSkeleton(found[0], 0, over.GetValueOrDefault(found[0].Id));
    }
}
