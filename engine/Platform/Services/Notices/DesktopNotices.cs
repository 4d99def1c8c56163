namespace Tessaron.Engine;

using Tmds.DBus.Protocol;

/// <summary>
/// The notices of the player's desktop. There may be none, or they may hang or end at any time, so nobody waits for them on the main
/// thread, and each notice looks for them anew.
/// </summary>
/// <param name="program">As players know it.</param>
/// <param name="icon">The path of a picture.</param>
/// <param name="bus">The address of another bus than that of the player's session.</param>
public sealed class DesktopNotices(string program, string icon, string? bus = null)
{
    const string Service = "org.freedesktop.Notifications", Path = "/org/freedesktop/Notifications";

    static readonly TimeSpan patience = TimeSpan.FromSeconds(5);

    /// <summary>By our number; the task tells the desktop's.</summary>
    readonly Dictionary<int, Task<uint>> shown = [];

    /// <summary>Opens itself at the first call, and anew after the bus was gone.</summary>
    readonly Lazy<DBusConnection> connection = new(() => new(new DBusConnectionOptions(bus ?? DBusAddress.Session ?? "") { AutoConnect = true }));

    DBusConnection Bus => connection.Value;

    /// <returns>Whether the desktop has taken it.</returns>
    public Task<bool> Show(DeviceNotice notice) => Succeeds(shown[notice.Id] = Task.Run(() => Notify(notice)));

    /// <summary>Does nothing if it isn't shown.</summary>
    public void Withdraw(int id)
    {
        if (shown.Remove(id, out var answer))
            _ = Succeeds(Task.Run(() => Close(answer)));
    }

    public void WithdrawAll()
    {
        foreach (int id in shown.Keys.ToList())
            Withdraw(id);
    }

    /// <summary>Without notices the game is as good as ever, whatever has happened to them.</summary>
    static async Task<bool> Succeeds(Task exchange)
    {
        // What fails after that has been given up already.
        _ = exchange.ContinueWith(static late => late.Exception, TaskContinuationOptions.OnlyOnFaulted);
        try
        {
            await exchange.WaitAsync(patience);
            return true;
        }
        catch (Exception fault)
        {
            Log.Info($"The desktop shows no notices: {fault.Message}");
            return false;
        }
    }

    Task<string[]> FindAbilities()
    {
        using var call = Bus.GetMessageWriter();
        call.WriteMethodCallHeader(Service, Path, Service, "GetCapabilities");
        return Bus.CallMethodAsync(call.CreateMessage(), static (message, _) => message.GetBodyReader().ReadArrayOfString());
    }

    async Task<uint> Notify(DeviceNotice notice)
    {
        bool readsTags = (await FindAbilities()).Contains("body-markup");
        return await Bus.CallMethodAsync(Write(), static (message, _) => message.GetBodyReader().ReadUInt32());

        MessageBuffer Write()
        {
            using var call = Bus.GetMessageWriter();
            call.WriteMethodCallHeader(Service, Path, Service, "Notify", "susssasa{sv}i");
            call.WriteString(program);
            call.WriteUInt32(0);
            call.WriteString(new Uri(icon).AbsoluteUri);
            call.WriteString(notice.Title);
            call.WriteString(readsTags ? Escape(notice.Text) : notice.Text);
            call.WriteArray(Array.Empty<string>());
            call.WriteDictionary(Array.Empty<KeyValuePair<string, VariantValue>>());
            // It stays as long as others do.
            call.WriteInt32(-1);
            return call.CreateMessage();
        }
    }

    async Task Close(Task<uint> answer)
    {
        uint id = await answer;
        await Bus.CallMethodAsync(Write());

        MessageBuffer Write()
        {
            using var call = Bus.GetMessageWriter();
            call.WriteMethodCallHeader(Service, Path, Service, "CloseNotification", "u");
            call.WriteUInt32(id);
            return call.CreateMessage();
        }
    }

    static string Escape(string text) => text.Replace("&", "&amp;").Replace("<", "&lt;").Replace(">", "&gt;");
}
