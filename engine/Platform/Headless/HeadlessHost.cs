namespace Tessaron.Engine;

using System.Numerics;

/// <summary>Runs the game without a window, as fast as it can: each frame lasts one step by its own clock.</summary>
public sealed class HeadlessHost : IHost
{
    /// <summary>The day on which every run begins, so that equal input gives equal runs.</summary>
    public static readonly DateTimeOffset FirstDay = new(2025, 4, 1, 9, 0, 0, TimeSpan.Zero);

    double elapsed;

    /// <param name="isUnseen">Leaves out all work that only a picture needs. Tests and whoever measures speed want it done.</param>
    public HeadlessHost(bool isUnseen = false) => Graphics = new HeadlessGraphics { IsUnseen = isUnseen };

    public IGraphicsDevice Graphics { get; }
    public IAudioDevice Audio { get; } = new SilentDevice();
    public Vector2 WindowSize { get; set; } = new(1136, 640);
    public Rect SafeArea => new(0, 0, WindowSize.X, WindowSize.Y);
    public DateTimeOffset Now => TimeZoneInfo.ConvertTime(FirstDay.AddSeconds(elapsed) + CalendarShift, TimeZone);

    public TimeSpan CalendarShift { get; set; }

    /// <summary>Changes with a journey.</summary>
    public TimeZoneInfo TimeZone { get; set; } = TimeZoneInfo.Utc;

    public string Language { get; set; } = "en";
    public string Clipboard { get; set; } = "";
    public bool StaysAwake { get; set; }
    public string PicturesFolder { get; init; } = Path.Combine(Path.GetTempPath(), "tessaron-pictures");
    public bool IsCloseRequested => false;
    public bool WaitsForBackground { get; set; } = true;

    public bool HasBrowser { get; set; } = true;

    /// <summary>What would be in the browser now.</summary>
    public Uri? OpenPage { get; private set; }

    /// <summary>The length of each frame; may change while the game runs.</summary>
    public double FrameSeconds { get; set; } = Time.FullStep;

    public double BeginFrame()
    {
        elapsed += FrameSeconds;
        return FrameSeconds;
    }

    public void EndFrame() { }

    public Task<bool> Open(Uri page)
    {
        if (HasBrowser)
            OpenPage = page;
        return Services.Later(HasBrowser);
    }

    public void Dispose() { }
}
