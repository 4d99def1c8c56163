namespace Tessaron.Pvp.Proof;

using Tessaron.Battle;
using Tessaron.Battle.Effect;
using Tessaron.Battle.Enemy;
using Tessaron.Battle.Gimmick;
using Tessaron.Battle.Item;
using Tessaron.Battle.Skill;
using Tessaron.Battle.Weapon;
using Tessaron.Define.Pvp;
using Tessaron.Engine;
using Tessaron.Pvp.Gimmick;

/// <summary>What only pictures and sounds remember, or tables, and nobody who fights ever asks for.</summary>
static class PictureState
{
    static readonly Type[] types =
    [
        typeof(BattleCharacterData), typeof(MagicSkillData), typeof(EffectController), typeof(PlayerWeaponDeckManager),
        typeof(WatchPlayerType), typeof(EffectPlaces), typeof(ChangingLook), typeof(PickupSound), typeof(Sprite?), typeof(Dye),
    ];

    /// <summary>By the type that declares them.</summary>
    static readonly HashSet<(Type, string)> fields =
    [
        (typeof(ComboManager), nameof(ComboManager.IsSave)),
        // Only who fights himself learns about foes.
        (typeof(EnemyManager), nameof(EnemyManager.Book)),
        (typeof(EnemyAppearanceGate), nameof(EnemyAppearanceGate.wingSkeletonAnimation)),
        // It throws before it moves.
        (typeof(Jumppad), nameof(Jumppad.skeletonAnimation)),
        // Those that it tints, and where its effects lie.
        (typeof(ConditionManager), "skeletonAnimationList"),
        (typeof(ConditionManager), nameof(ConditionManager.FrontLayer)),
        // How many of its pictures have been read. Those of weapons that a great move lends are read during the match.
        (typeof(PlayerWeaponData), "completeCount"),
    ];

    public static bool Has(Type type) => Array.Exists(types, type.IsAssignableTo) || type.IsGenericType && type.GetGenericTypeDefinition() == typeof(Reference<>);

    public static bool Has(Type owner, string field, Type fieldType) => Has(fieldType) || fields.Contains((owner, field));
}
