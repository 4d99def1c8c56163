namespace Tessaron.Gallery;

using R3;
using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Gacha;
using Tessaron.MainMenu;
using Tessaron.Network;
using Tessaron.Util;

/// <summary>
/// Leads to the boughs with plenty of gems and tickets: "Shakes", or "Shakes/39" where the ticket 39 pays. "Shakes/lesson" is what
/// newcomers see, "Shakes/poor" what somebody sees who has nothing.
/// </summary>
public sealed class ShakePage : Component
{
    const int Gems = 20_000, Tickets = 12;

    protected override void OnStarted()
    {
        if (!FreshTables.Take())
            return;
        Object.KeepForEver();
        bool isLesson = GalleryMenu.FirstPage == "lesson";
        _ = int.TryParse(GalleryMenu.FirstPage, out int ticket);
        Director.I.UserCommon.Init();
        FirstSteps.Skip();
        if (!NewPlayer.Exists)
            NewPlayer.Create();
        DataStore.Tutorial.SetTutorialData(new(isDone: true) { GachaTutorial = !isLesson });
        if (GalleryMenu.FirstPage != "poor")
        {
            Director.I.UserCommon.AddGem(Gems, PaymentType.Free);
            foreach (var kind in GachaCommonManager.GachaTicketArray)
                DataStore.Item.SaveItem(new() { Id = (int)kind, Quantity = Tickets });
        }
        var type = ticket > 0 ? ItemPatternBehaviourManager.I.GetGachaType((ItemKind)ticket) : GachaType.All;
        Director.I.TempData.Add(TempKey.ToGacha, (type, ticket, SceneName.MainMenu, MainMenuManager.PageIndex.Shop));
        // An account that nobody keeps.
        UserRestClient.CreateUser("", account => RestClient.AppApi.Login(new(account.Id, account.Password, 1, 0)).Subscribe(_ =>
        {
            Director.I.Scene.ChangeScene(SceneName.Gacha, true);
            Object.Destroy();
        }), null);
    }
}
