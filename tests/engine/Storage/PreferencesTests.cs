/*
 * Checks that preferences outlast a reopened folder, and that unreadable ones start empty without
 * reaching the OpeningFailed handler.
 */
namespace Tessaron.Tests;

using Tessaron.Engine;

[Collection("game")]
public class PreferencesTests
{
    [Fact]
    public void Damaged_preferences_begin_anew_without_an_alarm()
    {
        using var folder = new TemporaryFolder();
        Storage.Use(folder.Path, "password");
        Storage.Preferences.Set("key", "value");
        Storage.Preferences.Write();
        Storage.Use(folder.Path, "password");
        Assert.Equal("value", Storage.Preferences.Get<string>("key"));

        File.WriteAllBytes(Path.Combine(folder.Path, "preferences"), [1]);
        // The twins from which damaged files can be put back lie in here, so they have to go too.
        Directory.Delete(Path.Combine(folder.Path, ".changes"), true);
        Storage.Use(folder.Path, "password");
        Storage.Files.OpeningFailed = (_, _) => Assert.Fail("An alarm.");
        Assert.Empty(Storage.Preferences.Keys);
    }
}
