namespace Tessaron.Achievement;

using Tessaron.Engine;

/// <summary>Tells the platform what the player has achieved.</summary>
public sealed class AchievementManager : Component;
