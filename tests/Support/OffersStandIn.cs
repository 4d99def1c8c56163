/*
 * Stands in for the service of offers with a balance kept in memory, where each call completes at
 * once. Tests set the balance and whether answers are lost, then read what is left.
 */
namespace Tessaron.Tests;

using Tessaron.Engine;

/// <summary>The service of offers, which can lose its answers.</summary>
sealed class OffersStandIn : IOfferwall
{
    long last;

    public int Balance { get; set; }
    public bool IsAnswerLost { get; set; }

    /// <summary>Items that it was told of.</summary>
    public List<string> Bought { get; } = [];

    public Task<bool> Connect() => Task.FromResult(true);

    public Task<bool> Show(Action opened) => Task.FromResult(false);

    public Task<int?> GetBalance() => Task.FromResult<int?>(Balance);

    public Task<bool?> Spend(int amount, long id)
    {
        // An id equal to the last one takes nothing, so a repeat after a lost answer isn't charged
        // twice.
        if (id != last)
            Balance -= amount;
        last = id;
        return Task.FromResult<bool?>(IsAnswerLost ? null : true);
    }

    public void Report(StorePurchase purchase) => Bought.Add(purchase.Product!.Item.Id);
}
