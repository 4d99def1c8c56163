namespace Tessaron.Battle.UI;

/// <summary>The screen over a story or an event that stands still.</summary>
// To come: what was found so far.
public class BattlePause : Pause;
