/*
 * Keeps a profile mark and the percentage of each achievement in one notes file, opened on first
 * use. SignIn has to succeed before Show, Load or Report do anything, since IsSignedIn starts out
 * false in each run even if the file has a profile.
 */
namespace Tessaron.Engine;

/// <summary>A profile on this machine. Whoever has made one is known from then on.</summary>
sealed class BuiltInAchievements : IAchievements
{
    const string Profile = "profile";

    KeyValueFile? file;
    AchievementScreen? screen;

    public bool IsSignedIn { get; private set; }

    public bool IsShown => screen.IsAlive();

    KeyValueFile File => file ??= Storage.OpenNotes("achievements");

    public Task<bool> SignIn(bool isSilent)
    {
        // Only a sign-in that isn't silent may make the profile; a silent one succeeds just when
        // it is there already.
        if (!isSilent && !File.Has(Profile))
        {
            File.Set(Profile, true);
            File.Write();
            PassingNote.Show("services/Welcome");
        }
        IsSignedIn = File.Has(Profile);
        return Services.Later(IsSignedIn);
    }

    public void Show()
    {
        if (IsSignedIn)
            screen = AchievementScreen.Show(ReadPercent);
    }

    public Task<IReadOnlyList<(string Id, double Percent)>> Load() => Services.Later<IReadOnlyList<(string, double)>>(
        IsSignedIn ? [.. AchievementScreen.Ids.Select(id => (id, ReadPercent(id)))] : []);

    /// <summary>What was achieved once stays so.</summary>
    public Task<bool> Report(string id, double percent)
    {
        bool isKnown = IsSignedIn && AchievementScreen.Ids.Contains(id);
        // Only a higher share is stored: 40 after 60 leaves 60, yet the answer is still true.
        if (isKnown && percent > ReadPercent(id))
        {
            File.Set(id, (float)percent);
            File.Write();
        }
        return Services.Later(isKnown);
    }

    double ReadPercent(string id) => File.Has(id) ? File.Get<float>(id) : 0;
}
