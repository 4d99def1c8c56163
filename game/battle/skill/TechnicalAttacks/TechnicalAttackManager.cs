namespace Tessaron.Battle.TechnicalAttack;

using Tessaron.Battle.Effect;
using Tessaron.Battle.Player;
using Tessaron.Battle.SpecialAttack;
using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Define.Battle;

/// <summary>
/// The great moves of a hero, and the gauge that pays for them. A move gives special attacks to the hero and to the weapons
/// that it is meant for, also to those that join while it runs.
/// </summary>
public partial class TechnicalAttackManager
{
    public const int MaxGaugeCount = 3;
    public const int TechnicalAttackPointPerGauge = 50;
    public const int MaxPoint = MaxGaugeCount * TechnicalAttackPointPerGauge;

    /// <summary>So many points for all hit points.</summary>
    const int PointsPerLife = 100;

    readonly List<SpecialAttackManager> specialAttackManagerList = [];
    readonly List<TechnicalAttackOperationData> technicalAttackOperationDataList = [];

    /// <summary>What the hero has suffered without a point for it.</summary>
    float totalDamage;

    StatusUpAura? statusUpAura;

    /// <summary>Hears how much was meant to be added.</summary>
    public event Action<int>? OnAddPointCallback;

    public event Action<TechnicalAttackOperationData>? OnStartTechnicalAttack;

    public PlayerObject? playerObject;

    public int TechnicalAttackPoint { get; set; }

    /// <summary>How many are full.</summary>
    public int Gauge => TechnicalAttackPoint / TechnicalAttackPointPerGauge;

    public IReadOnlyList<SpecialAttackManager> SpecialAttackManagerList => specialAttackManagerList;
    public IReadOnlyList<TechnicalAttackOperationData> TechnicalAttackOperationDataList => technicalAttackOperationDataList;

    public EffectController StatusUpEffect => Aura.Effect;

    StatusUpAura Aura => statusUpAura ??= new(playerObject!);

    public void Initialize(PlayerObject playerObject) => this.playerObject = playerObject;

    public void SetTechnicalAttack(IReadOnlyList<TechnicalAttackData> technicalAttackDataList)
    {
        foreach (var row in technicalAttackDataList)
            Add(new(row));
    }

    /// <summary>Gives it what the running moves have for it.</summary>
    public void AddSpecialAttackManager(SpecialAttackManager specialAttackManager)
    {
        specialAttackManagerList.Add(specialAttackManager);
        foreach (var operation in technicalAttackOperationDataList)
            if (operation.IsOperation)
                Dispatch(specialAttackManager, operation);
        specialAttackManager.OnClearCallback += () => RemoveSpecialAttackManager(specialAttackManager);
    }

    public void RemoveSpecialAttackManager(SpecialAttackManager specialAttackManager) => specialAttackManagerList.Remove(specialAttackManager);

    public void Update(float deltaTime)
    {
        for (int i = 0; i < technicalAttackOperationDataList.Count; i++)
            technicalAttackOperationDataList[i].Update(deltaTime);
    }

    public void AddPoint(int point)
    {
        TechnicalAttackPoint = Math.Min(TechnicalAttackPoint + point, MaxPoint);
        OnAddPointCallback?.Invoke(point);
    }

    public virtual void ReceiveDamage(DamageData damageData)
    {
        if (damageData.DamageType is not (DamageType.Recovery or DamageType.Miss))
            ReceiveDamage(damageData.Value);
    }

    /// <summary>Each hundredth of its hit points that the hero loses is worth a point.</summary>
    public void ReceiveDamage(int damage)
    {
        totalDamage += damage;
        int unit = Math.Max(playerObject!.MaxHitPoint / PointsPerLife, 1);
        int point = (int)(totalDamage / unit);
        if (point < 1)
            return;
        totalDamage -= unit * point;
        AddPoint(point);
    }

    public bool IsPossibleOperation(TechnicalAttackOperationData operation) => operation.IsPossibleOperation && Gauge >= operation.UseGauge;

