namespace Tessaron.Battle;

using System.Numerics;
using Tessaron.Define.Battle;

/// <summary>What hits: a weapon, a shot, an enemy or a hazard.</summary>
public interface IAttackerUnit
{
    AttackerType AttackerType { get; }

    /// <summary>Where the hit comes from.</summary>
    Vector2 AttackPosition { get; }
}
