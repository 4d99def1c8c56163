namespace Tessaron.Engine;

/// <summary>The way from one state to another, open when all conditions hold.</summary>
sealed record AnimatorTransition(string Target, AnimatorCondition[] Conditions);
