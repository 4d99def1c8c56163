namespace Tessaron.Util;

/// <summary>A planned notice.</summary>
public sealed class LocalNotificationData
{
    public NoticeType id;

    /// <summary>Tells several of a kind apart.</summary>
    public int index;

    /// <summary>When it comes, in the player's local time.</summary>
    public long ticks;

    public string title = "";
    public string message = "";
}
