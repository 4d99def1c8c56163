namespace Tessaron.MainMenu;

using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Util;
using Tessaron.Weapon;

/// <summary>What every player begins with.</summary>
public static class NewPlayer
{
    /// <summary>The gifts for earlier rank-ups, as if they had been given.</summary>
    const int RankUpCompensation = 1;

    const int FirstRank = 1;

    public static bool Exists => DataStore.Character.GetCharacterList().Count > 0;

    /// <summary>With an account of the server.</summary>
    public static void Create(string id, string password) => DataStore.Commit(() =>
    {
        DataStore.User.SetId(id);
        DataStore.UserIdBackUp.SaveId(id);
        DataStore.User.SetPassWord(password);
        Create();
    });

    /// <summary>Saves it all, or nothing. The scene must have a store of weapons.</summary>
    public static void Create() => DataStore.Commit(() =>
    {
        DataStore.User.SetUserRank(FirstRank);
        DataStore.User.SetUserComment(Localization.GetText(LocalizeSheet.MainMenu, "FriendList", 41));
        CreateCharacter();
        CreateBaskets();
        HomeManager.CreateDefaultStage();
        CreateLessons();
        DataStore.Login.SetBeginnerLoginBonusDay(0);
        DataStore.User.SetRankUpCompensation(RankUpCompensation);
        DataStore.User.SetUserCombatPoint(UserCommonManager.GetCombatPoint());
    });

    /// <summary>Puts the best weapons into an empty deck, for whoever is brought somewhere without having been led to a basket.</summary>
    public static void FillEmptyDeck()
    {
        var store = WeaponBehaviourManager.I;
        store.Init();
        if (DataStore.Weapon.GetDeck(DataStore.Weapon.GetDeckIndex()) is not { } deck)
            return;
        var slots = new DeckSlots(store, deck.IndexList);
        if (slots.FirstFree == 0 && slots.Fill(store.UserWeaponDataList).Count > 0)
            DataStore.Weapon.SaveDeckList([deck]);
    }

    static void CreateCharacter()
    {
        DataStore.Character.SaveCharacter(new() { Id = Define.CharacterStartId, GetDate = Time.Date.ToUnixTimeSeconds() });
        DataStore.Character.SaveDeckSelectedList(Enumerable.Range(0, WeaponBehaviourManager.DeckCount).ToDictionary(deck => deck, _ => Define.CharacterStartId));
    }

    /// <summary>Weapons come from the first shake.</summary>
    static void CreateBaskets()
    {
        DataStore.Weapon.SaveListMax(Define.MaxWeapon);
        WeaponBehaviourManager.I.Init();
    }

    /// <summary>Players from before a lesson never get it; a new one gets them all, unless he knows his way already.</summary>
    static void CreateLessons()
    {
        var lessons = DataStore.Tutorial.GetTutorialData();
        if (lessons.DeckArrow)
            return;
        lessons.CharacterPowerUpMoveTutorial = false;
        lessons.GachaPresentDialog = lessons.GachaTutorial = lessons.GachaToDeckEdit = false;
        lessons.GachaDeckEditToHome = lessons.GachaHomeDialog = lessons.GachaBattleConfirmationDialog = false;
        DataStore.Tutorial.SetTutorialData(lessons);
    }
}
