namespace Tessaron.MainMenu;

using Tessaron.Util;

public sealed class FreeGemNotice : FreeRewardNotice
{
    protected override long RemainingTime => Director.I.Ad.GetFreeGemIntervalTime();
    protected override long Interval => AdManager.GetFreeGemInterval;
}
