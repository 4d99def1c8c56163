namespace Tessaron.Define.Tutorial;

/// <summary>What a newcomer learns, in the order of the lesson. Not all of them have a floor.</summary>
public enum TutorialPhase
{
    Start = 0,
    FirstMessage = 1,
    Move = 2,
    Jump = 3,
    ConsecutiveJump = 4,
    JumpGaugeDescription = 5,
    GotoGate = 6,
    GroundHighSpeedDrop = 7,
    SkyHighSpeedDrop = 8,
    EnemyAllEliminate3 = 9,
    GettineWeapon = 10,
    EnemyAllEliminate5 = 11,
    EnemyAllEliminate6 = 12,
    EnemyAllEliminate7 = 13,
    EnemyAllEliminate8 = 14,
    SpecialSkill = 15,
    EnemyAllEliminate9 = 16,
    EnemyAllEliminate10 = 17,
    End = 18,
}
