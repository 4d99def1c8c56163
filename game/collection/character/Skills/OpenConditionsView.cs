namespace Tessaron.Character;

using System.Globalization;
using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Util;

/// <summary>What it takes to open a trait or a knack: a level and some things.</summary>
public abstract class OpenConditionsView : Component
{
    static readonly Color lockColor = new ByteColor(96, 31, 102, 230), canUnLockColor = new ByteColor(171, 144, 28, 230);

    [Field] Image lockImage, backGround;
    [Field] Label lvText;
    [Field] List<CommonItemIcon> itemIconArray;

    /// <summary>A lock that waits to be opened, and one that can't be opened yet.</summary>
    [Field] Sprite lockSprite1, lockSprite2;

    /// <summary>Shown in place of things where nothing has to be paid.</summary>
    [Field] SceneObject? noneTips;

    /// <summary>The name of what is missing; null if the level is reached and everything is there.</summary>
    public string? Missing { get; private set; }

    protected void Show(int charaLv, int releaseLevel, IReadOnlyList<ItemPatternData> releaseItems)
    {
        var items = ItemPatternBehaviourManager.I;
        Missing = charaLv >= releaseLevel ? null : Localization.GetText(LocalizeSheet.MainMenu, "CharDetail", 16);
        lockImage.Sprite = Missing == null ? lockSprite1 : lockSprite2;
        lvText.Text = string.Create(CultureInfo.InvariantCulture, $"Lv.{releaseLevel}");
        bool isFree = true;
        for (int i = 0; i < itemIconArray.Count; i++)
        {
            var icon = itemIconArray[i];
            bool isNeeded = i < releaseItems.Count && !items.CheckIsNonItem(releaseItems[i]);
            icon.SetActive(isNeeded);
            if (!isNeeded)
                continue;
            isFree = false;
            if (!icon.ShowNeed(releaseItems[i]))
                Missing ??= items.GetItemName(releaseItems[i]);
        }
        if (noneTips.IsAlive())
            noneTips.IsActiveSelf = isFree;
        backGround.Color = Missing == null ? canUnLockColor : lockColor;
    }
}
