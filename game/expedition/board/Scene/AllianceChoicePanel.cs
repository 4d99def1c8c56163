/*
 * Fills the panel beside the board with the gift of one block, or with a hint while none is
 * chosen. Show sorts the data into two looks: an item with icon and name, or a fruit with colours,
 * icon, name and detail. The opening motion is separate, so the caller plays it after filling the
 * panel.
 */
namespace Tessaron.AllianceBoost;

using System.Globalization;
using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.MainMenu;
using Tessaron.Util;

/// <summary>Says what the chosen block gives.</summary>
public sealed class AllianceChoicePanel : Component
{
    const string TargetPath = "AllianceTarget", TypePath = "AllianceType", ParaOpen = "Open", ParaDown = "Down";

    [Field] SceneObject hideGroup;

    /// <summary>Seen while nothing is chosen.</summary>
    [Field] SceneObject noneTips;

    [Field] Label paraNameText, paraDetailText;

    /// <summary>The fruit, and on it whom it strengthens.</summary>
    [Field] SceneObject paraGroup;
    [Field] Image fruitBody, fruitShade, paraIcon;

    [Field] CommonItemIcon itemIcon;
    [Field] Animator paraAnimator;

    public void Show(AllianceParameterData data)
    {
        SetChosen(true);
        bool isItem = data.Type == AllianceType.Item;
        itemIcon.SetActive(isItem);
        // The two looks exclude each other; both sides are set each time, because the previous
        // choice may have been of the other kind.
        paraGroup.IsActiveSelf = paraDetailText.Object.IsActiveSelf = !isItem;
        if (isItem)
        {
            AllianceBoostBlock.ShowItem(itemIcon, data);
            // The name comes from the first entry of the list, so an item block needs at least
            // one.
            paraNameText.Text = ItemPatternBehaviourManager.I.GetItemName(data.ItemList[0]);
            return;
        }
        var look = FruitLook.Of(data.Size);
        (fruitBody.Color, fruitShade.Color) = (look.Body, look.Shade);
        paraIcon.Sprite = AllianceBoostSpriteLoader.I.GetBoostImage(data.Target, data.Type);
        // One set of values serves both texts below: {0} is the target, {1} the type, {2} the rate
        // as a percentage.
        object[] words =
        [
            Localization.GetText(LocalizeSheet.Define, TargetPath, (int)data.Target), Localization.GetText(LocalizeSheet.Define, TypePath, (int)data.Type),
            UserCommonManager.GetFloatPercentage(data.Rate, 1),
        ];
        paraNameText.Text = Format(1, words);
        paraDetailText.Text = Format(3, words);
    }

    /// <summary>
    /// Leaves the old texts in place, hidden, until the next Show overwrites them.
    /// </summary>
    public void ShowNothing() => SetChosen(false);

    public void PlayOpen() => paraAnimator.Play(ParaOpen);

    /// <summary>It makes room while a group ends.</summary>
    public void PlayDown() => paraAnimator.Play(ParaDown);

    static string Format(int term, object[] words) => string.Format(CultureInfo.InvariantCulture, Localization.GetText(LocalizeSheet.MainMenu, "AllianceBoost", term), words);

    void SetChosen(bool isChosen) => (hideGroup.IsActiveSelf, noneTips.IsActiveSelf) = (isChosen, !isChosen);
}
