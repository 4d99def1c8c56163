namespace Tessaron.Tests;

using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Util;

/// <summary>Finds the way to the settings, in a window so high that nothing has to be scrolled.</summary>
static class SettingsVisit
{
    /// <summary>From the menu.</summary>
    public static void OpenSettings(this StartedGame game)
    {
        ((HeadlessHost)GameLoop.Host).WindowSize = new(1136, 1300);
        Director.I.Scene.ChangeScene(SceneName.Option, true);
        game.WaitAndTap("Heading");
    }

    /// <summary>As soon as it can be tapped.</summary>
    public static void WaitAndTap(this StartedGame game, string path) => game.RunUntil(() => game.Tap(path), 2000, $"a tap on {path}");

    public static void Write(string field, string text)
    {
        var fields = new List<TextField>();
        foreach (var root in Scene.Current.Roots)
            root.CollectBelow(fields);
        fields.Find(each => each.Object.Name == field && each.Object.IsActive)!.Text = text;
    }
}
