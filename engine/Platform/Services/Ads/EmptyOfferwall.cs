/*
 * Connects and reports a balance of 0, but shows no page, so opened isn't called, and refuses to
 * spend.
 */
namespace Tessaron.Engine;

/// <summary>Has no offers and owes nobody anything.</summary>
sealed class EmptyOfferwall : IOfferwall
{
    public Task<bool> Connect() => Services.Later(true);

    public Task<bool> Show(Action opened) => Services.Later(false);

    public Task<int?> GetBalance() => Services.Later<int?>(0);

    public Task<bool?> Spend(int amount, long id) => Services.Later<bool?>(false);
}
