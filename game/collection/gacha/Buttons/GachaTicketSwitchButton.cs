/*
 * Shows a ticket that fits the banner's type with its count, and on a tap leads to the gacha scene
 * for it. SetData keeps the ticket's id, which OpenTicketGacha reads later; Init has to bind the
 * click first.
 */
namespace Tessaron.Gacha;

using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.MainMenu;
using Tessaron.Util;

/// <summary>Offers the plainest ticket that a banner takes, and leads to the scene in which it pays.</summary>
public sealed class GachaTicketSwitchButton : Component
{
    [Field] CommonScrollButton button;
    [Field] CommonItemIcon icon;

    int ticketId;

    public CommonScrollButton Button => button;

    public void Init(ScrollView scroll)
    {
        button.SetScroll(scroll);
        button.SetClick(OpenTicketGacha);
    }

    public void SetData(GachaType bannerType)
    {
        var ticket = GachaCommonManager.I.GetLowRarityTicket(bannerType);
        icon.SetActive(ticket != null);
        if (ticket == null)
            return;
        ticketId = ticket.Id;
        icon.SetImageByTypePath(ItemType.Ticket, ItemPatternBehaviourManager.I.GetIconPath(ItemType.Ticket, ticketId));
        icon.SetCountViewOne(ticket.Quantity, "×{0}");
    }

    public void OpenTicketGacha() => Director.I.Fade.FadeOut(() =>
    {
        // The type comes from the ticket, not from the banner shown. Type, ticket and the scene
        // and page names go into TempData before ChangeScene, so they are there when the next
        // scene starts.
        var type = ItemPatternBehaviourManager.I.GetGachaType((ItemKind)ticketId);
        Director.I.TempData.Add(TempKey.ToGacha, (type, ticketId, SceneName.Gacha, MainMenuManager.PageIndex.Shop));
        GachaCommonManager.I.ComeBackHere();
        Director.I.Scene.ChangeScene(SceneName.Gacha, true);
    }, FadeManager.FadeTime, true);
}
