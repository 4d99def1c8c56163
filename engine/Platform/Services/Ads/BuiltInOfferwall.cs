/*
 * Keeps a balance, the day the film was last watched and the id of the last spend in one notes
 * file, opened on first use. Show puts up the offer screen, which calls Earn when the film ends;
 * Earn adds the reward and marks the day, and that closes the offer until the date changes in the
 * host's time zone.
 */
namespace Tessaron.Engine;

using System.Globalization;

/// <summary>Has one offer, which it keeps: a film of our own, once a day.</summary>
sealed class BuiltInOfferwall : IOfferwall
{
    const string Balance = "balance", WatchedDay = "watched", LastSpent = "spent";

    KeyValueFile? file;

    KeyValueFile File => file ??= Storage.OpenNotes("offers");

    static string Today => TimeZoneInfo.ConvertTime(Time.Date, GameLoop.Host.TimeZone).ToString("yyyy-MM-dd", CultureInfo.InvariantCulture);

    bool IsWatched => File.Has(WatchedDay) && File.Get<string>(WatchedDay) == Today;

    public Task<bool> Connect() => Services.Later(true);

    public async Task<bool> Show(Action opened)
    {
        var closing = OfferScreen.Show(() => !IsWatched, Earn);
        await Services.Later(true);
        opened();
        await closing;
        return true;
    }

    public Task<int?> GetBalance() => Services.Later<int?>(ReadBalance());

    public Task<bool?> Spend(int amount, long id)
    {
        // A repeat of the last successful spend answers true and takes nothing: with 5 held,
        // spending 5 as id 7 leaves 0, and id 7 again still succeeds.
        bool isRepeated = File.Has(LastSpent) && File.Get<long>(LastSpent) == id;
        if (isRepeated || amount > ReadBalance())
            return Services.Later<bool?>(isRepeated);
        File.Set(Balance, ReadBalance() - amount);
        File.Set(LastSpent, id);
        File.Write();
        return Services.Later<bool?>(true);
    }

    public void Report(StorePurchase purchase) { }

    void Earn(int amount)
    {
        File.Set(Balance, ReadBalance() + amount);
        File.Set(WatchedDay, Today);
        File.Write();
    }

    int ReadBalance() => File.Has(Balance) ? File.Get<int>(Balance) : 0;
}
