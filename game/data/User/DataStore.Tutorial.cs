/*
 * Keeps the player's progress through the lessons as one record among the saved values of the user
 * file. Reading goes through GetTutorial, with a new record standing in when none is saved.
 * Writing replaces the record as a whole, so a change to one flag means reading the record,
 * setting the flag and saving it again, as SaveFirstBattleClear does.
 */
namespace Tessaron.Data;

using Tessaron.Define;
using Tessaron.Engine;

public static partial class DataStore
{
    /// <summary>Which lessons the player has had.</summary>
    public static class Tutorial
    {
        static readonly SavedValues<UserDataKind> values = new(Define.SaveFileName.UserFile, Define.KeyName);

        /// <summary>Null before the first was saved.</summary>
        public static UserTutorialData? GetTutorial() => values.GetRecord<UserTutorialData>(UserDataKind.Tutorial);

        /// <summary>
        /// The new record isn't saved here: a change to it is lost unless it is passed to
        /// SetTutorialData.
        /// </summary>
        public static UserTutorialData GetTutorialData() => GetTutorial() ?? new();

        /// <summary>
        /// Overwrites every flag, so the data should come from a recent GetTutorialData; an older
        /// record would bring back its old flags.
        /// </summary>
        public static void SetTutorialData(UserTutorialData data) => values.SetRecord(UserDataKind.Tutorial, data);

        public static bool GetFirstBattleClear() => GetTutorialData().FirstBattleClear;

        /// <summary>
        /// For a player without a saved record this also stores the starting values of all other
        /// flags.
        /// </summary>
        public static void SaveFirstBattleClear(bool isClear)
        {
            var data = GetTutorialData();
            data.FirstBattleClear = isClear;
            SetTutorialData(data);
        }
    }
}

/// <summary>The lessons of the game: true for those that are over, be it that a player from before them never needs them.</summary>
public sealed class UserTutorialData
{
    /// <summary>
    /// The short keys name the values in the saved record, so they must stay as they are and differ
    /// from each other.
    /// </summary>
    [JsonKey("a")] public bool FirstBattleClear;
    /// <summary>
    /// Starts as true, as do a few flags below, so for a new player it already counts as over until
    /// something sets it to false.
    /// </summary>
    [JsonKey("b")] public bool DeckOpenDialog = true;
    [JsonKey("b1")] public bool DeckTutorial;
    [JsonKey("b2")] public bool DeckArrow;
    [JsonKey("ba")] public bool CharacterSelectTutorial;
    [JsonKey("bb")] public bool CharacterDetailTutorial;
    [JsonKey("bc")] public bool CharacterLevelUpTutorial;
    [JsonKey("bd")] public bool CharacterMagicSkillTutorial;
    [JsonKey("be")] public bool CharacterTechnicalAttackTutorial;
    [JsonKey("bf")] public bool CharacterPowerUpMoveTutorial = true;
    [JsonKey("c")] public bool MissionDialog;
    [JsonKey("d")] public bool FreeGachaOpenDialog = true;
    [JsonKey("d1")] public bool FreeGachaTutorial;
    [JsonKey("e")] public bool SaleOpenDialog;
    [JsonKey("e1")] public bool SaleTutorial;
    [JsonKey("f")] public bool EventQuestDialog;
    [JsonKey("f1")] public bool EventQuestTutorial;
    [JsonKey("g")] public bool WeaponUpOpenDialog;
    [JsonKey("g1")] public bool WeaponUpTutorial;
    [JsonKey("h")] public bool PotentialBoostOpenDialog;
    [JsonKey("h1")] public bool PotentialBoostTutorial;
    [JsonKey("ha")] public bool AllianceBoostOpenDialog;
    [JsonKey("ha1")] public bool AllianceBoostTutorial;
    [JsonKey("i")] public bool PvpOpenDialog;
    [JsonKey("i1")] public bool PvpOpenTutorial;
    [JsonKey("j")] public bool ItemExchangeOpenDialog;
    [JsonKey("j1")] public bool ItemExchangeTutorial;
    [JsonKey("k")] public bool OverLimitOpenDialog;
    [JsonKey("k1")] public bool OverLimitCharacterTutorial;
    [JsonKey("k2")] public bool OverLimitWeaponTutorial;
    [JsonKey("l")] public bool DifficultySelectionOpenDialog;
    [JsonKey("m")] public bool SeedTutorial;
    [JsonKey("n")] public bool PunitiveForceQuest;
    [JsonKey("n1")] public bool PunitiveForceClear;
    [JsonKey("n2")] public bool PunitiveForceDialog;
    [JsonKey("n3")] public bool PunitiveForceTutorial;
    /// <summary>
    /// This flag and the five after it start as true, but the constructor with isDone overwrites
    /// them.
    /// </summary>
    [JsonKey("o1")] public bool GachaPresentDialog = true;
    [JsonKey("o2")] public bool GachaTutorial = true;
    [JsonKey("o3")] public bool GachaToDeckEdit = true;
    [JsonKey("o4")] public bool GachaDeckEditToHome = true;
    [JsonKey("o5")] public bool GachaHomeDialog = true;
    [JsonKey("o6")] public bool GachaBattleConfirmationDialog = true;

    /// <summary>
    /// Has to be written out because the constructor below takes away the implicit one, and
    /// GetTutorialData calls it.
    /// </summary>
    public UserTutorialData() { }

    /// <param name="isDone">For all lessons but those about the deck and the free gacha, which open by themselves.</param>
    public UserTutorialData(bool isDone)
    {
        // DeckOpenDialog and FreeGachaOpenDialog are the two left out, and keep their starting
        // true whatever isDone is. Passing false is not the same as the constructor without
        // parameters: CharacterPowerUpMoveTutorial and the six flags from GachaPresentDialog on
        // become false here but are true there. A new flag must be added to this chain, or it
        // keeps its starting value even for a player who is done.
        FirstBattleClear = DeckTutorial = DeckArrow = CharacterSelectTutorial = CharacterDetailTutorial =
            CharacterLevelUpTutorial = CharacterMagicSkillTutorial = CharacterTechnicalAttackTutorial =
            CharacterPowerUpMoveTutorial = MissionDialog = FreeGachaTutorial = SaleOpenDialog = SaleTutorial =
            EventQuestDialog = EventQuestTutorial = WeaponUpOpenDialog = WeaponUpTutorial = PotentialBoostOpenDialog =
            PotentialBoostTutorial = AllianceBoostOpenDialog = AllianceBoostTutorial = PvpOpenDialog = PvpOpenTutorial =
            ItemExchangeOpenDialog = ItemExchangeTutorial = OverLimitOpenDialog = OverLimitCharacterTutorial =
            OverLimitWeaponTutorial = DifficultySelectionOpenDialog = SeedTutorial = PunitiveForceQuest =
            PunitiveForceClear = PunitiveForceDialog = PunitiveForceTutorial = GachaPresentDialog = GachaTutorial =
            GachaToDeckEdit = GachaDeckEditToHome = GachaHomeDialog = GachaBattleConfirmationDialog = isDone;
    }
}
