namespace Tessaron.Engine;

/// <summary>The slip on which a player pays or changes his mind. It lies above the whole game, also above what says that it waits.</summary>
sealed class PaymentScreen : Component
{
    const float RiseSeconds = 0.2f;

    readonly TaskCompletionSource<StoreOutcome> answer = new();
    double start;

    public CanvasRect Slip = null!;

    /// <summary>Lies over the slip until the player has looked up: whoever goes on clicking on a price doesn't pay it.</summary>
    public SceneObject Cover = null!;

    public Label Thing = null!, Price = null!;
    public Button Payer = null!, Canceller = null!;

    /// <summary>Paid or cancelled.</summary>
    public static Task<StoreOutcome> Ask(StoreProduct product)
    {
        var item = Template.Find("services/Payment").Create();
        item.KeepForEver();
        var screen = item.Get<PaymentScreen>()!;
        (screen.Thing.Text, screen.Price.Text) = (product.Title, product.PriceText);
        return screen.answer.Task;
    }

    protected internal override void OnCreated()
    {
        Get<Canvas>()!.SortingLayer = Drawing.SortingLayers[^1];
        start = Time.UnscaledNow;
        Rise(0);
        Payer.Clicked = () => Close(StoreOutcome.Paid);
        Canceller.Clicked = () => Close(StoreOutcome.Cancelled);
    }

    protected internal override void OnFrame()
    {
        Rise(Math.Min((float)(Time.UnscaledNow - start) / RiseSeconds, 1));
        if (Input.IsMeantFor(start))
            Cover.IsActiveSelf = false;
        if (Input.IsPressed(GameKey.Back))
            Close(StoreOutcome.Cancelled);
    }

    protected internal override void OnDestroyed() => answer.TrySetResult(StoreOutcome.Cancelled);

    /// <summary>From below the window to its middle, over the mark that turns there.</summary>
    void Rise(float share) => Slip.Offset = Slip.Offset with { Y = (Ease.Out.Apply(share) - 1) * Slip.Parent!.Size.Y };

    void Close(StoreOutcome outcome)
    {
        answer.TrySetResult(outcome);
        Object.Destroy();
    }
}
