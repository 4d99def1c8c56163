/*
 * Wraps the achievements service in calls that don't wait for it: SignIn and Tell await its answer
 * and hand it to the caller's callback, while loading or reporting without a sign-in is answered
 * on the spot.
 */
namespace com.qorv.PlatformSocial;

using Tessaron.Engine;

/// <summary>The player's profile at the platform's game service. Nobody who isn't signed in bothers the service.</summary>
public static class SocialUtility
{
    static IAchievements Service => Services.Achievements;

    public static bool IsSignedIn() => Service.IsSignedIn;

    /// <summary>Without asking the player.</summary>
    public static void AutoSignIn(Action<bool>? callback) => _ = SignIn(isSilent: true, callback);

    public static void ManuallySignIn(Action<bool>? callback) => _ = SignIn(isSilent: false, callback);

    /// <summary>
    /// Goes through the sign-in first, so the list opens only after that has succeeded.
    /// </summary>
    public static void ShowAchievementsUI() => ManuallySignIn(isSignedIn =>
    {
        if (isSignedIn)
            Service.Show();
    });

    public static void LoadAchievements(Action<IReadOnlyList<(string Id, double Percent)>> callback)
    {
        if (IsSignedIn())
            _ = Tell(Service.Load(), callback);
        else
            callback([]);
    }

    public static void ReportProgress(string id, int progressValue, int targetValue, Action<bool>? callback)
    {
        if (IsSignedIn())
            _ = Tell(Service.Report(id, GetPercentage(progressValue, targetValue)), callback);
        else
            callback?.Invoke(false);
    }

    /// <summary>
    /// The cast keeps the fraction that int division would drop: 3 of 4 gives 75, and 5 of 4 is
    /// held at 100.
    /// </summary>
    public static double GetPercentage(int progressValue, int targetValue) => Math.Clamp((float)progressValue / targetValue, 0, 1) * 100;

    /// <summary>
    /// For somebody already signed in, || skips the request, and the callback hears true before the
    /// call returns.
    /// </summary>
    static async Task SignIn(bool isSilent, Action<bool>? callback) => callback?.Invoke(Service.IsSignedIn || await Service.SignIn(isSilent));

    static async Task Tell<T>(Task<T> answer, Action<T>? callback)
    {
        var told = await answer;
        callback?.Invoke(told);
    }
}
