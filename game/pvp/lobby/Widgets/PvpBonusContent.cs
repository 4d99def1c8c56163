/*
 * Fills one rung of the class ladder in three separate steps. SetPvpClass draws the emblem, the
 * frame, the highlight of the player's own class and the state of the one-time gift, while
 * SetDailyRewardItem and SetClassUpItem put in the pictures and counts of the rewards. The caller
 * supplies the rewards; only the visibility of the gift's count is read from PvpTopDataManager.
 */
namespace Tessaron.PvpTop;

using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Util;

/// <summary>A rung of the ladder of classes: what it pays a day, and once to whoever gets there.</summary>
public sealed class PvpBonusContent : Component
{
    public static readonly Color BackColorOwnClass = new ByteColor(255, 255, 128), BackColorNoneOwnClass = new ByteColor(170, 230, 242);

    [Field] List<CommonItemIcon> commonItemIconArray;
    [Field] Label rankText;
    [Field] Image rankSymBol, dailyItemFrame, backImage;
    [Field] List<GradationController> gradationControllerArray;
    [Field] SceneObject ownClassMessage;
    [Field] CommonItemIcon classUpItem;

    /// <summary>The picture of that gift.</summary>
    [Field] Image itemIcon;
    [Field] Label countText;

    /// <summary>On a gift that the player has got, and behind one that still waits.</summary>
    [Field] SceneObject getImage, sunBurst;

    /// <summary>For a gift that the player has got.</summary>
    [Field] WidgetMaterial grayMaterial = WidgetMaterial.Gray;

    public void SetPvpClass(PvpClass pvpClass, PvpClass ownClass, PvpClass reachedClass)
    {
        rankText.Text = Localization.GetText(LocalizeSheet.Define, "PvpClassList", (int)pvpClass);
        foreach (var gradation in gradationControllerArray)
            ColorDefine.PvpClassTypeGradation(gradation, pvpClass);
        backImage.Color = pvpClass == ownClass ? BackColorOwnClass : BackColorNoneOwnClass;
        ownClassMessage.IsActiveSelf = pvpClass == ownClass;
        rankSymBol.Sprite = PvpClassSpriteLoader.I.GetEmblem(pvpClass);
        dailyItemFrame.Sprite = PvpClassSpriteLoader.I.GetFrame(pvpClass);
        // The gift depends on the class reached, not on the present one: if the player reached the
        // rung two above their own, that rung's gift counts as got, and the next one up still
        // waits. Beginner has no gift.
        bool isGift = pvpClass != PvpClass.Beginner, isWaiting = reachedClass < pvpClass;
        classUpItem.SetActive(isGift);
        sunBurst.IsActiveSelf = isGift && isWaiting;
        getImage.IsActiveSelf = isGift && !isWaiting;
        if (!isGift)
            return;
        // Null takes the gray off again if the same row is filled anew for a gift that waits.
        itemIcon.Material = isWaiting ? null : grayMaterial;
        // The number shows only for a waiting gift whose first item has a quantity above 1. A
        // class without an entry or without items fails the pattern and hides it.
        countText.Object.IsActiveSelf = isWaiting && PvpTopDataManager.I.PvpClassDataDictionary.GetValueOrDefault(pvpClass)?.ClassUpItems is [{ Quantity: > 1 }, ..];
    }

    /// <summary>Entries of the three lists belong together.</summary>
    public void SetDailyRewardItem(IReadOnlyList<ItemType> typeArray, IReadOnlyList<string> pathArrya, IReadOnlyList<int> countArray)
    {
        // Runs over the icons, not the rewards: with three icons and two rewards the third icon is
        // hidden, and rewards beyond the last icon are left out.
        for (int i = 0; i < commonItemIconArray.Count; i++)
        {
            var icon = commonItemIconArray[i];
            icon.SetActive(i < typeArray.Count);
            if (i >= typeArray.Count)
                continue;
            icon.SetImageByTypePath(typeArray[i], pathArrya[i]);
            icon.SetCountHideOne(countArray[i], "{0}");
        }
    }

    public void SetClassUpItem(ItemType type, string path, int count)
    {
        classUpItem.SetImageByTypePath(type, path);
        classUpItem.SetCountHideOne(count, "{0}");
    }
}
