namespace Tessaron.Define.Battle;

/// <summary>Who attacks, or who can be hit.</summary>
[Flags]
public enum AttackerType { None = 0, Player = 2, Enemy = 4, Gimmick = 8, PlayerAndEnemy = 6 }

public enum DamageType { NormalDamage, Compensation, Recovery, Poison, Miss }

public enum ConditionType { Poison, ElectricShock, Freeze, Bleeding, None }

public enum BuffType
{
    None, AttackUp, DefenseUp, CriticalUp, AvoidanceUp, MaxHitPointUp, MoveSpeedUp, DropGoldUp, DropExpUp,
    TreasureChestAppearanceUp,
}

public enum SkillKind { MagicSkill, SpecialSkill }

/// <summary>The strength with which an attack wipes out others.</summary>
public enum CanceloutLevel { Almighty, HoldBack }

/// <summary>Where a weapon stands in its attack.</summary>
public enum WeaponActionStateType
{
    None, Wait, Targetting, AttackStay, Attack, Deceleration, ContinuousAttackTargetting, Back,
}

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

public static class BattleDefine
{
    /// <summary>Whether a kind of unit is among those that a mask names.</summary>
    public static bool IsAttacker(AttackerType flags, AttackerType attackerType) => (flags & attackerType) != 0;
}
