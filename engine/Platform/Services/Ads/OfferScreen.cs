namespace Tessaron.Engine;

/// <summary>The page of offers: a film brings something if it is watched to its end.</summary>
sealed class OfferScreen : Component
{
    readonly TaskCompletionSource closing = new();
    Func<bool> isOpen = () => true;
    Action<int> earned = _ => { };
    bool isPlaying;

    /// <summary>How long the film is, and what it brings.</summary>
    public double Seconds = 30;
    public int Reward = 5;

    public Button Player = null!, Closer = null!;

    /// <summary>Seen in the place of the player's button until the film can be watched again.</summary>
    public SceneObject Done = null!;

    /// <summary>Ends when the player has closed it.</summary>
    /// <param name="isOpen">Whether the film can be watched.</param>
    public static Task Show(Func<bool> isOpen, Action<int> earned)
    {
        var item = Template.Find("services/Offers").Create();
        item.KeepForEver();
        var screen = item.Get<OfferScreen>()!;
        (screen.isOpen, screen.earned) = (isOpen, earned);
        return screen.closing.Task;
    }

    protected internal override void OnCreated()
    {
        Get<Canvas>()!.SortingLayer = Drawing.SortingLayers[^1];
        Player.Clicked = () => _ = Play();
        Closer.Clicked = Object.Destroy;
    }

    protected internal override void OnFrame()
    {
        Player.Object.IsActiveSelf = isOpen();
        Done.IsActiveSelf = !isOpen();
        if (!isPlaying && Input.IsPressed(GameKey.Back))
            Object.Destroy();
    }

    protected internal override void OnDestroyed() => closing.SetResult();

    async Task Play()
    {
        isPlaying = true;
        await VideoScreen.Play(() => earned(Reward), Seconds);
        isPlaying = false;
    }
}
