namespace Tessaron.Engine;

/// <summary>A page of the web that lies over the game; gone when disposed.</summary>
public interface IPage : IDisposable
{
    Action? Loaded { get; set; }

    /// <summary>It stays empty; the reason is for developers.</summary>
    Action<string>? Failed { get; set; }

    /// <summary>The player has touched a link that is meant for the game, such as "tag:close".</summary>
    Action<string>? TagSent { get; set; }

    bool IsVisible { get; set; }

    /// <summary>Places it by its distances from the window's edges, in pixels.</summary>
    void SetMargins(int left, int top, int right, int bottom);
}
