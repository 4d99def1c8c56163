namespace Tessaron.PvpTop;

using Tessaron.Util;

/// <summary>Shows what the last league has made of the player's class.</summary>
public sealed class RankChangeDirectionDialog : CommonDialog;
