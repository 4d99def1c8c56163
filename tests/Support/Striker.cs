namespace Tessaron.Tests;

using System.Numerics;
using Tessaron.Battle;
using Tessaron.Define.Battle;

/// <summary>Hits for the hero, from nowhere.</summary>
sealed class Striker : IAttackerUnit
{
    public AttackerType AttackerType => AttackerType.Player;
    public Vector2 AttackPosition => default;
}
