namespace Tessaron.Battle.BattleUnit;

using System.Numerics;
using Tessaron.Battle.Player;
using Tessaron.Define.Battle;

/// <summary>Flies to its owner and heals it.</summary>
// To come: all that it does.
public class LifeStealHeart : BaseBattleUnit
{
    public override BattleUnitType BattleUnitType => BattleUnitType.LifeStealHeart;

    public void SetStatus(Vector2 position, float recoveryAmount, BattleRandom random) { }

    public void ReflectOnPlayer(PlayerObject player) { }
}
