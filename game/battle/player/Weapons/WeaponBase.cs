namespace Tessaron.Battle.Weapon;

using System.Numerics;

/// <summary>What all things share that a hero fights with.</summary>
public abstract class WeaponBase : BaseBattleObject
{
    /// <summary>Passes every enemy.</summary>
    public const int WeaponStatusEnemyIgnoreCount = 1000;

    /// <summary>What each follow-up attack loses.</summary>
    public const float ContinuousAttackDecreaseRate = 0.3f;

    public const float WallReflectionDecreaseRate = 0.5f;

    public EnlargementSpriteRenderer spriteRenderer;

    /// <summary>Whether nothing can start there because of a wall.</summary>
    public static bool IsInGround(Vector2 position, bool isWallIgnore) =>
        BattleUtility.I.Stage.IsNotIgnoreTouchingGround(position) || !isWallIgnore && BattleUtility.I.Stage.IsIgnoreTouchingGround(position);

    public override void SetGrayScale(float grayScale) => spriteRenderer.GrayAmount = grayScale;
}
