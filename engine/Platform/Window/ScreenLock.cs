namespace Tessaron.Engine;

using Tmds.DBus.Protocol;

/// <summary>What covers the player's windows: a locked screen, as desktops tell of it, and GNOME's overview.</summary>
static class ScreenLock
{
    /// <summary>The second is that of KDE.</summary>
    static readonly string[] names = ["org.gnome.ScreenSaver", "org.freedesktop.ScreenSaver", "org.cinnamon.ScreenSaver", "org.mate.ScreenSaver", "org.xfce.ScreenSaver"];

    /// <param name="changed">Hears from another thread whether they are covered now.</param>
    /// <param name="bus">The address of the player's session.</param>
    public static async Task Follow(Action<bool> changed, string bus)
    {
        var connection = new DBusConnection(bus);
        await connection.ConnectAsync();
        foreach (string name in names)
            await Listen(
                new() { Type = MessageType.Signal, Interface = name, Member = "ActiveChanged" },
                static (message, _) => message.GetBodyReader().ReadBool());
        await Listen(
            new() { Type = MessageType.Signal, Path = "/org/gnome/Shell", Member = "PropertiesChanged", Arg0 = "org.gnome.Shell" },
            static (message, _) => IsOverviewOpen(message.GetBodyReader()));

        ValueTask<IDisposable> Listen(MatchRule signal, MessageValueReader<bool> reader) =>
            connection.AddMatchAsync(signal, reader, notice => changed(notice.Value), emitOnCapturedContext: false);
    }

    static bool IsOverviewOpen(Reader changes)
    {
        changes.ReadString();
        // A mistake in here would end all notices. If the shell tells of another change, nothing is covered by it.
        return changes.ReadDictionaryOfStringToVariantValue().TryGetValue("OverviewActive", out var isOpen) && isOpen.GetBool();
    }
}
