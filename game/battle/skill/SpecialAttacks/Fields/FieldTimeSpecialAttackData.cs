namespace Tessaron.Battle.SpecialAttack;

using Tessaron.Define;
using Tessaron.Define.Battle;

/// <summary>Changes how time passes for the other side, and gives it back in any case: also when its owner goes before it ends.</summary>
public abstract class FieldTimeSpecialAttackData : ExceptionalSpecialAttackData
{
    readonly float operationTime;
    bool isApplied;

    protected FieldTimeSpecialAttackData(SpecialAttackType specialAttackType, object? invokeObject, float operationTime)
    {
        this.operationTime = operationTime;
        SetData(specialAttackType, invokeObject, InfiniteCount, operationTime, null);
    }

    /// <summary>How much of its time is still to come, from 1 to 0.</summary>
    internal float ShareLeft => AttackTime / operationTime;

    public override void Update(float deltaTime)
    {
        if (!isApplied && IsPossibility)
        {
            isApplied = true;
            Apply();
        }
        base.Update(deltaTime);
        if (IsImpossibility)
            Reset();
    }

    /// <summary>At once: after the last fight nobody would do it any more.</summary>
    public override void End()
    {
        base.End();
        if (!BattleUtility.IsNull)
            Reset();
    }

    public override void Destroy()
    {
        base.Destroy();
        End();
    }

    protected abstract void Apply();

    protected abstract void Withdraw();

    /// <param name="gray">For what loses its colours meanwhile.</param>
    /// <param name="plain">For what keeps its colours, or nobody could tell foes and shots apart.</param>
    protected void AddTimeScales(SeDefine sound, TimeScaleData gray, TimeScaleData plain)
    {
        var hub = BattleUtility.I;
        hub.Sound.PlaySe(sound);
        foreach (var player in playerManager.PlayerObjectList)
            if (IsOpponent(player, player.AttackerType))
                player.AddTimeScale(this, gray);
            else
                player.SetTimeScale();
        enemyManager.AddTimeScale(this, plain, enemy => IsOpponent(enemy, enemy.AttackerType));
        foreach (var gimmick in gimmickManager.GimmickObjectList)
            gimmick.AddTimeScale(this, gray);
        hub.BattleUnit.AddTimeScale(this, plain, unit => IsOpponent(unit, unit.AttackerType));
        hub.WeaponObject.AddTimeScale(this, gray, weapon => IsOpponent(weapon, weapon.AttackerType));
        hub.Stage.AddGrayScale(this, gray);
    }

    protected void RemoveTimeScales()
    {
        var hub = BattleUtility.I;
        foreach (var player in playerManager.PlayerObjectList)
            player.RemoveTimeScale(this);
        enemyManager.RemoveTimeScale(this);
        foreach (var gimmick in gimmickManager.GimmickObjectList)
            gimmick.RemoveTimeScale(this);
        hub.BattleUnit.RemoveTimeScale(this);
        hub.WeaponObject.RemoveTimeScale(this);
        hub.Stage.RemoveGrayScale(this);
    }

    void Reset()
    {
        if (!isApplied)
            return;
        isApplied = false;
        Withdraw();
    }
}
