namespace Tessaron.Engine;

/// <summary>A page of offers that pay in a currency of its own, which the game collects.</summary>
public interface IOfferwall
{
    Task<bool> Connect();

    /// <summary>Ends when the player has closed the page; false when there is none to show.</summary>
    /// <param name="opened">Called when it is on the screen.</param>
    Task<bool> Show(Action opened);

    /// <summary>Null when the service doesn't answer.</summary>
    Task<int?> GetBalance();

    /// <summary>False when there isn't as much; null when the service doesn't answer.</summary>
    /// <param name="id">Spends only once, however often it is asked with the same one.</param>
    Task<bool?> Spend(int amount, long id);

    /// <summary>The player has the goods of a purchase. Some advertisers pay for those who buy.</summary>
    void Report(StorePurchase purchase);
}
