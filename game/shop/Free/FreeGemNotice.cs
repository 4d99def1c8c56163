/*
 * Adds to the shop's free reward card the wait for gems and a sign that the bonus for watched
 * clips is ready.
 */
namespace Tessaron.MainMenu;

using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Util;

public sealed class FreeGemNotice : FreeRewardNotice
{
    /// <summary>Seen while the gems for five clips wait behind the card.</summary>
    [Field] SceneObject bonusObj;

    protected override long RemainingTime => Director.I.Ad.GetFreeGemIntervalTime();
    protected override long Interval => AdManager.GetFreeGemInterval;

    protected override void Refresh()
    {
        base.Refresh();
        // Compared with what is shown before that is overwritten, so that Mark is called on a
        // change and not at each refresh.
        bool isWaiting = DataStore.User.GetRewardBonusCount() == Define.MaxVideoReward;
        if (isWaiting != bonusObj.IsActiveSelf)
            ShopManager.Mark(Corner, isWaiting);
        bonusObj.IsActiveSelf = isWaiting;
    }
}
