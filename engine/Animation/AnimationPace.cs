namespace Tessaron.Engine;

/// <summary>When an animation moves on.</summary>
public enum AnimationPace
{
    EachFrame,
    /// <summary>In physics steps: whatever decides a battle that others watch or play again.</summary>
    EachStep,
    /// <summary>Only when its owner says so.</summary>
    ByHand,
}
