namespace Tessaron.Ads;

using Tessaron.Data;
using Tessaron.Engine;
using Tessaron.Util;

/// <summary>The page of advertisers' offers, and the currency that players earn there.</summary>
public sealed class OfferwallMain : Component
{
    const float FirstConnectWaitTime = 0.1f, RetryConnectWaitTime = 0.5f;
    const int RetryConnectMax = 5;

    bool isConnected, isCollecting;

    protected override void OnStarted() => StartRoutine(Connect());

    /// <summary>Does nothing while the service can't be reached.</summary>
    /// <param name="openCompleted">It is on the screen.</param>
    /// <param name="closeCompleted">The player has closed it.</param>
    /// <param name="openFailed">There is no page, or there are no offers.</param>
    public void OpenOfferwall(Action openCompleted, Action closeCompleted, Action openFailed)
    {
        if (isConnected)
            _ = Open(openCompleted, closeCompleted, openFailed);
        else
            Log.Warning("The service of offers isn't connected.");
    }

    /// <summary>Takes all that the player has earned; nobody is called when that is nothing, or while it is being taken.</summary>
    /// <param name="useSuccess">Whatever it saves is saved at one stroke with the end of the currency.</param>
    public void GetCurrencyBalance(Action<int> useSuccess, Action useFailed)
    {
        if (!isCollecting)
            _ = Collect(useSuccess, useFailed);
    }

    IEnumerator<Wait> Connect()
    {
        yield return Wait.RealSeconds(FirstConnectWaitTime);
        for (int retries = 0; ; retries++)
        {
            var answer = Services.Offerwall.Connect();
            yield return Wait.For(answer);
            isConnected = answer.IsCompletedSuccessfully && answer.Result;
            if (isConnected || retries == RetryConnectMax)
                yield break;
            yield return Wait.RealSeconds(RetryConnectWaitTime);
        }
    }

    async Task Open(Action opened, Action closed, Action failed)
    {
        var dialogs = Director.I.Dialog;
        // What lies below the page doesn't hear it.
        Director.I.BackKey.AddKeyCallback(Object, null, true);
        dialogs.ShowLoadingDialogManual();
        bool wasShown = await Services.Offerwall.Show(() =>
        {
            dialogs.HideLoadingDialogManual();
            opened();
        });
        // The game was closed below the page.
        if (!this.IsAlive())
            return;
        dialogs.HideLoadingDialogManual();
        Director.I.BackKey.RemoveKeyCallback(Object);
        (wasShown ? closed : failed)();
    }

    async Task Collect(Action<int> succeeded, Action failed)
    {
        isCollecting = true;
        // The service takes the currency before the game can save what it brings. So an end in between is made up for by the same number.
        if ((DataStore.Message.GetClaimedCurrency() ?? await FindCurrency(failed)) is { } claim)
        {
            bool? isSpent = await Services.Offerwall.Spend(claim.Amount, claim.Id);
            DataStore.Commit(() =>
            {
                if (isSpent != null)
                    DataStore.Message.DeleteClaimedCurrency();
                if (isSpent == true)
                    succeeded(claim.Amount);
                else
                    failed();
            });
        }
        isCollecting = false;
    }

    /// <summary>Notes what there is before it is taken; null for nothing.</summary>
    static async Task<ClaimedCurrency?> FindCurrency(Action failed)
    {
        int? balance = await Services.Offerwall.GetBalance();
        if (balance == null)
            failed();
        if (balance is not > 0)
            return null;
        var claim = new ClaimedCurrency { Id = Time.Date.ToUnixTimeMilliseconds(), Amount = balance.Value };
        DataStore.Message.SaveClaimedCurrency(claim);
        return claim;
    }
}
