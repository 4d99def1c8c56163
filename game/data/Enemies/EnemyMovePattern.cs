/*
 * Numbers the move patterns from 1 to 10, with PvpBossChangeAction apart at 101.
 */
namespace Tessaron.Define.Battle;

public enum EnemyMovePattern
{
    NoneMove = 1, OneDirectionMove, RandomDirectionMove, PlayerDirectionMove, RandomWarp, PlayerWarp,
    JumpMove, DetourMove, ChargeDashMove, EscapeMove, PvpBossChangeAction = 101,
}