    /// <summary>Nothing happens when it isn't possible.</summary>
    public void StartTechnicalAttack(TechnicalAttackOperationData operation)
    {
        if (!IsPossibleOperation(operation) || playerObject is not { IsAlive: true })
            return;
        TechnicalAttackPoint -= operation.UseGauge * TechnicalAttackPointPerGauge;
        operation.StartTechnicalAttack();
        if (!technicalAttackOperationDataList.Contains(operation))
            Add(operation);
        if (IsBoosting(operation) && technicalAttackOperationDataList.Count(IsBoosting) == 1)
            Aura.Start();
        foreach (var receiver in specialAttackManagerList.ToArray())
            Dispatch(receiver, operation);
        BattleUtility.I.Sound.PlaySe(SeDefine.StartTechnicalAttack);
        if (IsUltimate(operation.TechnicalAttackType))
            BattleUtility.I.Sound.PlaySe(SeDefine.Ultimate);
        OnStartTechnicalAttack?.Invoke(operation);
    }

    /// <summary>All that don't run are ready again.</summary>
    public void ResetCoolTime()
    {
        foreach (var operation in technicalAttackOperationDataList)
            if (!operation.IsOperation)
                operation.ResetWaitTime();
    }

    /// <summary>A move has run out: the hero stops glowing with the last one that makes it stronger.</summary>
    public void EndTechnicalAttack()
    {
        if (statusUpAura != null && !technicalAttackOperationDataList.Exists(IsBoosting))
            statusUpAura.End();
    }

    public void Clear()
    {
        (OnAddPointCallback, OnStartTechnicalAttack) = (null, null);
        specialAttackManagerList.Clear();
        foreach (var operation in technicalAttackOperationDataList)
            operation.Clear();
    }

    /// <summary>Whether it makes the hero or its weapons stronger while it runs.</summary>
    public static bool IsNeedTechnicalAttackStatusUpEffect(TechnicalAttackType type) => type is
        >= TechnicalAttackType.SmallWorld and <= TechnicalAttackType.InfiniteRange or TechnicalAttackType.LifeStealer
        or >= TechnicalAttackType.PoisonConditionRush and <= TechnicalAttackType.BleedingDeathBomber
        or >= TechnicalAttackType.SwordUltimate and <= TechnicalAttackType.MovementAttack;

    static bool IsBoosting(TechnicalAttackOperationData operation) =>
        operation.IsOperation && IsNeedTechnicalAttackStatusUpEffect(operation.TechnicalAttackType);

    static bool IsUltimate(TechnicalAttackType type) => type is >= TechnicalAttackType.SwordUltimate and <= TechnicalAttackType.ShieldUltimate;

    void Add(TechnicalAttackOperationData operation)
    {
        operation.EndCallback += EndTechnicalAttack;
        technicalAttackOperationDataList.Add(operation);
    }

    void Dispatch(SpecialAttackManager receiver, TechnicalAttackOperationData operation)
    {
        if (IsMeantFor(operation.TechnicalAttackData, receiver.SpecialAttackInvokeType))
            AddSetSpecialAttackData(receiver, operation);
    }

    /// <summary>Whether such a move has something for such a receiver.</summary>
    public static bool IsMeantFor(TechnicalAttackData row, SpecialAttackInvokeType receiver) => receiver switch
    {
        SpecialAttackInvokeType.Sword => row.IsSword,
        SpecialAttackInvokeType.LargeSword => row.IsLargeSword,
        SpecialAttackInvokeType.Bomb => row.IsBomb,
        SpecialAttackInvokeType.Cane => row.IsCane,
        SpecialAttackInvokeType.Magic => row.IsMagic,
        SpecialAttackInvokeType.Bow => row.IsBow,
        SpecialAttackInvokeType.Spear => row.IsSpear,
        SpecialAttackInvokeType.Boomerang => row.IsBoomerang,
        SpecialAttackInvokeType.Shield => row.IsShield,
        SpecialAttackInvokeType.Character => row.IsCharacter,
        SpecialAttackInvokeType.UniqueWeapon => row.IsUniqueWeapon,
        _ => false,
    };
}
