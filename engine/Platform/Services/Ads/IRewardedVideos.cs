namespace Tessaron.Engine;

/// <summary>Short films that players watch for a reward.</summary>
public interface IRewardedVideos
{
    /// <summary>Turns true soon after the start.</summary>
    bool IsInitialized { get; }

    /// <summary>Gets one ready. False when there is none, or while another is on its way or on the screen.</summary>
    Task<bool> Request(string unit);

    /// <summary>Ends when it is gone from the screen; false when it never came there.</summary>
    /// <param name="earned">Called before that, once it was watched to its end.</param>
    Task<bool> Show(Action earned);
}
