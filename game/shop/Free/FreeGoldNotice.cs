/*
 * Gives the shop's free reward card the wait and interval for gold.
 */
namespace Tessaron.MainMenu;

using Tessaron.Util;

public sealed class FreeGoldNotice : FreeRewardNotice
{
    protected override long RemainingTime => Director.I.Ad.GetFreeGoldIntervalTime();
    protected override long Interval => AdManager.GetFreeGoldInterval;
}
