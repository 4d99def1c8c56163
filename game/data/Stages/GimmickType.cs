namespace Tessaron.Define.Battle;

/// <summary>What a stage file places on a floor beside enemies.</summary>
public enum GimmickType
{
    None = 0,
    Stone = 1,
    Needle = 2,
    JumpPad = 3,
    RollingRod = 4,
    RollingIronBall = 5,
    TreasureChest = 6,
    StageGate = 7,
    WeaponOrb = 8,
    StartPosition = 9,
    PvpWeaponOrb = 10,
    EnemyAppearanceGate = 11,
    TextRangeGimmick = 13,
    BossAppearance = 14,
    ItemAppearance = 15,
    GateMoveArea = 16,
    TechnicalAttackPointItemAppearance = 17,
    MaxWeaponOrb = 18,
}
