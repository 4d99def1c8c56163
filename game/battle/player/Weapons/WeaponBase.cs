namespace Tessaron.Battle.Weapon;

/// <summary>What all things share that a hero fights with.</summary>
public abstract class WeaponBase : BaseBattleObject
{
    /// <summary>Passes every enemy.</summary>
    public const int WeaponStatusEnemyIgnoreCount = 1000;

    /// <summary>What each follow-up attack loses.</summary>
    public const float ContinuousAttackDecreaseRate = 0.3f;

    public const float WallReflectionDecreaseRate = 0.5f;

    public EnlargementSpriteRenderer spriteRenderer;

    public override void SetGrayScale(float grayScale) => spriteRenderer.GrayAmount = grayScale;
}
