/*
 * Lists the sound effects that BattleManager offers as BattleNeedSeDefineList and that Initialize
 * hands to the sound player before the loading starts. A derived battle can override that property
 * to load others.
 */
namespace Tessaron.Battle;

using Tessaron.Define;
using static Tessaron.Define.SeDefine;

/// <summary>The sounds that are loaded for every battle; figures and voices bring their own.</summary>
static class BattleSounds
{
    /// <summary>
    /// Made once and shared by all battles, so it is typed as read-only. The bare names are members
    /// of SeDefine, brought in by the static using: WeaponOrb here is a sound, not the gimmick of
    /// the same name. FarewellQuestion and FarewellAnswer belong to Farewell, which plays the first
    /// 2.5 seconds after peace is made, when the music has faded, and the second after the touch.
    /// </summary>
    public static readonly IReadOnlyList<SeDefine> Needed =
    [
        ButtonOK, ButtonCancel, ButtonDisable, OpenDialog, CloseDialog, CursorSound, SmallButtonOK, BigButtonOK, ScrollMove, ResultClear,
        ResultGameOver, NewRecord, ContinueCountDown, RankUp, WeaponOrb, GettingWeapon, JumpSound, LandingSound, HighSpeedDropSound,
        HighSpeedDropLandingSound, ClickGotoNextStage, GettingGoldAndExp, BattleLevelUp, SpecialSkillRoulette, GettingSpecialSkill, LowHitPoint,
        EnemyDeathDelete, EnemyDeathVoice0, EnemyDeathVoice1, EnemyDeathVoice2, EnemyDeathVoice3, EnemyDeathVoice4, EnemyDeathVoice5,
        EnemyDeathVoice6, EnemyDeathVoice7, EnemyDeathVoice8, EnemyDeathVoice9, EnemyDeathVoice10, TargettingSound, GettingTreasureChest,
        EnemyAllEliminateOpenGate, EnemyBossAlert, EnemyFiringShot, EnemyBossDeath, EnemyHit, WeaponFiringTargetting, LargeSwordSound, SwordSound,
        BombSound, CaneSound, BowSound, SpearSound, ShieldSound, MagicMeteor, MagicMeteorImpact, MagicFreeze, MagicThunder, MagicDoubleBall, Roulette,
        RouletteDecision, CountUpper, CharacterMove, KillShot, Critical, LastChance, IntactCountStatusUp, LuckGoddessGetWeapon, LuckGoddessGetSkill,
        LuckGoddessGetRecovery, NormalTreasureOpen, RareTreasureOpen, SupreRareTreasureOpen, ManyGold, GettingGem, EnemyLaser, EnemyExplosion,
        Avoidance, AbnormalStatus, DeathBomb, StartTechnicalAttack, Kunai, SniperShotFocus, SniperShotAttack, Slashing, FireWorksFiring,
        FireWorksExplosion, WaveMotion, MegalithMove, MegalithBreak, DragonGodStart, DragonGodMove, WaterGodStart, WaterGodMove, MissileFiring,
        MissileExplosion, SawStart, SawMove, OgreFire, IceNeedle, GasObject, TimeStop, TimeSlow, AbsoluteZero, WorldSpark, Ultimate,
        PossibleTechnicalAttack, StartWarp, EndWarp, EnemyAppearance, EnemyDeathDelete1, EnemyDeathDelete2, EnemyDeathDelete3, NpcAppearance1,
        NpcAppearance2, NpcAppearance3, LoginStamp, GettingRewardRare, GettingRewardSuperRare, GettingRewardSpecialSuperRare, FarewellQuestion, FarewellAnswer,
    ];
}
