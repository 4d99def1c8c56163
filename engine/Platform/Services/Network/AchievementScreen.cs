namespace Tessaron.Engine;

/// <summary>The page that shows what the player has achieved.</summary>
sealed class AchievementScreen : Component
{
    const string Name = "services/Achievements";

    /// <summary>Their names are those under which the game reports them.</summary>
    public SceneObject[] Rows = [];

    public Button Closer = null!;

    /// <summary>All achievements that there are.</summary>
    public static IEnumerable<string> Ids => Template.Find(Name).Prototype.Get<AchievementScreen>()!.Rows.Select(row => row.Name);

    public static AchievementScreen Show(Func<string, double> percentOf)
    {
        var item = Template.Find(Name).Create();
        item.KeepForEver();
        var screen = item.Get<AchievementScreen>()!;
        foreach (var row in screen.Rows)
            row.Find("Done")!.IsActiveSelf = percentOf(row.Name) >= 100;
        return screen;
    }

    protected internal override void OnCreated()
    {
        Get<Canvas>()!.SortingLayer = Drawing.SortingLayers[^1];
        Closer.Clicked = Object.Destroy;
    }

    protected internal override void OnFrame()
    {
        if (Input.IsPressed(GameKey.Back))
            Object.Destroy();
    }
}
