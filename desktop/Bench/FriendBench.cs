namespace Tessaron.Desktop;

using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Friend;
using Tessaron.Network;
using static Trip;

/// <summary>Whoever stands at Home looks at fifty friends with names in five languages, and at one who has twenty weapons.</summary>
static class FriendBench
{
    /// <summary>The friends are neighbours from all languages and classes.</summary>
    const int Friends = 50, FirstNeighbour = 100_000_001, Step = 24;

    public static IEnumerable<string> Visit()
    {
        MenuBench.Wait(SceneName.MainMenu);
        Befriend();
        Go("Home/Friends", "Cards/Friends");
        yield return Frames.Tell("from a tap to fifty friends", Go("Cards/Friends", "0/Open").Seconds, "s", 0.7);
        yield return Frames.Tell("  the slowest frame of a fling over them", Fling(Scene.Find<FriendListManager>()!.Object), "ms", 8);
        yield return Frames.Tell("from a tap to one with twenty weapons", Go("0/Open", "Remove").Seconds, "s", 0.7);
        MenuBench.Wait(SceneName.MainMenu);
    }

    /// <summary>They agree within the hour.</summary>
    static void Befriend()
    {
        int asked = 0;
        FriendRestClient.ChangeFriendLimit(Friends, null, null);
        for (int i = 0; i < Friends; i++)
            FriendRestClient.SendFriendRequest($"{FirstNeighbour + i * Step}", () => asked++, null);
        Frames.WaitFor(() => asked == Friends);
        GameLoop.Host.CalendarShift += TimeSpan.FromHours(1);
    }
}
