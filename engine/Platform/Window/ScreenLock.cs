namespace Tessaron.Engine;

using Tmds.DBus.Protocol;

/// <summary>The lock of the player's screen, as GNOME and KDE tell of it.</summary>
static class ScreenLock
{
    /// <param name="changed">Hears from another thread whether the screen is locked now.</param>
    /// <param name="bus">The address of the player's session.</param>
    public static async Task Follow(Action<bool> changed, string bus)
    {
        var connection = new DBusConnection(bus);
        await connection.ConnectAsync();
        foreach (string desktop in (string[])["org.gnome.ScreenSaver", "org.freedesktop.ScreenSaver"])
            await connection.AddMatchAsync(
                new MatchRule { Type = MessageType.Signal, Interface = desktop, Member = "ActiveChanged" },
                static (message, _) => message.GetBodyReader().ReadBool(), notice => changed(notice.Value), emitOnCapturedContext: false);
    }
}
