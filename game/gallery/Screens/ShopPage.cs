namespace Tessaron.Gallery;

using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.MainMenu;
using Tessaron.Util;

/// <summary>Leads into the shop with all its corners open and something to spend, past the stamp of the day.</summary>
public sealed class ShopPage : Component
{
    const int Gems = 2_000, Medals = 60, Tickets = 1;

    protected override void OnStarted()
    {
        Object.KeepForEver();
        FirstSteps.Skip();
        Director.I.Scene.ChangeScene(SceneName.MainMenu, true);
    }

    protected override void OnFrame()
    {
        if (Scene.IsChanging || MainMenuManager.IsNull || MainMenuManager.I.NowPage == MainMenuManager.PageIndex.None)
            return;
        var lessons = DataStore.Tutorial.GetTutorialData();
        lessons.SaleOpenDialog = lessons.FreeGachaOpenDialog = lessons.FreeGachaTutorial = true;
        lessons.GachaPresentDialog = lessons.GachaTutorial = lessons.GachaDeckEditToHome = true;
        DataStore.Tutorial.SetTutorialData(lessons);
        DataStore.Login.SetLogin(false);
        Director.I.UserCommon.AddGem(Gems, PaymentType.Free);
        ItemPatternBehaviourManager.I.AddItemToUser(ItemType.Material, MedalDraw.MedalId, Medals);
        ItemPatternBehaviourManager.I.AddItemToUser(ItemType.Ticket, (int)FreeGachaDialog.TicketId, Tickets);
        Director.I.TempData.Add(TempKey.ToMainMenu, MainMenuManager.PageIndex.Shop);
        Director.I.Scene.ChangeScene(SceneName.MainMenu, true);
        Object.Destroy();
    }
}
