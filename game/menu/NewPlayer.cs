/*
 * Writes the first records of a player into the data store: a hero, weapons, decks, the first
 * world, lesson flags and a few settings. Create runs all steps inside one commit, and the steps
 * share no fields that change; each reads the tables it needs for itself. Create does not ask
 * Exists, which turns true once the hero is saved.
 */
namespace Tessaron.MainMenu;

using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Util;

/// <summary>What every player begins with.</summary>
public static class NewPlayer
{
    /// <summary>
    /// DeckCount sizes both the heroes chosen per deck and the weapon decks, so the two stay in
    /// step. The placeholder range includes both ends.
    /// </summary>
    const int DeckCount = 12, DeckSize = 20, FirstPlaceholder = 100_000, LastPlaceholder = 100_999;

    /// <summary>The gifts for earlier rank-ups, as if they had been given.</summary>
    const int RankUpCompensation = 1;

    /// <summary>The kinds of placeholders that fill a new deck, as many of each.</summary>
    static readonly WeaponType[] deckTypes = [WeaponType.Sword, WeaponType.LargeSword, WeaponType.Spear, WeaponType.Bomb, WeaponType.Magic];

    /// <summary>One weapon of each kind, and a second sword.</summary>
    static readonly int[] startWeapons = [1011, 1021, 2011, 3011, 4021, 5011, 6021, 7011, 8031, 9031];

    public static bool Exists => DataStore.Character.GetCharacterList().Count > 0;

    /// <summary>Saves it all, or nothing.</summary>
    public static void Create() => DataStore.Commit(() =>
    {
        CreateCharacter();
        CreateDecks();
        CreateStage();
        CreateLessons();
        DataStore.Login.SetBeginnerLoginBonusDay(0);
        DataStore.User.SetRankUpCompensation(RankUpCompensation);
        DataStore.User.SetLocalize(Define.SystemLocalize);
    });

    static void CreateCharacter()
    {
        DataStore.Character.SaveCharacter(new() { Id = Define.CharacterStartId, GetDate = Time.Date.ToUnixTimeSeconds() });
        DataStore.Character.SaveDeckSelectedList(Enumerable.Range(0, DeckCount).ToDictionary(deck => deck, _ => Define.CharacterStartId));
    }

    static void CreateDecks()
    {
        var rows = DataStore.Weapon.LoadMaster();
        var placeholders = rows.FindAll(weapon => weapon.Id is >= FirstPlaceholder and <= LastPlaceholder);
        var weapons = rows.FindAll(weapon => startWeapons.Contains(weapon.Id));
        // Placeholders go first, so a weapon's place in that list is also its saved Index. With 3
        // placeholders, 0 to 2 are dummies and the real weapons start at 3.
        DataStore.Weapon.SaveLists([.. placeholders.Concat(weapons).Select((weapon, index) => new UserWeaponData
        {
            Index = index,
            WeaponId = weapon.Id,
            WeaponLevel = 1,
            GetDate = Time.Date.ToUnixTimeSeconds(),
            IsDummy = index < placeholders.Count,
            IsNew = false,
        })]);
        int free = DeckSize - weapons.Count;
        // Real weapons take the first slots, and placeholders fill the rest in even runs of each
        // type. With 10 weapons, free is 10 and place * 5 / 10 gives 0, 0, 1, 1 up to 4, 4: two
        // slots per type, both pointing at the first placeholder of that type.
        int[] slots =
        [
            .. Enumerable.Range(placeholders.Count, weapons.Count),
            .. Enumerable.Range(0, free).Select(place => placeholders.FindIndex(weapon => weapon.WeaponType == deckTypes[place * deckTypes.Length / free])),
        ];
        // Decks count from 0, their names from 1. Each gets its own copy of the slots.
        DataStore.Weapon.SaveDeckList([.. Enumerable.Range(0, DeckCount).Select(deck => new WeaponDeckData
        {
            DeckIndex = deck,
            PageName = $"{Localization.GetText(LocalizeSheet.MainMenu, "CommonList", 41)}{deck + 1}",
            IndexList = [.. slots],
        })]);
        DataStore.Weapon.SaveListMax(Define.MaxWeapon);
    }

    static void CreateStage()
    {
        var world = DataStore.StageName.LoadNormalMaster().Find(world => world is { Id: 1, DifficultyLevel: 1 });
        // Takes the reset numbers from the table, because StageBook wipes progress or times where
        // a record's numbers differ from its row.
        DataStore.Stage.SaveStage(new()
        {
            Id = 1,
            Difficulty = 1,
            StageKind = StageKind.NormalStage,
            ResetNumber = world?.ResetNumber ?? 0,
            TimeResetNumber = world?.TimeResetNumber ?? 0,
        });
        DataStore.Stage.SaveSelectStage(1);
        DataStore.Stage.SaveSelectDifficulty(1);
    }

    /// <summary>Players from before a lesson never get it; a new one gets them all.</summary>
    static void CreateLessons()
    {
        // Changes only the flags named here; the rest keep the values just read.
        var lessons = DataStore.Tutorial.GetTutorialData();
        lessons.CharacterPowerUpMoveTutorial = false;
        lessons.GachaPresentDialog = lessons.GachaTutorial = lessons.GachaToDeckEdit = false;
        lessons.GachaDeckEditToHome = lessons.GachaHomeDialog = lessons.GachaBattleConfirmationDialog = false;
        DataStore.Tutorial.SetTutorialData(lessons);
    }
}
