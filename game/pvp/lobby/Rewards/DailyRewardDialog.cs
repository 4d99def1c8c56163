namespace Tessaron.PvpTop;

using Tessaron.Util;

/// <summary>What the player's class pays today.</summary>
public sealed class DailyRewardDialog : CommonDialog;
