namespace Tessaron.Battle.Player;

using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Define.Battle;
using TreasureData = Tessaron.Battle.Item.TreasureData;

/// <summary>The hero of stories and events, who collects gold and treasures.</summary>
public class BattlePlayerObject : PlayerObject
{
    /// <summary>What doesn't go along to the next floor, in the order in which it ends.</summary>
    static readonly SpecialAttackType[] endWithFloor =
    [
        SpecialAttackType.Meteor, SpecialAttackType.Thunder, SpecialAttackType.Freeze, SpecialAttackType.DoubleBall, SpecialAttackType.Caltrop,
        SpecialAttackType.KunaiBoisterousDance, SpecialAttackType.SniperShot, SpecialAttackType.SlashingAttack, SpecialAttackType.Fireworks,
        SpecialAttackType.MissileBoisterousDance, SpecialAttackType.GasZone, SpecialAttackType.WaveMotion, SpecialAttackType.RollingMegalith,
        SpecialAttackType.TimeBomb, SpecialAttackType.Barrage, SpecialAttackType.SummonDragonGod, SpecialAttackType.WaterGod,
        SpecialAttackType.RotarySaw, SpecialAttackType.RadiationOgreFire, SpecialAttackType.IceNeedle, SpecialAttackType.TimeStop,
        SpecialAttackType.Slow, SpecialAttackType.Warp, SpecialAttackType.ShadowShift,
    ];

    readonly List<TreasureData> gettingTreasureDataList = [];

    public float GettingGold { get; protected set; }

    /// <summary>All that it found; what it found on this floor isn't the player's yet.</summary>
    public IReadOnlyList<TreasureData> GettingTreasureDataList => gettingTreasureDataList;

    /// <summary>How often chests appear, as a factor.</summary>
    public float TreasureAppearanceRate =>
        (Luck / 3 + 1 + SkillRate(SkillType.TreasureChestAppearenceRateUp) + TreasureAppearancePotentialBoost) * BuffManager.GetTreasureChestAppearanceBuff();

    /// <summary>How often they hold something rare.</summary>
    public float TreasureHighRareRate => 1 + SkillRate(SkillType.TreasureChestHighRareRateUp);

    public float TreasureAppearancePotentialBoost => PotentialBoostData.TreasureAppearancePotentialBoost;
    public float DropMoneyPotentialBoost => PotentialBoostData.DropMoneyPotentialBoost;

    public void AddMoney(float money) => GettingGold += money;

    public void AddTreasureData(TreasureData treasureData)
    {
        gettingTreasureDataList.Add(treasureData);
        BattleUtility.I.SaveSuspendData();
    }

    /// <summary>What was found is now really the player's.</summary>
    public void TreasureAllGetting()
    {
        foreach (var treasure in gettingTreasureDataList)
            treasure.IsGetting = true;
    }

    public List<TreasureData> GetResultTreasureData() => gettingTreasureDataList.FindAll(treasure => treasure.IsGetting);

    public override void FaceTarget(ISoldierUnit target)
    {
        if (!IsMove)
            SetDirection(target.Center.X - Center.X);
    }

    public override void PlayerReset()
    {
        base.PlayerReset();
        SpecialAttackManager!.EnforceEnd(endWithFloor);
    }

    public override void MakePeace()
    {
        SpecialAttackManager!.EnforceEnd(endWithFloor);
        base.MakePeace();
    }

    /// <summary>Takes up what a saved battle knew.</summary>
    public void SetSuspendData(SuspendBattleData suspendBattleData)
    {
        AbilityManager.SetSkillRevival(suspendBattleData.IsMagicSkillRevival);
        (GettingGold, GettingExperiencePoint) = (suspendBattleData.GettingGold, suspendBattleData.GettingExperiencePoint);
        playerWeaponManager.SetSuspendData(suspendBattleData, PlayerWeaponDeckManager);
        ConditionManager.SetSuspendData(suspendBattleData);
        TechnicalAttackManager.AddPoint(suspendBattleData.TechnicalAttackPoint);
        foreach (var (attack, waitTime) in TechnicalAttackManager.TechnicalAttackOperationDataList.Zip(suspendBattleData.TechnicalAttackWaitTimeList))
            attack.SetWaitTime(waitTime);
        foreach (var buff in suspendBattleData.BuffDataList)
            SetBuff(buff.BuffType, buff.Value, buff.BuffSource, buff.BuffTimer);
        foreach (var treasure in suspendBattleData.TreasureDataList)
            gettingTreasureDataList.Add(new(treasure));
        // All that makes its hearts more comes first, or the wounds would be cut to fit fewer.
        receiveDamage = suspendBattleData.IsFallen ? MaxHitPoint : Math.Min(suspendBattleData.PlayerReceiveDamage, MaxHitPoint - 1);
        PlayLowHitPointSe();
    }

    float SkillRate(SkillType skillType) => SkillManager!.GetTotalFirstValue(skillType) / 100;
}
