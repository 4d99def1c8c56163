namespace Tessaron.Pvp.SpecialAttack;

using Tessaron.Battle.BattleUnit;

/// <summary>What a knack releases hurts foes in full, and the other hero by a share.</summary>
static class PlayerDamage
{
    public static T? Against<T>(this T? attack, float playerDamageRate) where T : BaseAttackObject
    {
        attack?.PlayerDamageRate = playerDamageRate;
        return attack;
    }
}
