namespace Tessaron.Gallery;

using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.MainMenu;
using Tessaron.Util;

/// <summary>Leads to the boughs with plenty of gems and tickets of every kind. Who has no account yet is asked for a name first.</summary>
public sealed class ShakePage : Component
{
    const int Gems = 20_000, Tickets = 12;

    protected override void OnStarted()
    {
        Object.KeepForEver();
        Director.I.Scene.ChangeScene(SceneName.MainMenu, true);
    }

    protected override void OnFrame()
    {
        if (Scene.IsChanging || MainMenuManager.IsNull || MainMenuManager.I.NowPage == MainMenuManager.PageIndex.None)
            return;
        DataStore.Tutorial.SetTutorialData(new(isDone: true));
        Director.I.UserCommon.AddGem(Gems, PaymentType.Free);
        ItemPatternBehaviourManager.I.AddItemToUser([.. Gacha.GachaCommonManager.GachaTicketArray.Select(ticket => new ItemPatternData(ItemType.Ticket, (int)ticket, Tickets))]);
        // To come: the name under which players reach it, as soon as the finds are there.
        _ = Scene.Load("GachaDraft");
        Object.Destroy();
    }
}
