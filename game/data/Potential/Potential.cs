namespace Tessaron.Define;

/// <summary>The values kept in PotentialBoostFile.json.</summary>
public enum UserPotentialBoostKind { PotentialBoost, Version, Version0_RemainingLevelUpTimes }

/// <summary>The lasting strengths that players can buy.</summary>
public enum PotentialBoostType
{
    None, LifeUp, AttackUp, WeaponAttackUp, AttackRangeUp, LuckUp, RecoveryAmountUp, DropMoneyUp,
    TreasureAppearance, AvoidanceUp, OfflineRewardsUp,
}

public static partial class Define
{
    /// <summary>What each level of a lasting strength adds to the combat point.</summary>
    public const int PointsOfPotential = 100;

    /// <summary>Whether it can win duels: others bring gold and chests.</summary>
    public static bool IsForDuels(PotentialBoostType potential) =>
        potential is not (PotentialBoostType.DropMoneyUp or PotentialBoostType.TreasureAppearance or PotentialBoostType.OfflineRewardsUp);

    static readonly ConstantTable<UserPotentialBoostKind> potentialBoostSaveKeys = new(typeof(PotentialBoostSaveKey));

    public static string KeyName(UserPotentialBoostKind kind) => potentialBoostSaveKeys[kind];

    /// <summary>The keys of PotentialBoostFile.json. The players' files hold these very texts.</summary>
    public static class PotentialBoostSaveKey
    {
        public const string PotentialBoost = "001_PotentialBoost";
        public const string Version = "002_Version";
        public const string Version0_RemainingLevelUpTimes = "003_Version0_RemainingLevelUpTimes";
    }
}
