namespace Tessaron.Engine;

using System.Globalization;

/// <summary>Shows whatever its template holds until the time is up or the player has seen enough. The game's own time may stand still.</summary>
sealed class VideoScreen : Component
{
    readonly TaskCompletionSource closing = new();
    Action earned = () => { };
    double start, seconds;

    public Label Countdown = null!;
    public Button Closer = null!;

    /// <summary>Ends when it is gone from the screen.</summary>
    public static Task Play(Action earned, double seconds)
    {
        var item = Template.Find("services/Video").Create();
        item.KeepForEver();
        var screen = item.Get<VideoScreen>()!;
        (screen.earned, screen.seconds) = (earned, seconds);
        return screen.closing.Task;
    }

    protected internal override void OnCreated()
    {
        start = Time.UnscaledNow;
        KeyFocus.LeadsBack = false;
        Get<Canvas>()!.SortingLayer = Drawing.SortingLayers[^1];
        Closer.Clicked = Object.Destroy;
    }

    protected internal override void OnFrame()
    {
        double left = start + seconds - Time.UnscaledNow;
        Countdown.Text = Math.Ceiling(left).ToString(CultureInfo.InvariantCulture);
        if (left > 0)
            return;
        earned();
        Object.Destroy();
    }

    protected internal override void OnDestroyed()
    {
        KeyFocus.LeadsBack = true;
        closing.SetResult();
    }
}
