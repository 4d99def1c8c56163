namespace Tessaron.Gallery;

using Tessaron.Battle.Player;
using Tessaron.Battle.TechnicalAttack;
using Tessaron.Data;
using Tessaron.Define;

/// <summary>A great move of every type: those that heroes have, and samples of all others.</summary>
public static class KnackRange
{
    const int SampleId = 900_000;

    /// <summary>Type, seconds, damage, and what its numbers say; the picture is borrowed.</summary>
    static readonly (TechnicalAttackType Type, float Time, float Rate, float[] Numbers, string Icon)[] samples =
    [
        (TechnicalAttackType.KunaiBoisterousDance, 0, 1.2f, [30, 6], "mind-your-step"),
        (TechnicalAttackType.SniperShot, 0, 8, [15, 4], "two-secrets"),
        (TechnicalAttackType.SlashingAttack, 0, 4, [30, 8, 0], "en-garde"),
        (TechnicalAttackType.RotarySaw, 0, 2, [12, 6], "full-circle"),
        (TechnicalAttackType.SmallWorld, 8, 0, [50], "elsewhere"),
        (TechnicalAttackType.InfiniteJump, 8, 0, [], "late-already"),
        (TechnicalAttackType.AttributeRush, 8, 0, [50], "big-roast"),
        (TechnicalAttackType.AttackRush, 8, 0, [100], "en-garde"),
        (TechnicalAttackType.Hypersense, 8, 0, [90], "night-light"),
        (TechnicalAttackType.WaitShortRush, 8, 0, [80], "late-already"),
        (TechnicalAttackType.CriticalRush, 8, 0, [100], "flashbulb"),
        (TechnicalAttackType.Assassination, 8, 0, [30], "two-secrets"),
        (TechnicalAttackType.AttackSpeedRush, 8, 0, [100], "late-already"),
        (TechnicalAttackType.WayUp, 8, 0, [2], "beanstalks"),
        (TechnicalAttackType.MultiAttack, 8, 0, [2], "second-bite"),
        (TechnicalAttackType.PhysicsBane, 8, 0, [100], "grandfather-pit"),
        (TechnicalAttackType.SpiritualBane, 8, 0, [100], "cellar-air"),
        (TechnicalAttackType.DemiHumanBane, 8, 0, [100], "my-deputy"),
        (TechnicalAttackType.HolyAndEvilBane, 8, 0, [100], "standing-ovation"),
        (TechnicalAttackType.CreatureBane, 8, 0, [100], "mind-your-step"),
        (TechnicalAttackType.SuperBoomerang, 8, 0, [100, 30], "full-circle"),
        (TechnicalAttackType.InfiniteRange, 8, 0, [100], "high-c"),
        (TechnicalAttackType.Slow, 5, 0, [30], "dramatic-pause"),
        (TechnicalAttackType.AbsoluteZero, 3, 0, [], "cold-shoulder"),
        (TechnicalAttackType.WorldSpark, 3, 0, [], "flashbulb"),
        (TechnicalAttackType.IroncladShield, 8, 0, [6, 9011], "nobodys-home"),
        (TechnicalAttackType.ElectricShockConditionRush, 8, 0, [100, 0, 3], "flashbulb"),
        (TechnicalAttackType.FreezeConditionRush, 8, 0, [100, 0, 2], "cold-shoulder"),
        (TechnicalAttackType.BleedingConditionRush, 8, 0, [100, 50, 4], "second-bite"),
        (TechnicalAttackType.DeathBomber, 8, 0, [30, 200], "village-fete"),
        (TechnicalAttackType.PoisonDeathBomber, 8, 0, [30, 100, 5, 4], "fresh-air"),
        (TechnicalAttackType.ElectricDeathShockBomber, 8, 0, [30, 100, 0, 3], "flashbulb"),
        (TechnicalAttackType.FreezeDeathBomber, 8, 0, [30, 100, 0, 3], "cold-catch"),
        (TechnicalAttackType.BleedingDeathBomber, 8, 0, [30, 100, 50, 4], "delayed-apology"),
        (TechnicalAttackType.Warp, 0, 0, [1], "elsewhere"),
    ];

    public static List<TechnicalAttackData> All(IReadOnlyList<TechnicalAttackData> heroes) =>
        [.. heroes.Concat(samples.Select(Make)).DistinctBy(row => row.TechnicalAttackType).OrderBy(row => row.TechnicalAttackType)];

    /// <summary>Whatever it costs.</summary>
    public static void MakeAtOnce(this PlayerObject hero, TechnicalAttackData row)
    {
        hero.TechnicalAttackManager.AddPoint(TechnicalAttackManager.MaxPoint);
        hero.TechnicalAttackManager.StartTechnicalAttack(new(row));
    }

    static TechnicalAttackData Make((TechnicalAttackType Type, float Time, float Rate, float[] Numbers, string Icon) sample)
    {
        float Number(int index) => index < sample.Numbers.Length ? sample.Numbers[index] : 0;
        bool isHeros = sample.Type is <= TechnicalAttackType.Hyperdash or TechnicalAttackType.Hypersense
            or >= TechnicalAttackType.TimeStop and <= TechnicalAttackType.IroncladShield or TechnicalAttackType.Warp;
        string name = sample.Type.ToString();
        return new()
        {
            Id = SampleId + (int)sample.Type,
            TechnicalAttackType = sample.Type,
            UseGauge = 1,
            OperationTime = sample.Time,
            WaitTime = 1,
            DamageRate = sample.Rate,
            Common1 = Number(0),
            Common2 = Number(1),
            Common3 = Number(2),
            Common4 = Number(3),
            IsCharacter = isHeros,
            IsSword = !isHeros,
            IsLargeSword = !isHeros,
            IsBomb = !isHeros,
            IsCane = !isHeros,
            IsMagic = !isHeros,
            IsBow = !isHeros,
            IsSpear = !isHeros,
            IsBoomerang = !isHeros,
            IsShield = !isHeros,
            IsUniqueWeapon = !isHeros,
            TechnicalAttackName = new() { English = name, Japanese = name, Korean = name, TraditionalChinese = name, SimplifiedChinese = name },
            IconName = sample.Icon,
        };
    }
}
