namespace Tessaron.Util;

using Tessaron.Engine;

/// <summary>Lets messages of the makers arrive. One that comes while somebody plays is shown as a notice of the device.</summary>
public sealed class CloudMessagingInit : Component
{
    /// <summary>The last message takes the place of the one before; the game's own notices have other numbers.</summary>
    const int NoticeId = -1;

    protected override void OnStarted() => _ = Begin();

    protected override void OnDestroyed() => Services.CloudMessages.Received -= Show;

    static void Show(DeviceNotice message) => Services.Notices.Schedule(message with { Id = NoticeId, Time = Time.Date });

    async Task Begin()
    {
        if (!await Services.CloudMessages.Start())
        {
            Log.Info("Messages of the makers don't arrive in this run.");
            return;
        }
        if (!this.IsAlive())
            return;
        Services.CloudMessages.Received += Show;
        Director.I.Tracking.SetAnalyticsUserId();
    }
}
