namespace Tessaron.Engine;

using System.Globalization;
using System.Numerics;
using System.Runtime.InteropServices;
using SDL;
using Tmds.DBus.Protocol;
using static SDL.SDL3;

/// <summary>Carries the game in a native window that the player can resize.</summary>
public sealed unsafe class WindowHost : IHost
{
    const double SteadyFrame = 1 / 30d;

    /// <summary>Width by height. In a narrower window one would hardly see what comes from the sides.</summary>
    const float NarrowestPicture = 4 / 3f;

    /// <summary>Beyond any screen. Without a limit, KDE would take the window for one that is flat.</summary>
    const float WidestWindow = 100;

    readonly SDL_Window* window;
    readonly SDL_GLContextState* context;
    readonly WindowGraphics graphics;
    readonly WindowInput input;
    readonly FramePace pace = new();
    readonly PosixSignalRegistration[] signals;
    readonly DateTimeOffset start = TimeProvider.System.GetLocalNow();
    long frames;
    bool isEndAsked;

    /// <param name="language">In place of the system's.</param>
    /// <param name="isExact">For pictures of the window; otherwise it grows on a fine screen.</param>
    /// <exception cref="NoWindowException">There is no display, or it has no OpenGL 3.3.</exception>
    public WindowHost(string title, int width, int height, string? language = null, bool isExact = false)
    {
        Language = language ?? LanguageOf(CultureInfo.CurrentUICulture);
        SetHints();
        // Bars of windows and lists of sounds would name the program that runs it.
        SDL_SetAppMetadata(title, null, title);
        Check(SDL_Init(SDL_InitFlags.SDL_INIT_VIDEO));
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_MAJOR_VERSION, 3);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_MINOR_VERSION, 3);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_PROFILE_MASK, (int)SDL_GLProfile.SDL_GL_CONTEXT_PROFILE_CORE);
        const SDL_WindowFlags kind =
            SDL_WindowFlags.SDL_WINDOW_OPENGL | SDL_WindowFlags.SDL_WINDOW_RESIZABLE | SDL_WindowFlags.SDL_WINDOW_HIGH_PIXEL_DENSITY;
        float enlargement = isExact ? 1 : EnlargementOf(width, height);
        window = SDL_CreateWindow(title, (int)(width * enlargement), (int)(height * enlargement), kind);
        Check(window != null);
        context = SDL_GL_CreateContext(window);
        Check(context != null);
        SDL_SetWindowMinimumSize(window, 320, 180);
        // Beside another window on half of the screen, Wayland would show holes in place of our strips.
        if (SDL_GetCurrentVideoDriver() != "wayland")
            SDL_SetWindowAspectRatio(window, NarrowestPicture, WidestWindow);
        SDL_GL_SetSwapInterval(1);
        Measure();
        graphics = new(this);
        input = new(window);
        signals = [PosixSignalRegistration.Create(PosixSignal.SIGINT, EndInOrder), PosixSignalRegistration.Create(PosixSignal.SIGTERM, EndInOrder)];
        Audio = new SpeakerDevice();
    }

    public IGraphicsDevice Graphics => graphics;
    public IAudioDevice Audio { get; }

    /// <summary>Of the picture, which fills the window unless that stands upright. Stays the same throughout a frame.</summary>
    public Vector2 WindowSize { get; private set; }

    /// <summary>Height of the strips above and below the picture.</summary>
    internal int StripHeight { get; private set; }

    public Rect SafeArea
    {
        get
        {
            SDL_Rect area;
            if (!SDL_GetWindowSafeArea(window, &area))
                return new(0, 0, WindowSize.X, WindowSize.Y);
            float density = SDL_GetWindowPixelDensity(window), bottom = WindowSize.Y + StripHeight - (area.y + area.h) * density;
            return new Rect(area.x * density, bottom, area.w * density, area.h * density).Intersect(new(0, 0, WindowSize.X, WindowSize.Y));
        }
    }

    public DateTimeOffset Now => (IsSteady ? start.AddSeconds(frames * SteadyFrame) : TimeProvider.System.GetLocalNow()) + CalendarShift;

    public TimeSpan CalendarShift { get; set; }

    public TimeZoneInfo TimeZone => TimeZoneInfo.Local;
    public string Language { get; }
    public string Clipboard { get => SDL_GetClipboardText() ?? ""; set => SDL_SetClipboardText(value); }
    public bool StaysAwake { get; set; }
    public string PicturesFolder { get; } = Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.MyPictures, Environment.SpecialFolderOption.DoNotVerify), "Tessaron");
    public bool IsCloseRequested => input.IsCloseRequested;
    public bool WaitsForBackground => IsSteady;

    /// <summary>Each frame lasts equally long by the game's clock and waits for nothing but its work, so that a run doesn't hang on the speed of the machine.</summary>
    public bool IsSteady
    {
        get;
        init => field = graphics.IsResting = value;
    }

    /// <summary>Called once a second while the window is minimised and no frames run.</summary>
    public Action? Rested { set => input.Rested = value; }

    public double BeginFrame()
    {
        frames++;
        double elapsed = IsSteady ? SteadyFrame : pace.Next(DisplayRate);
        LetSleep(!StaysAwake || !Input.HasFocus);
        if (input.Read(WindowSize.Y + StripHeight))
            graphics.Renew();
        Measure();
        return elapsed;
    }

    /// <summary>For the window's frame and the system's lists of windows.</summary>
    public void ShowIcon(PixelImage picture)
    {
        fixed (byte* pixels = picture.Pixels)
        {
            var surface = SDL_CreateSurfaceFrom(picture.Width, picture.Height, SDL_PIXELFORMAT_RGBA32, (nint)pixels, 4 * picture.Width);
            SDL_SetWindowIcon(window, surface);
            SDL_DestroySurface(surface);
        }
    }

    /// <summary>On X11 a window keeps the focus behind a locked screen and in GNOME's overview, and battles would go on without their player.</summary>
    public void LoseFocusWhenLocked()
    {
        // Beside an X server, the mere question would end the game on a Mac: it looks for a library of Linux.
        if (OperatingSystem.IsLinux() && DBusAddress.Session is { } bus)
            // Without it the game is as good as ever.
            Task.Run(() => ScreenLock.Follow(ChangeLock, bus)).ContinueWith(static late => late.Exception, TaskContinuationOptions.OnlyOnFaulted);
    }

    public Task<bool> Open(Uri page) => Background.Run(() => Browser.Open(page));

    /// <summary>In a box of the system, for what the game itself can't show. Waits until the player has read it.</summary>
    public static void Tell(string title, string text) => SDL_ShowSimpleMessageBox(SDL_MessageBoxFlags.SDL_MESSAGEBOX_ERROR, title, text, null);

    public void EndFrame()
    {
        if (graphics.EndFrame())
            SDL_GL_SwapWindow(window);
    }

    public void Dispose()
    {
        graphics.Close();
        SDL_GL_DestroyContext(context);
        SDL_DestroyWindow(window);
        // After the window, which would stand there until a stalled sound server is given up.
        Audio.Dispose();
        foreach (var signal in signals)
            signal.Dispose();
        if (!SpeakerDevice.IsStalled)
            SDL_Quit();
    }

    void Measure()
    {
        int width, height;
        SDL_GetWindowSizeInPixels(window, &width, &height);
        WindowSize = new(width, Math.Min(height, (int)(width / NarrowestPicture)));
        StripHeight = (height - (int)WindowSize.Y) / 2;
    }

    /// <summary>X11 and Windows measure windows in pixels: on a fine screen ours would be tiny. Some of the screen is left for its frame.</summary>
    static float EnlargementOf(int width, int height)
    {
        var screen = SDL_GetPrimaryDisplay();
        SDL_Rect room;
        SDL_GetDisplayUsableBounds(screen, &room);
        return Math.Max(1, Math.Min(SDL_GetDisplayContentScale(screen), 0.9f * Math.Min(room.w / (float)width, room.h / (float)height)));
    }

    static void SetHints()
    {
        SDL_SetHint(SDL_HINT_TOUCH_MOUSE_EVENTS, "0");
        // The click that brings the window to the front counts, as a tap would.
        SDL_SetHint(SDL_HINT_MOUSE_FOCUS_CLICKTHROUGH, "1");
        // Text fields show what the input method hasn't finished; its choices stay its own.
        SDL_SetHint(SDL_HINT_IME_IMPLEMENTED_UI, "composition");
        // Beside some window managers each click would come twice. X11 then shows fingers as a mouse.
        SDL_SetHint("SDL_VIDEO_X11_XINPUT2", "0");
        // Or KDE on X11 goes without its effects and window previews as long as the game runs.
        SDL_SetHint(SDL_HINT_VIDEO_X11_NET_WM_BYPASS_COMPOSITOR, "0");
        // Looking for a display of the other kind would put a complaint on the console.
        if (OperatingSystem.IsLinux() && Environment.GetEnvironmentVariable("DISPLAY") != null && Environment.GetEnvironmentVariable("WAYLAND_DISPLAY") == null)
            SDL_SetHint(SDL_HINT_VIDEO_DRIVER, "x11");
    }

    /// <summary>The first request to end the program counts like a closed window; who insists gets their will at once.</summary>
    void EndInOrder(PosixSignalContext signal)
    {
        signal.Cancel = !isEndAsked;
        isEndAsked = true;
        // This also reaches a minimised window.
        var request = new SDL_Event { type = (uint)SDL_EventType.SDL_EVENT_QUIT };
        SDL_PushEvent(&request);
    }

    /// <summary>Whoever does something else, or has left a battle minimised, gets their screen dark and locked as usual.</summary>
    static void LetSleep(bool isAllowed)
    {
        if (isAllowed != SDL_ScreenSaverEnabled())
            _ = isAllowed ? SDL_EnableScreenSaver() : SDL_DisableScreenSaver();
    }

    void ChangeLock(bool isLocked)
    {
        if (!isLocked && (SDL_GetWindowFlags(window) & SDL_WindowFlags.SDL_WINDOW_INPUT_FOCUS) == 0)
            return;
        var change = new SDL_Event { type = (uint)(isLocked ? SDL_EventType.SDL_EVENT_WINDOW_FOCUS_LOST : SDL_EventType.SDL_EVENT_WINDOW_FOCUS_GAINED) };
        SDL_PushEvent(&change);
    }

    /// <summary>In frames a second; 0 where it isn't known.</summary>
    float DisplayRate
    {
        get
        {
            var mode = SDL_GetCurrentDisplayMode(SDL_GetDisplayForWindow(window));
            return mode == null ? 0 : mode->refresh_rate;
        }
    }

    static void Check(bool worked)
    {
        if (!worked)
            throw new NoWindowException($"The window can't be opened: {SDL_GetError()}. The game needs a display with OpenGL 3.3.");
    }

    static string LanguageOf(CultureInfo culture) => culture.TwoLetterISOLanguageName switch
    {
        "iv" => "en",
        "zh" => culture.Name.Contains("Hant") || culture.Parent.Name == "zh-Hant" ? "zh-Hant" : "zh-Hans",
        var name => name,
    };
}
