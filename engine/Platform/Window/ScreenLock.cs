namespace Tessaron.Engine;

using Tmds.DBus.Protocol;

/// <summary>The lock of the player's screen, as desktops tell of it.</summary>
static class ScreenLock
{
    /// <summary>The second is that of KDE.</summary>
    static readonly string[] names = ["org.gnome.ScreenSaver", "org.freedesktop.ScreenSaver", "org.cinnamon.ScreenSaver", "org.mate.ScreenSaver", "org.xfce.ScreenSaver"];

    /// <param name="changed">Hears from another thread whether the screen is locked now.</param>
    /// <param name="bus">The address of the player's session.</param>
    public static async Task Follow(Action<bool> changed, string bus)
    {
        var connection = new DBusConnection(bus);
        await connection.ConnectAsync();
        foreach (string name in names)
            await connection.AddMatchAsync(
                new MatchRule { Type = MessageType.Signal, Interface = name, Member = "ActiveChanged" },
                static (message, _) => message.GetBodyReader().ReadBool(), notice => changed(notice.Value), emitOnCapturedContext: false);
    }
}
