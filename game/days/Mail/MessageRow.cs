namespace Tessaron.MainMenu;

using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Util;

/// <summary>A letter in the box.</summary>
public sealed class MessageRow : CommonScrollButton
{
    /// <summary>Seen on a letter without things.</summary>
    [Field] SceneObject messageOnlyImage;

    [Field] CommonItemIcon[] itemIconArray;
    [Field] Label titleText, dayLimitText;
    [Field] SceneObject dayLimitObj;

    int index;

    public bool IsInitialize { get; private set; }

    /// <param name="scroll">The list, which a drag on the row moves.</param>
    public void Initialize(Action<int> onClickCallback, ScrollView scroll)
    {
        SetScroll(scroll);
        SetClick(() => onClickCallback(index));
        IsInitialize = true;
    }

    /// <param name="time">Seconds until it goes; 0 or less if it stays.</param>
    /// <param name="path">The files of the icons.</param>
    public void ChangeInfo(string title, long time, int index, ItemType[] type, string[] path, Rarity[] rare, int[] counts)
    {
        this.index = index;
        titleText.Text = title;
        dayLimitObj.IsActiveSelf = time > 0;
        dayLimitText.Text = Localization.GetText(LocalizeSheet.MainMenu, "CommonList", 11) + UserCommonManager.GetTimeFormatDay(time);
        messageOnlyImage.IsActiveSelf = type.Length == 0;
        for (int i = 0; i < itemIconArray.Length; i++)
        {
            itemIconArray[i].SetActive(i < type.Length);
            if (i >= type.Length)
                continue;
            itemIconArray[i].SetImageByTypePath(type[i], path[i]);
            itemIconArray[i].SetRare(type[i], rare[i]);
            itemIconArray[i].SetCountHideOne(counts[i], "{0}");
        }
    }
}
