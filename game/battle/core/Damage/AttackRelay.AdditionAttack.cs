namespace Tessaron.Battle;

using System.Numerics;
using Tessaron.Battle.Ability;
using Tessaron.Define.Battle;

public partial struct AttackRelay
{
    /// <summary>A further hit of another element that the first one brings along.</summary>
    public class AdditionAttack(IAttackerUnit baseUnit, AbilityManager abilityManager) : IAttackerUnit
    {
        public IAttackerUnit BaseUnit { get; } = baseUnit;
        public AbilityManager AbilityManager { get; } = abilityManager;

        public virtual AttackerType AttackerType => BaseUnit.AttackerType;
        public virtual Vector2 AttackPosition => BaseUnit.AttackPosition;
    }
}
