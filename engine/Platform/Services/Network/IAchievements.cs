namespace Tessaron.Engine;

/// <summary>The player's profile and achievements at the platform's game service.</summary>
public interface IAchievements
{
    bool IsSignedIn { get; }

    /// <summary>Whether its page lies over the game, which doesn't get any keys then.</summary>
    bool IsShown { get; }

    /// <param name="isSilent">Only if it goes without asking the player.</param>
    Task<bool> SignIn(bool isSilent);

    void Show();

    /// <summary>Those of the player, with their shares from 0 to 100; none without a profile.</summary>
    Task<IReadOnlyList<(string Id, double Percent)>> Load();

    /// <summary>False without a profile.</summary>
    Task<bool> Report(string id, double percent);
}
