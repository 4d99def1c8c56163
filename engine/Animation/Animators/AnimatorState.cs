namespace Tessaron.Engine;

/// <summary>A named state of an animator: what moves while it lasts, and where it leads.</summary>
sealed record AnimatorState(Motion Motion, AnimatorTransition[] Transitions)
{
    public string Name => Motion.Name;
}
