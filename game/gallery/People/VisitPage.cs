namespace Tessaron.Gallery;

using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Network;
using Tessaron.Util;

/// <summary>
/// Leads to the partners: Quillon has asked for a link and done all its missions, Olvarin knows somebody with the id 111222333. They are seen with
/// <c>--linkage tests/plays/visit.linkage</c>; the game's own table has none yet.
/// </summary>
public sealed class VisitPage : Component
{
    const string Quillon = "444555666", Olvarin = "111222333";

    protected override void OnStarted()
    {
        Object.KeepForEver();
        GalleryAccount.LogIn(() => _ = Prepare());
    }

    /// <summary>The player has an account from an earlier visit.</summary>
    async Task Prepare()
    {
        string id = DataStore.User.GetId(), password = CooperationRestClient.CreatePassword();
        RestClient.CooperationApi.Init(id);
        if (DataStore.Cooperation.GetCooperationPassword() == "")
        {
            bool isKnown = false;
            CooperationRestClient.CreateCooperationUser(DataStore.User.GetUserName(), password, _ => isKnown = true, null);
            await Until(() => isKnown);
            DataStore.Cooperation.SetCooperationPassword(password);
            await new PartnerGame(CooperationAppli.Olvarin, Olvarin).Begin();
            var quillon = new PartnerGame(CooperationAppli.Quillon, Quillon);
            await quillon.Begin();
            await quillon.Apply(id);
            await quillon.Achieve();
        }
        Director.I.Scene.ChangeScene(SceneName.Cooperation, saveFlag: true);
        Object.Destroy();
    }
}
