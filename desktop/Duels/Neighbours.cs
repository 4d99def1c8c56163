/*
 * Fetches ranked players from the servers and can put one's equipment in place of the player's
 * own. Login and List wait for their answers by running frames, so the game loop must have
 * started. Become writes only to DataStore; a caller who wants the servers to know the deck sends
 * it afterwards, as LeagueCount does.
 */
namespace Tessaron.Desktop;

using R3;
using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Network;

/// <summary>Those whom the game plays, as opponents and to be played by.</summary>
static class Neighbours
{
    /// <summary>An account that nobody keeps may ask for them.</summary>
    public static void Login()
    {
        bool isIn = false;
        // The login uses the new account directly and doesn't store its id and password in
        // DataStore.
        UserRestClient.CreateUser("", account => RestClient.AppApi.Login(new(account.Id, account.Password, 1, 0)).Subscribe(_ => isIn = true), null);
        while (!isIn)
            GameLoop.RunFrame();
    }

    public static List<PvpUserData> List(PvpClass pvpClass)
    {
        // Null means that no answer has come yet; an empty ranking ends the waiting as well.
        List<PvpUserData>? found = null;
        PvpRestClient.GetPvpRanking(pvpClass, false, ranking => found = ranking.ListUser.ConvertAll(user => new PvpUserData(user)), null);
        while (found == null)
            GameLoop.RunFrame();
        return found;
    }

    /// <summary>The player of this game fights with somebody's hero, basket and potentials from now on.</summary>
    public static void Become(PvpUserData side)
    {
        var hero = side.DeckCharacterData;
        DataStore.Character.SaveCharacter(new()
        {
            Id = hero.Id, Level = hero.Level, OverLimitCount = hero.OverLimitCount, OpenMagicSkills = [.. hero.OpenMagicSkills], OpenTechnicalAttacks = [.. hero.OpenTechnicalAttacks],
            UpCountHp = hero.UpCountHp, UpCountAttack = hero.UpCountAttack, UpCountLuck = hero.UpCountLuck,
        });
        DataStore.Character.SaveSelectedPvpCharacterId(hero.Id);
        // Weapons are numbered from 0 by their place, and the deck below refers to these numbers:
        // three weapons give 0, 1 and 2 in both.
        DataStore.Weapon.SaveAllWeaponList([.. side.DeckWeaponSlotList.Select((weapon, place) => new UserWeaponData
        {
            Index = place, WeaponId = weapon.WeaponId, WeaponLevel = weapon.WeaponLevel, LimitBreak = weapon.LimitBreak,
        })]);
        DataStore.Weapon.SaveAllDeckList([new() { DeckIndex = DataStore.Weapon.GetPvpDeckIndex(), IndexList = [.. Enumerable.Range(0, side.DeckWeaponSlotList.Count)] }]);
        DataStore.PotentialBoost.SaveAllPotentialBoost([.. side.DeckPotentialBoostSlotList.Select(boost => new UserPotentialBoostData { Id = boost.PotentialBoostId, Level = boost.PotentialBoostLevel })]);
    }
}
