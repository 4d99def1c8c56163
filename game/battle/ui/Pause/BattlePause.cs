namespace Tessaron.Battle.UI;

/// <summary>The same for stories and events.</summary>
// To come: what was found so far.
public class BattlePause : Pause;
