namespace Tessaron.Battle.SpecialAttack;

using Tessaron.Battle.BattleUnit;
using Tessaron.Define.Battle;

/// <summary>Places a decoy where its owner stands.</summary>
/// <param name="scarecrowTimer">Seconds for which it stays.</param>
public class SummonScarecrowSpecialAttackData(float scarecrowTimer, object? invokeSource)
    : SpecialAttackData(SpecialAttackType.SummonScarecrow, invokeSource, 1, InfiniteTime, null)
{
    public override void Update(float deltaTime)
    {
        base.Update(deltaTime);
        if (Invoke())
            BattleUtility.I.BattleUnit.GetBattleUnit<ScarecrowObject>(SoldierUnit, SoldierUnit.AttackerType)?.SetStatus(scarecrowTimer, SoldierUnit.Center);
    }
}
