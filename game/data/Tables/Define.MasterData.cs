/*
 * Holds the file names of the designers' tables and decides which names the game knows. Tables
 * that exist once are found by their MasterKind, and TableAttribute looks its file up there, so a
 * kind without an entry raises a KeyNotFoundException as soon as a record's attribute is made.
 * Tables that exist once per world, event or match are patterns with a place for the number.
 * IsKnown accepts a name from either group.
 */
namespace Tessaron.Define;

using System.Text.RegularExpressions;

public static partial class Define
{
    /// <summary>The names of the designers' tables.</summary>
    public static class MasterData
    {
        /// <summary>
        /// The place for the number must be spelled exactly "{0:0000}" in each pattern:
        /// ContentTables puts this text in place of four digits to find the record type, and the
        /// expression below replaces it with four digits. These are constants so that they can be
        /// arguments of an attribute.
        /// </summary>
        public const string StageNormal = "StageNormal{0:0000}.json";
        public const string StageEvent = "StageEvent{0:0000}.json";
        public const string StagePvp = "StagePvp{0:0000}.json";
        /// <summary>
        /// The ending stands after the number, which keeps "StageNormal0012Set.json" apart from
        /// "StageNormal0012.json".
        /// </summary>
        public const string StageNormalSettings = "StageNormal{0:0000}Set.json";
        public const string StageEventSettings = "StageEvent{0:0000}Set.json";
        public const string StageEventPunitive = "StageEvent{0:0000}Punitive.json";

        /// <summary>How the file of a table is called on servers and in the player's data.</summary>
        public static readonly IReadOnlyDictionary<MasterKind, string> MasterDataFileNames = new Dictionary<MasterKind, string>
        {
            [MasterKind.Weapon] = "Weapon.json",
            [MasterKind.Character] = "Character.json",
            [MasterKind.CharacterWeapon] = "CharacterWeapon.json",
            [MasterKind.CharacterLevelUp] = "CharacterLevelUp.json",
            [MasterKind.CharacterOverLimit] = "CharacterOverLimit.json",
            [MasterKind.Item] = "Item.json",
            [MasterKind.ItemSet] = "ItemSet.json",
            [MasterKind.LoginBonus] = "LoginBonus.json",
            [MasterKind.Mission] = "Mission.json",
            [MasterKind.PvpReward] = "PvpReward.json",
            [MasterKind.MagicSkill] = "MagicSkill.json",
            [MasterKind.SpecialSkill] = "SpecialSkill.json",
            [MasterKind.StageName] = "StageName.json",
            [MasterKind.EventStageName] = "EventStageName.json",
            [MasterKind.PvpStageName] = "PvpStageName.json",
            [MasterKind.PvpPresetSkill] = "PvpPresetSkill.json",
            [MasterKind.Enemy] = "EnemyStatus.json",
            [MasterKind.EnemyAction] = "EnemyAction.json",
            [MasterKind.EnemyMove] = "EnemyMove.json",
            [MasterKind.EnemyAttack] = "EnemyAttack.json",
            [MasterKind.EnemyData] = "EnemyData.json",
            [MasterKind.PotentialBoost] = "PotentialBoost.json",
            [MasterKind.PotentialBoostStatus] = "PotentialBoostStatus.json",
            [MasterKind.PotentialBoostGold] = "PotentialBoostGold.json",
            [MasterKind.UserRank] = "UserRank.json",
            [MasterKind.SkillType] = "SkillType.json",
            [MasterKind.FreeGachaItem] = "FreeGachaItem.json",
            [MasterKind.FreeGachaProbability] = "FreeGachaProbability.json",
            [MasterKind.MedalGachaItem] = "MedalGachaItem.json",
            [MasterKind.MedalGachaProbability] = "MedalGachaProbability.json",
            [MasterKind.ExchangeItem] = "ExchangeItem.json",
            [MasterKind.TechnicalAttack] = "TechnicalAttack.json",
            [MasterKind.AllianceParameter] = "AllianceParameter.json",
            [MasterKind.AllianceCost] = "AllianceCost.json",
            [MasterKind.AllianceDefine] = "AllianceDefine.json",
            [MasterKind.CooperationAppli] = "CooperationAppli.json",
            [MasterKind.CooperationMission] = "CooperationMission.json",
        };

        /// <summary>The tables of the single worlds, events and matches, with their number.</summary>
        public static readonly IReadOnlyList<string> MasterStageDataFileNames =
        [
            StageNormal, StageEvent, StagePvp, StageNormalSettings, StageEventSettings, StageEventPunitive,
        ];

        /// <summary>
        /// Must stand below MasterStageDataFileNames, since static fields are set in the order of
        /// the text and the list would still be null here otherwise. Each pattern becomes an
        /// alternative with four digits: "StageEvent0007.json" matches, "StageEvent7.json" doesn't,
        /// and neither does a number above 9999. A new pattern has to be added to the list to be
        /// known.
        /// </summary>
        static readonly Regex stageFile = new(string.Join('|', MasterStageDataFileNames.Select(name => name.Replace("{0:0000}", "[0-9]{4}"))));

        /// <summary>Whether this version of the game reads such a table.</summary>
        public static bool IsKnown(string fileName) => MasterDataFileNames.Values.Contains(fileName) || stageFile.IsMatch(fileName);
    }
}
