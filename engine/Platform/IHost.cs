namespace Tessaron.Engine;

using System.Numerics;

/// <summary>What carries the game: a window, or nothing at all. It gives time, input and devices.</summary>
public interface IHost : IDisposable
{
    IGraphicsDevice Graphics { get; }

    IAudioDevice Audio { get; }

    /// <summary>In pixels.</summary>
    Vector2 WindowSize { get; }

    /// <summary>The part of the window that nothing covers, in pixels from the lower left corner.</summary>
    Rect SafeArea { get; }

    /// <summary>The calendar and the time zone of the player.</summary>
    DateTimeOffset Now { get; }

    TimeZoneInfo TimeZone { get; }

    /// <summary>How far the calendar is ahead of where it would be. It can be turned like the clock of a device; the game's seconds go on as before.</summary>
    TimeSpan CalendarShift { get; set; }

    /// <summary>Two letters, as in "en"; for Chinese with the script, as in "zh-Hant".</summary>
    string Language { get; }

    /// <summary>The text that the player copied last, here or elsewhere.</summary>
    string Clipboard { get; set; }

    /// <summary>The display stays on even if nobody touches anything, as in a battle that plays itself.</summary>
    bool StaysAwake { get; set; }

    DeviceOrientation Orientation => DeviceOrientation.Unknown;

    /// <summary>Where players look for their pictures.</summary>
    string PicturesFolder { get; }

    /// <summary>Shows a page of the web in the player's browser; false where none opens.</summary>
    Task<bool> Open(Uri page);

    bool IsCloseRequested { get; }

    /// <summary>Each frame waits for all work that was handed to the pool, so that equal input gives equal runs.</summary>
    bool WaitsForBackground { get; }

    /// <summary>Waits until the next frame is due, hands new input to <see cref="InputFeed"/>, and tells the seconds since the last frame.</summary>
    double BeginFrame();

    /// <summary>Shows what was drawn.</summary>
    void EndFrame();
}
