namespace Tessaron.Util;

using Tessaron.Engine;

/// <summary>Reminds players of the game while they are away.</summary>
public sealed class NotificationManager : Component
{
    /// <summary>Asks the player whether reminders are welcome, and ends with the answer, whatever it is.</summary>
    public static Task RequestPermissionAsync() => Services.Notices.RequestPermission();

    public void DeleteAllLocalNotification() => Services.Notices.CancelAll();
}
