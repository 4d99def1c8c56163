/*
 * Lists the groups of assets to download, each with a folder, a regular expression for the file
 * names, a group name, a type and a count. Several groups share a folder, such as the three for
 * sound and the three for stage maps, and there only the pattern tells their files apart. The ^
 * before StageMapData_ matters for this: without it the pattern would also match names that begin
 * with EventStageMapData_ or PvpStageMapData_. A quantifier such as {6,6} asks for exactly six
 * digits.
 */
namespace Tessaron.Define;

/// <summary>What the files of a group are.</summary>
public enum ResourceType { None, Sprite, Template, Skeleton, Sound, TextAsset, Tile }

/// <summary>
/// The numbers rise from None at 0 to Complete at 3, so reordering the members would change what a
/// comparison by number means.
/// </summary>
public enum LoadState { None, Wait, Load, Complete }

public static partial class Define
{
    /// <summary>All groups, in the order in which they are downloaded.</summary>
    public static readonly IReadOnlyList<AssetGroupData> AssetGroupDefine =
    [
        new("AssetBundle/Character/", "BattlePlayer_[0-9]{6,6}$", "Character", ResourceType.Skeleton, 10),
        new("AssetBundle/Enemy/", "BattleEnemy_[0-9]{4,4}$", "Enemy", ResourceType.Skeleton, 10),
        new("AssetBundle/Item/", "IconItem_[0-9]{6,6}.png$", "Item", ResourceType.Sprite, 100),
        new("AssetBundle/ItemSet/", "ItemSet_[0-9]{4,4}_.*.png$", "ItemSet", ResourceType.Sprite, 1),
        new("AssetBundle/IconCharacter/", "IconPlayer_[0-9]{6,6}.png$", "IconCharacter", ResourceType.Sprite, 100),
        new("AssetBundle/IconWeapon/", "IconWeapon_[0-9]{6,6}.png$", "IconWeapon", ResourceType.Sprite, 100),
        new("AssetBundle/SpecialSkill/", "IconSpecialSkill_[0-9]{4,4}.png$", "SpecialSkill", ResourceType.Sprite, 100),
        new("AssetBundle/MagicSkill/", "IconMagicSkill_[0-9]{4,4}.png$", "MagicSkill", ResourceType.Sprite, 100),
        new("AssetBundle/Sound/", "BGM.*.wav$", "BGM", ResourceType.Sound, 1),
        new("AssetBundle/Sound/", "SE.*.wav$", "SE", ResourceType.Sound, 10),
        new("AssetBundle/Sound/", "ME.*.wav$", "ME", ResourceType.Sound, 5),
        new("AssetBundle/StageBackGround/", "BattleBG_[0-9]{4,4}.png$", "StageBackGround", ResourceType.Sprite, 5),
        new("AssetBundle/StageSelect/", "BattleStageSelect_[0-9]{4,4}_.*.png$", "StageSelect", ResourceType.Sprite, 5),
        new("AssetBundle/StageEvent/", "EventStageBanner_[0-9]{4,4}.png$", "StageEvent", ResourceType.Sprite, 5),
        new("AssetBundle/StageMapData/", "^StageMapData_.*.json$", "NormalStageMapData", ResourceType.TextAsset, 100),
        new("AssetBundle/StageMapData/", "EventStageMapData_.*.json$", "EventStageMapData", ResourceType.TextAsset, 100),
        new("AssetBundle/StageMapData/", "PvpStageMapData_.*.json$", "PvpStageMapData", ResourceType.TextAsset, 100),
        new("AssetBundle/StageMapTip/", "[0-9]{4,4}$", "StageMapTip", ResourceType.Tile, 1),
        new("AssetBundle/Weapon/", "BattleWeapon_[0-9]{6,6}.png$", "Weapon", ResourceType.Sprite, 100),
        new("AssetBundle/GachaTicket/", "Ticket_[0-9]{4,4}_.*.png$", "GachaTicket", ResourceType.Sprite, 1),
        new("AssetBundle/IconTechnicalAttack/", "IconTechnicalAttack_[0-9]{4,4}.png$", "IconTechnicalAttack", ResourceType.Sprite, 100),
        new("AssetBundle/CooperationTapBanner/", "CooperationTapBanner_[0-9]{3,3}_[0-9]{1,1}.png$", "CooperationTapBanner", ResourceType.Sprite, 100),
    ];
}

/// <summary>Assets that are downloaded together.</summary>
public sealed class AssetGroupData(string folderPath, string fileName, string groupName, ResourceType type, int groupCount)
{
    /// <summary>Where the files of the group lie.</summary>
    public string FolderPath { get; set; } = folderPath;

    /// <summary>The pattern of their names.</summary>
    public string FileName { get; set; } = fileName;

    /// <summary>
    /// Differs for every entry of AssetGroupDefine, even where the folder is the same, so it can
    /// tell groups apart where FolderPath cannot.
    /// </summary>
    public string GroupName { get; set; } = groupName;

    /// <summary>
    /// Goes by the group, not by the file ending: .png groups are Sprite, .wav groups Sound and
    /// .json groups TextAsset, while the Skeleton and Tile patterns end in digits without an
    /// ending.
    /// </summary>
    public ResourceType Type { get; set; } = type;

    /// <summary>
    /// Between 1 and 100 in AssetGroupDefine. Like the other properties it can be set, and as the
    /// list is static, a change to an entry is seen by all who read it.
    /// </summary>
    public int GroupCount { get; set; } = groupCount;
}
