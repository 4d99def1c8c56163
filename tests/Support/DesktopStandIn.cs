/*
 * Starts a private session bus and takes the name of the desktop's notification service on it, so
 * that code given Address talks to this object instead of a real desktop. Calls come in through
 * HandleMethodAsync, which answers them and records notices and closings in Calls. In the other
 * direction, LockScreen, ShowOverview and TellChange send signals over the same connection.
 */
namespace Tessaron.Tests;

using System.Diagnostics;
using Tmds.DBus.Protocol;

/// <summary>A bus with a desktop that remembers what it shows.</summary>
sealed class DesktopStandIn : IPathMethodHandler, IDisposable
{
    readonly Process daemon = Process.Start(new ProcessStartInfo("dbus-daemon", "--session --nofork --print-address")
    {
        RedirectStandardOutput = true, RedirectStandardError = true,
    })!;

    readonly DBusConnection connection;
    uint last;

    public DesktopStandIn()
    {
        // The daemon prints its address as its first line, so this read also waits until there is
        // a bus to connect to.
        Address = daemon.StandardOutput.ReadLine()!;
        connection = new(Address);
        // The bus answers from outside the game's frames.
        Task.Run(async () =>
        {
            await connection.ConnectAsync();
            // The handler is in place before the name is taken, so whoever finds the name owned
            // also gets an answer.
            connection.AddMethodHandler(this);
            await connection.RequestNameAsync("org.freedesktop.Notifications", default);
        }).Wait();
    }

    public string Address { get; }
    public string Path => "/org/freedesktop/Notifications";
    public bool HandlesChildPaths => false;

    /// <summary>What it says that it can do.</summary>
    public string[] Abilities { get; set; } = ["body"];

    public bool Refuses { get; set; }

    /// <summary>All calls but questions, with the words of a notice or the number of one that ends.</summary>
    public List<string> Calls { get; } = [];

    public ValueTask HandleMethodAsync(MethodContext call)
    {
        var body = call.Request.GetBodyReader();
        switch (call.Request.MemberAsString)
        {
            case "GetCapabilities":
                using (var answer = call.CreateReplyWriter("as"))
                {
                    answer.WriteArray(Abilities);
                    call.Reply(answer.CreateMessage());
                }
                break;
            case "Notify" when Refuses:
                // A refused notice is neither recorded nor given a number.
                call.ReplyError("org.freedesktop.Notifications.Error.ExcessNotificationGeneration", "Not now.");
                break;
            case "Notify":
                string program = body.ReadString();
                // Arguments can only be read in the order they were sent. The number of a notice
                // to replace and the icon are read just to get past them to the title and the
                // text.
                body.ReadUInt32();
                body.ReadString();
                Add($"{program}: {body.ReadString()}: {body.ReadString()}");
                using (var answer = call.CreateReplyWriter("u"))
                {
                    // The first notice gets 1 and each later one the next number, even if it asked
                    // to replace an older one.
                    answer.WriteUInt32(++last);
                    call.Reply(answer.CreateMessage());
                }
                break;
            case "CloseNotification":
                Add($"{body.ReadUInt32()} ends");
                // The reply has no body, and no signal tells that the notice has closed.
                using (var answer = call.CreateReplyWriter(null!))
                    call.Reply(answer.CreateMessage());
                break;
        }
        return default;
    }

    /// <param name="service">What the desktop calls its lock.</param>
    public void LockScreen(string service, bool isLocked)
    {
        using var signal = connection.GetMessageWriter();
        // Without a destination the signal goes to whoever listens. The service stands as the
        // interface, while the path is the same for each desktop.
        signal.WriteSignalHeader(null, "/ScreenSaver", service, "ActiveChanged", "b");
        signal.WriteBool(isLocked);
        connection.TrySendMessage(signal.CreateMessage());
    }

    /// <summary>As GNOME does, among changes of other parts.</summary>
    public void ShowOverview(bool isOpen)
    {
        TellChange("org.gnome.Shell.Extensions", "UserExtensionsEnabled", true);
        TellChange("org.gnome.Shell", "OverviewActive", isOpen);
    }

    public void TellChange(string part, string property, bool value)
    {
        using var signal = connection.GetMessageWriter();
        // The signature sets the order of what is written below: the part that changed, its
        // properties with their new values, and the names of those that changed without a value,
        // here none.
        signal.WriteSignalHeader(null, "/org/gnome/Shell", "org.freedesktop.DBus.Properties", "PropertiesChanged", "sa{sv}as");
        signal.WriteString(part);
        signal.WriteDictionary([new(property, value)]);
        signal.WriteArray(Array.Empty<string>());
        connection.TrySendMessage(signal.CreateMessage());
    }

    public void Dispose()
    {
        connection.Dispose();
        daemon.Kill();
        daemon.Dispose();
    }

    void Add(string call)
    {
        lock (Calls)
            Calls.Add(call);
    }
}
