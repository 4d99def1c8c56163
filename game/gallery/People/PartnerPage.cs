/*
 * Copies the template row once for each link state and fills it with a game in the user's
 * language. The states set the number of rows, and the games repeat if there are fewer: two games
 * appear as first, second, first, second. Without a game for the language no row is made.
 */
namespace Tessaron.Gallery;

using Tessaron.Cooperation;
using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Util;
using Define = Tessaron.Define.Define;

/// <summary>Another game in each state of the link.</summary>
public sealed class PartnerPage : Component
{
    static readonly CooperationStatus[] states = [CooperationStatus.NONE, CooperationStatus.APPLYING, CooperationStatus.AWAITING, CooperationStatus.LINKED];

    public LinkageItem Row;

    protected override void OnStarted()
    {
        if (!FreshTables.Take())
            return;
        var games = DataStore.Cooperation.LoadAppliMaster().FindAll(row => row.Language == DataStore.User.GetLocalize());
        for (int i = 0; i < states.Length && games.Count > 0; i++)
        {
            var (row, game) = (Row.Copy(Object), games[i % games.Count]);
            row.SetAppli(game.Appli);
            row.SetDescriptionText(Define.GetAppliDescription(game.Appli));
            row.ChangeStatus(states[i]);
            // The banner may arrive after the loop has gone on; row and game belong to one turn of
            // the loop, so each callback still reaches its own row.
            Director.I.Resource.LoadCooperationTapBanner(game.TapBanner, () => row.SetBannerSprite(Director.I.Resource.GetCooperationTapBanner(game.TapBanner)));
        }
    }
}
