namespace Tessaron.Desktop;

using Tessaron.Define;
using Tessaron.Engine;

/// <summary>How long players wait for the settings.</summary>
static class SettingsBench
{
    /// <summary>After so many frames Home is at rest.</summary>
    const int RestFrames = 60;

    /// <summary>From Home with both fades, and back.</summary>
    public static string Open()
    {
        MenuBench.Wait(SceneName.MainMenu);
        Frames.Slowest(RestFrames);
        var place = ScriptTarget.Find("Home/Settings")!.Value;
        InputFeed.Touch(0, place);
        InputFeed.EndTouch(0, place);
        string line = Frames.Tell("from a tap on Home to the settings", Frames.WaitFor(() => ScriptTarget.Find("You/Row/Name") != null), "s", 0.7);
        MenuBench.Wait(SceneName.MainMenu);
        return line;
    }
}
