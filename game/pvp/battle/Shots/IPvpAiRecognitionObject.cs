namespace Tessaron.Pvp;

using System.Numerics;
using Tessaron.Define.Battle;
using Tessaron.Engine;

/// <summary>What the automatic opponent sees of an attack. Most are round and hurt for as long as they are there.</summary>
public interface IPvpAiRecognitionObject : IPvpAttackObject
{
    Vector2 Position { get; }

    /// <summary>How it moves; where a line points.</summary>
    Vector2 AttackVelocity { get; }

    bool IsUse { get; }

    /// <summary>Whether it can hurt now.</summary>
    bool IsActive => IsUse;

    /// <summary>A beam or a pillar.</summary>
    bool IsLine => false;

    /// <summary>How wide it is, or how thick the line.</summary>
    float Range => Collider2D.Width();

    /// <summary>What touches others.</summary>
    Collider Collider2D { get; }

    /// <summary>Whom it may hit.</summary>
    AttackerType TargetAttacker { get; }
}
