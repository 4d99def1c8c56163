namespace Tessaron.Engine;

/// <summary>There is no game service, so nobody can sign in.</summary>
sealed class NoAchievements : IAchievements
{
    public bool IsSignedIn => false;

    public Task<bool> SignIn(bool isSilent) => Services.Later(false);

    public void Show() { }

    public Task<IReadOnlyList<(string Id, double Percent)>> Load() => Services.Later<IReadOnlyList<(string, double)>>([]);

    public Task<bool> Report(string id, double percent) => Services.Later(false);
}
