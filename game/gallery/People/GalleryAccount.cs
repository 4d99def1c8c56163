namespace Tessaron.Gallery;

using Tessaron.Data;
using Tessaron.Define;
using Tessaron.MainMenu;
using Tessaron.Network;
using Tessaron.Util;

/// <summary>Somebody whom the servers know, for scenes that don't come through the menu.</summary>
static class GalleryAccount
{
    const string Name = "Maple";

    /// <summary>For five more places among the friends, but not for ten.</summary>
    const int Gems = 14;

    /// <summary>Whoever plays for the first time gets an account. The scene must have a store of weapons.</summary>
    public static void LogIn(Action completed)
    {
        if (!FreshTables.Take())
            return;
        FirstSteps.GiveRank();
        Director.I.UserCommon.Init();
        if (DataStore.User.GetId() != "")
        {
            AppRestClient.Login(completed, null);
            return;
        }
        DataStore.User.SetUserName(Name);
        UserRestClient.CreateUser(Name, account =>
        {
            NewPlayer.Create(account.Id, account.Password);
            DataStore.User.SetUserComment("");
            Director.I.UserCommon.AddGem(Gems, PaymentType.Free);
            AppRestClient.Login(() => FriendRestClient.InitializeFriend(
                () => UserRestClient.UpdateLocalizeType(DataStore.User.GetLocalize(), completed, null), null), null);
        }, null);
    }
}
