namespace Tessaron.Battle.Weapon;

/// <summary>Where a weapon circles that only stays for a while: at its end it flies back into the hero.</summary>
public sealed class ExceptionalWeaponPosition : PlayerWeaponPosition
{
    public bool IsEndMove { get; private set; }

    public bool IsEnd => IsEndMove && moveTimer <= 0;

    public override float GetDistanceRate() => IsEndMove ? Math.Max(0, moveTimer / MoveTime) : base.GetDistanceRate();

    public void StartEndMove() => (IsEndMove, moveTimer) = (true, MoveTime);
}
