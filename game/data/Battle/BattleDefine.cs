namespace Tessaron.Define.Battle;

public static class BattleDefine
{
    /// <summary>Whether a kind of unit is among those that a mask names.</summary>
    public static bool IsAttacker(AttackerType flags, AttackerType attackerType) => (flags & attackerType) != 0;
}
