/*
 * Shows one backup's number, date and key, and hands its button the action that the caller gives.
 */
namespace Tessaron.DebugUtil.DebugTop;

using Tessaron.Engine;

/// <summary>A backup in a list.</summary>
public sealed class BackUpDataItem : Component
{
    [Field] Label titleText, fileDataText;
    [Field] Button downloadButton;

    [Derived] public string KeyName { get; set; } = "";
    [Derived] public string MD5 { get; set; } = "";

    /// <param name="action">What its button does.</param>
    public void SetData(int index, string keyName, string date, string md5, Action action)
    {
        (KeyName, MD5) = (keyName, md5);
        titleText.Text = $"セーブデータ <color=cyan>{index}</color>";
        fileDataText.Text = $"{date}\n<size=14>{keyName}</size>";
        // Assigned rather than added, so filling the item again replaces the earlier action.
        downloadButton.Clicked = action;
    }
}
