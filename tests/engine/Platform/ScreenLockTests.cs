namespace Tessaron.Tests;

using System.Collections.Concurrent;
using Tessaron.Engine;

public sealed class ScreenLockTests
{
    [Theory]
    [InlineData("org.gnome.ScreenSaver")]
    [InlineData("org.freedesktop.ScreenSaver")]
    [InlineData("org.mate.ScreenSaver")]
    public async Task The_desktop_tells_when_the_screen_is_locked_and_when_it_opens(string service)
    {
        using var desktop = new DesktopStandIn();
        using var heard = new BlockingCollection<bool>();
        // Awaited before the desktop tells anything, otherwise the first change could be missed.
        await ScreenLock.Follow(heard.Add, desktop.Address);
        foreach (bool isLocked in (bool[])[true, false])
        {
            desktop.LockScreen(service, isLocked);
            // Returns false after ten seconds of silence, so a missing report fails instead of
            // hanging.
            Assert.True(heard.TryTake(out bool told, TimeSpan.FromSeconds(10)));
            Assert.Equal(isLocked, told);
        }
    }

    [Fact]
    public async Task GNOME_tells_when_its_overview_opens_and_when_it_closes()
    {
        using var desktop = new DesktopStandIn();
        using var heard = new BlockingCollection<bool>();
        await ScreenLock.Follow(heard.Add, desktop.Address);
        // Another change of the shell covers nothing, and must not end the notices.
        desktop.TellChange("org.gnome.Shell", "Mode", true);
        // The change of Mode brings a report too, a false one. It must be taken out here, or the
        // loop would read it as the answer to the opened overview.
        Assert.True(heard.TryTake(out bool isCovered, TimeSpan.FromSeconds(10)));
        Assert.False(isCovered);
        foreach (bool isOpen in (bool[])[true, false])
        {
            desktop.ShowOverview(isOpen);
            Assert.True(heard.TryTake(out bool told, TimeSpan.FromSeconds(10)));
            Assert.Equal(isOpen, told);
        }
    }
}
