namespace Tessaron.Item.DropItem;

using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Util;

/// <summary>Asks the player to rate the game, or to say what is wrong with it. Who has rated is never asked again.</summary>
public sealed class ReviewDialog : CommonDialog
{
    [Field] CommonButton reviewButton, opinionButton;

    protected override void OnCreated()
    {
        base.OnCreated();
        reviewButton.SetClick(() =>
        {
            Links.Open(UrlDefine.Store);
            DataStore.UserFlag.SetReviewStatus(true);
            CloseDialog();
        });
        opinionButton.SetClick(() =>
        {
            CloseDialog();
            Links.Open(UrlDefine.Support);
        });
    }
}
