namespace Tessaron.Pvp;

using System.Numerics;
using Tessaron.Battle;
using Tessaron.Define.Battle;
using Tessaron.Engine;

/// <summary>Something dangerous that flies or burns, as the opponent's mind sees it.</summary>
public interface IPvpAiRecognitionObject : IPvpMode
{
    Vector2 Position { get; }

    /// <summary>How the danger moves; of a beam, where it points.</summary>
    Vector2 AttackVelocity { get; }

    /// <summary>Whether it can hurt now.</summary>
    bool IsActive { get; }

    /// <summary>A beam or a pillar, as thick as its range.</summary>
    bool IsLine { get; }

    /// <summary>Across all of it.</summary>
    float Range { get; }

    Collider Collider { get; }
    ISoldierUnit? SoldierUnit { get; }
    AttackerType TargetAttacker { get; }
}
