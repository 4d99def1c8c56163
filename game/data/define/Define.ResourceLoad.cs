/*
 * Gathers the patterns from which the keys of assets are made with string.Format. Those under
 * "Assets/AssetBundle" end in a file extension, while those under "BuiltIn" have none. A kind that
 * exists in both groups uses the same folder name and the same holes, so one set of arguments fits
 * either pattern. Some kinds, such as items and stage events, have no built-in pattern.
 */
namespace Tessaron.Define;

public static partial class Define
{
    /// <summary>The keys of assets by kind, with a hole for the name; "Resources" heads those that come with the program.</summary>
    public static class ResourceLoad
    {
        public const string IconWeaponPath = "Assets/AssetBundle/IconWeapon/{0}.png";
        public const string WeaponPath = "Assets/AssetBundle/Weapon/{0}.png";
        public const string IconCharacterPath = "Assets/AssetBundle/IconCharacter/{0}.png";
        /// <summary>
        /// The name fills both the folder and the file, so the two must be equal.
        /// </summary>
        public const string CharacterPath = "Assets/AssetBundle/Character/{0}/{0}_SkeletonData.asset";
        /// <summary>
        /// The first hole needs a number, which it pads to four digits: 12 and "a" give
        /// "StageMapTip/0012/a.asset". A string would pass through without zeros. The folder is
        /// spelled differently from the constant.
        /// </summary>
        public const string StageMapChipPath = "Assets/AssetBundle/StageMapTip/{0:0000}/{1}.asset";
        public const string StageBackGroundPath = "Assets/AssetBundle/StageBackGround/{0}.png";
        public const string StageSelectPath = "Assets/AssetBundle/StageSelect/{0}.png";
        public const string StageEventPath = "Assets/AssetBundle/StageEvent/{0}.png";
        public const string StageMapDataPath = "Assets/AssetBundle/StageMapData/{0}.json";
        public const string EnemyPath = "Assets/AssetBundle/Enemy/{0}/{0}_SkeletonData.asset";
        public const string SpecialSkillPath = "Assets/AssetBundle/SpecialSkill/{0}.png";
        public const string MagicSkillPath = "Assets/AssetBundle/MagicSkill/{0}.png";
        public const string ItemPath = "Assets/AssetBundle/Item/{0}.png";
        public const string ItemSetPath = "Assets/AssetBundle/ItemSet/{0}.png";
        /// <summary>
        /// Music and sound effects share one folder, so a name can stand for only one of them.
        /// </summary>
        public const string BgmPath = "Assets/AssetBundle/Sound/{0}.wav";
        public const string SePath = "Assets/AssetBundle/Sound/{0}.wav";
        public const string GachaTicketBannerPath = "Assets/AssetBundle/GachaTicket/{0}.png";
        public const string IconTechnicalAttackPath = "Assets/AssetBundle/IconTechnicalAttack/{0}.png";
        public const string CooperationTapBannerPath = "Assets/AssetBundle/CooperationTapBanner/{0}.png";

        /// <summary>
        /// The built-in patterns start here; adding an extension to one would make it differ from
        /// the rest of its group.
        /// </summary>
        public const string ResourcesIconWeaponPath = "BuiltIn/IconWeapon/{0}";
        public const string ResourcesWeaponPath = "BuiltIn/Weapon/{0}";
        public const string ResourcesIconCharacterPath = "BuiltIn/IconCharacter/{0}";
        public const string ResourcesCharacterPath = "BuiltIn/Character/{0}/{0}_SkeletonData";
        /// <summary>
        /// Pads like its counterpart above, so it needs a number too.
        /// </summary>
        public const string ResourcesStageMapChipPath = "BuiltIn/StageMapTip/{0:0000}/{1}";
        public const string ResourcesStageBackGroundPath = "BuiltIn/StageBackGround/{0}";
        public const string ResourcesStageMapDataPath = "BuiltIn/StageMapData/{0}";
        public const string ResourcesEnemyPath = "BuiltIn/Enemy/{0}/{0}_SkeletonData";
        public const string ResourcesSpecialSkillPath = "BuiltIn/SpecialSkill/{0}";
        public const string ResourcesMagicSkillPath = "BuiltIn/MagicSkill/{0}";
        public const string ResourcesBgmPath = "BuiltIn/Sound/{0}";
        public const string ResourcesSePath = "BuiltIn/Sound/{0}";
        public const string ResourcesIconTechnicalAttackPath = "BuiltIn/IconTechnicalAttack/{0}";
    }
}
