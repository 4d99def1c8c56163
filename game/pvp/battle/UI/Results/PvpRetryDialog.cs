/*
 * Offers gems or a video as the price of a rematch and remembers which was chosen. Either choice
 * ends in Retry, which closes the dialog and only then calls the callback given to Initialize. The
 * gems are taken later, when the caller, having got the server's consent, calls UseGem.
 */
namespace Tessaron.Pvp.UI;

using System.Globalization;
using Tessaron.Battle;
using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Util;
using Tessaron.Util.Header;

/// <summary>A rematch costs gems or a video. Gems are only spent when the server has agreed.</summary>
public sealed class PvpRetryDialog : CommonDialog
{
    const int UseGemCount = 30;

    [Field] HeaderManager headerManager;
    [Field] CommonButton gemButton, advertisementButton;
    [Field] Label priceText;

    bool isUseGem;
    Action? retryCallback;

    static bool IsRich => DataStore.User.GetTotalGem() >= UseGemCount;

    public void Initialize(Action retryCallback)
    {
        this.retryCallback = retryCallback;
        headerManager.Init(isResetCurrentGoldGem: true);
        // The number of gems may have changed in the shop, so the button is judged anew.
        headerManager.SetShopCloseCallback(ShowGemButton);
        priceText.Text = UseGemCount.ToString(CultureInfo.InvariantCulture);
        gemButton.SetClick(UseGemFlag);
        advertisementButton.SetClick(StartAdvertisement);
    }

    public override void OpenDialog()
    {
        base.OpenDialog();
        ShowGemButton();
    }

    public void UseGemFlag()
    {
        if (IsRich)
            Retry(isGem: true);
    }

    public void StartAdvertisement() => BattleUtility.I.PlayVideo(() => Retry(isGem: false), null);

    /// <summary>Pays what was promised.</summary>
    public void UseGem()
    {
        if (isUseGem)
            Director.I.UserCommon.UseGem(UseGemCount);
        // Cleared so that a second call takes nothing. After a failed entry the choice stays until
        // Retry overwrites it.
        isUseGem = false;
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        headerManager.DestroyAction();
        retryCallback = null;
    }

    void ShowGemButton()
    {
        gemButton.IsEnable = IsRich;
        gemButton.SetColor(IsRich ? ColorDefine.YesButton : ColorDefine.DefaultButton);
    }

    void Retry(bool isGem)
    {
        isUseGem = isGem;
        SetCloseAction(() =>
        {
            // Removed before the callback, so that closing the dialog later without a choice
            // starts no match.
            SetCloseAction(null);
            retryCallback?.Invoke();
        });
        CloseDialog();
    }
}
