namespace Tessaron.Engine;

using System.Globalization;
using System.Numerics;
using Raylib_cs;

/// <summary>Carries the game in a native window that the player can resize.</summary>
public sealed class WindowHost : IHost
{
    readonly WindowGraphics graphics;
    readonly FramePace pace = new();
    readonly WindowInput input = new();

    /// <exception cref="InvalidOperationException">There is no display, or it has no OpenGL 3.3.</exception>
    public WindowHost(string title, int width, int height)
    {
        Raylib.SetTraceLogLevel(TraceLogLevel.Warning);
        Raylib.SetConfigFlags(ConfigFlags.ResizableWindow | ConfigFlags.VSyncHint | ConfigFlags.HighDpiWindow | ConfigFlags.AlwaysRunWindow);
        Raylib.InitWindow(width, height, title);
        if (!Raylib.IsWindowReady())
            throw new InvalidOperationException("The window can't be opened: the game needs a display with OpenGL 3.3.");
        Raylib.SetExitKey(KeyboardKey.Null);
        Raylib.SetWindowMinSize(320, 180);
        graphics = new();
        Audio = SpeakerDevice.Open();
    }

    public IGraphicsDevice Graphics => graphics;
    public IAudioDevice Audio { get; }
    public Vector2 WindowSize => new(Raylib.GetRenderWidth(), Raylib.GetRenderHeight());
    public Rect SafeArea => new(0, 0, WindowSize.X, WindowSize.Y);
    public DateTimeOffset Now => TimeProvider.System.GetLocalNow();
    public TimeZoneInfo TimeZone => TimeZoneInfo.Local;
    public string Language { get; init; } = LanguageOf(CultureInfo.CurrentUICulture);
    public string Clipboard { get => Raylib.GetClipboardText_(); set => Raylib.SetClipboardText(value); }
    public bool IsCloseRequested => Raylib.WindowShouldClose();
    public bool WaitsForBackground => false;

    public double BeginFrame()
    {
        double elapsed = pace.Next(Raylib.GetMonitorRefreshRate(Raylib.GetCurrentMonitor()));
        input.Read(WindowSize);
        return elapsed;
    }

    public void EndFrame() => Raylib.SwapScreenBuffer();

    public void Dispose()
    {
        Audio.Dispose();
        graphics.Close();
        Raylib.CloseWindow();
    }

    static string LanguageOf(CultureInfo culture)
    {
        if (culture.TwoLetterISOLanguageName != "zh")
            return culture.TwoLetterISOLanguageName is "iv" ? "en" : culture.TwoLetterISOLanguageName;
        return culture.Name.Contains("Hant") || culture.Parent.Name == "zh-Hant" ? "zh-Hant" : "zh-Hans";
    }
}
