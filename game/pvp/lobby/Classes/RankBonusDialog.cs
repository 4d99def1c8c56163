namespace Tessaron.PvpTop;

using Tessaron.Util;

/// <summary>All classes with what they pay, as a ladder.</summary>
public sealed class RankBonusDialog : CommonDialog;
