/*
 * Holds one fixed list of sound names, written without their type's name thanks to the static
 * import.
 */
namespace Tessaron.Battle;

using Tessaron.Define;
using static Tessaron.Define.SeDefine;

/// <summary>The sounds that are loaded for the lesson.</summary>
static class LessonSounds
{
    /// <summary>
    /// A new entry has to be a member of SeDefine. Names that end in numbers are listed one by one,
    /// such as EnemyDeathVoice0 to EnemyDeathVoice10, so a further voice isn't taken in by itself.
    /// TargettingSound is the one that EnemyTargetting plays when its mark goes to another enemy.
    /// </summary>
    public static readonly IReadOnlyList<SeDefine> Needed =
    [
        ButtonOK, ButtonCancel, ButtonDisable, OpenDialog, CloseDialog, CursorSound, SmallButtonOK, BigButtonOK, ScrollMove, ResultClear, TutorialClear,
        WeaponOrb, GettingWeapon, JumpSound, LandingSound, HighSpeedDropSound, HighSpeedDropLandingSound, ClickGotoNextStage, GettingGoldAndExp,
        BattleLevelUp, SpecialSkillRoulette, GettingSpecialSkill, LowHitPoint, EnemyDeathDelete, EnemyDeathVoice0, EnemyDeathVoice1, EnemyDeathVoice2,
        EnemyDeathVoice3, EnemyDeathVoice4, EnemyDeathVoice5, EnemyDeathVoice6, EnemyDeathVoice7, EnemyDeathVoice8, EnemyDeathVoice9, EnemyDeathVoice10,
        TargettingSound, GettingTreasureChest, EnemyAllEliminateOpenGate, EnemyBossAlert, EnemyFiringShot, EnemyBossDeath, EnemyHit,
        WeaponFiringTargetting, LargeSwordSound, SwordSound, BowSound, SpearSound, ShieldSound, CountUpper, CharacterMove, KillShot, Critical, Avoidance,
        EnemyAppearance, EnemyDeathDelete1, EnemyDeathDelete2, EnemyDeathDelete3, RankUp, ManyGold, GettingGem,
    ];
}
