namespace Tessaron.Define.Battle;

/// <summary>Who attacks, or who can be hit.</summary>
[Flags]
public enum AttackerType { None = 0, Player = 2, Enemy = 4, Gimmick = 8, PlayerAndEnemy = 6 }

/// <summary>What a number over a unit tells.</summary>
public enum DamageType { NormalDamage, Compensation, Recovery, Poison, Miss }

public enum ConditionType { Poison, ElectricShock, Freeze, Bleeding, None }

/// <summary>What a buff raises.</summary>
public enum BuffType
{
    None, AttackUp, DefenseUp, CriticalUp, AvoidanceUp, MaxHitPointUp, MoveSpeedUp, DropGoldUp, DropExpUp,
    TreasureChestAppearanceUp,
}

/// <summary>Whether a skill comes with a weapon or a character, or was chosen in battle.</summary>
public enum SkillKind { MagicSkill, SpecialSkill }

/// <summary>The strength with which an attack wipes out others.</summary>
public enum CanceloutLevel { Almighty, HoldBack }

/// <summary>Where a weapon stands in its attack.</summary>
public enum WeaponActionStateType
{
    None, Wait, Targetting, AttackStay, Attack, Deceleration, ContinuousAttackTargetting, Back,
}

/// <summary>Who may wait for the player on a quiet floor.</summary>
public enum NpcType { None, HelpfulCupid, SkilledImmigrant, UnderworldMessenger, LuckGoddess, WanderingMerchant, FirstBoost }

/// <summary>Whom the battle's camera follows, and whether it looks ahead.</summary>
public enum CameraFocusTarget { Player, PlayerNoneAssist, Enemy }

/// <summary>Where a battle stands between two floors.</summary>
public enum StageTransitionPhase { ResorceLoading, LoadStage, BossProduction, PlayBattle, GotoNextFadeOut, End }

public enum BattleResourceStatus { NoneLoad, Loading, LoadComplete }

/// <summary>The words that rise above a unit whose skills grew.</summary>
public enum EffectTextType
{
    IntactAttackUp, IntactLifeUp, IntactDefenceUp, IntactCriticalUp, IntactWaitShortening, IntactSizeUp,
    IntactAttackSpeedUp, IntactAvoidanceUp, IntactRecoveryAmountUp,
    /// <summary>Made ahead and not yet given a word.</summary>
    None = 100,
}

/// <summary>What a number carries beside its digits.</summary>
public enum NumberKind { None, Level, Comma, Colon }

/// <summary>The side of its room on which a number stands.</summary>
public enum NumberStandard { Center, Left, Right }

public enum ValueSign { None = 0, Plus = 1, Minus = -1 }

/// <summary>Questions about sides of a battle.</summary>
public static class BattleDefine
{
    /// <summary>Whether a kind of unit is among those that a mask names.</summary>
    public static bool IsAttacker(AttackerType flags, AttackerType attackerType) => (flags & attackerType) != 0;
}
