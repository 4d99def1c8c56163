namespace Tessaron.Battle.TechnicalAttack;

using Tessaron.Battle.Ability;
using Tessaron.Data;
using Tessaron.Define;

/// <summary>One great move: how long it still runs, and when it can be made again.</summary>
public sealed class TechnicalAttackOperationData(TechnicalAttackData technicalAttackData)
{
    /// <summary>Its time has run out.</summary>
    public event Action? EndCallback;

    public TechnicalAttackData TechnicalAttackData { get; } = technicalAttackData;

    /// <summary>Seconds for which it still runs.</summary>
    public float OperationTime { get; private set; }

    /// <summary>Seconds until it is ready. They pass only when it runs no longer.</summary>
    public float WaitTime { get; private set; }

    public int Id => TechnicalAttackData.Id;
    public TechnicalAttackType TechnicalAttackType => TechnicalAttackData.TechnicalAttackType;

    /// <summary>How many whole gauges it costs.</summary>
    public int UseGauge => TechnicalAttackData.UseGauge;

    public string IconName => TechnicalAttackData.IconName;

    /// <summary>In the player's language.</summary>
    public string TechnicalAttackName => TechnicalAttackData.TechnicalAttackName;

    public float PvpOpponentDamageRate => TechnicalAttackData.PvpOpponentDamageRate;

    public bool IsOperation => OperationTime > 0;
    public bool IsWait => WaitTime > 0;
    public bool IsPossibleOperation => !IsOperation && !IsWait;

    /// <summary>How far it has recovered, from 0 to 1.</summary>
    public float WaitRate => TechnicalAttackData.WaitTime > 0 ? Math.Clamp(1 - WaitTime / TechnicalAttackData.WaitTime, 0, 1) : 1;

    public void Update(float deltaTime)
    {
        if (IsOperation)
        {
            OperationTime -= deltaTime;
            if (!IsOperation)
                EndCallback?.Invoke();
        }
        else if (IsWait)
            WaitTime -= deltaTime;
    }

    public void StartTechnicalAttack() => (OperationTime, WaitTime) = (TechnicalAttackData.OperationTime, TechnicalAttackData.WaitTime);

    public void ResetWaitTime() => WaitTime = 0;

    public void SetWaitTime(float waitTime) => WaitTime = waitTime;

    public void Clear() => (EndCallback, OperationTime, WaitTime) = (null, 0, 0);

    /// <summary>Whether the hero's own state allows it now.</summary>
    public bool IsPossiblePlayerCondition(AbilityManager abilityManager, float localTimeScale, bool isTimeStop)
    {
        if (localTimeScale <= 0)
            return isTimeStop && TechnicalAttackType == TechnicalAttackType.TimeStop;
        return !(abilityManager.IsWarpMove() && NeedsPresence) && !(abilityManager.IsShadowShift() && NeedsBody);
    }

    /// <summary>Somebody who is away can't make it.</summary>
    bool NeedsPresence => TechnicalAttackType is TechnicalAttackType.Freeze or TechnicalAttackType.DoubleBall or TechnicalAttackType.Caltrop
        or TechnicalAttackType.KunaiBoisterousDance or TechnicalAttackType.SlashingAttack or TechnicalAttackType.Fireworks
        or TechnicalAttackType.MissileBoisterousDance or TechnicalAttackType.GasZone or TechnicalAttackType.WaveMotion
        or TechnicalAttackType.RollingMegalith or TechnicalAttackType.TimeBomb or TechnicalAttackType.Barrage or TechnicalAttackType.RotarySaw
        or TechnicalAttackType.RadiationOgreFire or TechnicalAttackType.SmallWorld or TechnicalAttackType.Healing
        or TechnicalAttackType.SummonScarecrow or TechnicalAttackType.IroncladShield or TechnicalAttackType.Warp or TechnicalAttackType.ShadowShift;

    /// <summary>A shadow can't make it.</summary>
    bool NeedsBody => TechnicalAttackType is >= TechnicalAttackType.Meteor and <= TechnicalAttackType.IceNeedle or TechnicalAttackType.Healing
        or TechnicalAttackType.SummonScarecrow or TechnicalAttackType.InvincibleTime or TechnicalAttackType.Warp or TechnicalAttackType.ShadowShift;
}
