/*
 * Shows one partner with a group of buttons for each state of the link, of which ChangeStatus
 * makes one visible. The owner gives the row its scroll view, partner, texts and callbacks once,
 * and afterwards changes only the status. Buttons that do the same in different groups share one
 * callback, so it needn't be set again when the state changes.
 */
namespace Tessaron.Cooperation;

using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Util;

/// <summary>Another game in the list of partners, with what can be done about the link just now.</summary>
public sealed class LinkageItem : Component
{
    /// <summary>Its background is the game's banner.</summary>
    [Field] CommonScrollButton bannerButton;
    [Field] Label nameText, descriptionText;

    // One group for each state of the link.
    [Field] SceneObject unlinkedObject, applyingObject, awaitingObject, linkedObject;
    [Field] CommonScrollButton installButton, rewardButton, cooperationButton;
    [Field] CommonScrollButton applyingButton, applyingRewardButton;
    [Field] CommonScrollButton possibleButton, awaitingRewardButton;
    [Field] CommonScrollButton missionButton;

    /// <summary>
    /// The owner finds the link and the opening state of the row by this, so SetAppli has to come
    /// before the first update.
    /// </summary>
    public CooperationAppli AppId { get; private set; }

    public void SetScroll(ScrollView scroll)
    {
        // Takes in the buttons of hidden groups too, since they may be shown later without another
        // call. A new button has to be added here.
        foreach (var button in new[]
        {
            bannerButton, installButton, rewardButton, cooperationButton, applyingButton, applyingRewardButton, possibleButton, awaitingRewardButton, missionButton,
        })
            button.SetScroll(scroll);
    }

    public void SetAppli(CooperationAppli appli)
    {
        AppId = appli;
        nameText.Text = Define.GetAppliName(appli);
    }

    public void SetDescriptionText(string text) => descriptionText.Text = text;

    /// <summary>Also what the button does that leads to where one gets the game.</summary>
    public void SetBannerButton(Action? callback)
    {
        bannerButton.SetClick(callback);
        installButton.SetClick(callback);
    }

    /// <summary>
    /// Each group has its own way to the missions, so they can be looked at before the games are
    /// linked.
    /// </summary>
    public void SetRewardButton(Action? callback)
    {
        foreach (var button in new[] { rewardButton, applyingRewardButton, awaitingRewardButton, missionButton })
            button.SetClick(callback);
    }

    public void SetCooperationButton(Action? callback) => cooperationButton.SetClick(callback);

    public void SetApplyingButton(Action? callback) => applyingButton.SetClick(callback);

    public void SetPossibleButton(Action? callback) => possibleButton.SetClick(callback);

    /// <summary>
    /// Null takes the picture away; the button must have a back image.
    /// </summary>
    public void SetBannerSprite(Sprite? image) => bannerButton.BackImage!.Sprite = image;

    /// <summary>
    /// A released link looks like one that never was, so the player can ask again. A status that
    /// none of the four lines names would hide every group.
    /// </summary>
    public void ChangeStatus(CooperationStatus status)
    {
        unlinkedObject.IsActiveSelf = status is CooperationStatus.NONE or CooperationStatus.RELEASE;
        applyingObject.IsActiveSelf = status == CooperationStatus.APPLYING;
        awaitingObject.IsActiveSelf = status == CooperationStatus.AWAITING;
        linkedObject.IsActiveSelf = status == CooperationStatus.LINKED;
    }
}
