namespace Tessaron.MainMenu;

using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Util;

/// <summary>The mark on a button behind which something new waits. It goes when the last reason for it has gone.</summary>
public class NoticeController : Component
{
    [Field] SceneObject obj;

    /// <summary>Holds the mark; switched off with the button.</summary>
    [Field] SceneObject? noticeParent;

    /// <summary>Shows how many reasons there are.</summary>
    [Field] Label? countText;

    [Field] int noticeCount;

    public int NoticeCount => noticeCount;

    /// <summary>There is one reason more, or one less.</summary>
    public void Count(bool isMore) => SetActive(noticeCount + (isMore ? 1 : -1));

    public void SetActive(int count)
    {
        noticeCount = Math.Max(count, 0);
        if (countText.IsAlive() && noticeCount > 0)
            countText.Text = noticeCount.ToString();
        SetActive(noticeCount > 0);
    }

    /// <summary>Leaves the count as it is.</summary>
    public void SetActive(bool isActive) => obj.IsActiveSelf = isActive;

    public void SetParentActive(bool isActive)
    {
        if (noticeParent.IsAlive())
            noticeParent.IsActiveSelf = isActive;
    }

    public bool IsActive() => obj.IsActiveSelf;

    /// <summary>Nobody waits for a mark, so a failure is only noted.</summary>
    internal static void Report(int errorCode) =>
        Log.Warning($"エラーコード:{errorCode},{Localization.GetSheetText(nameof(LocalizeSheet.ErrorMessageList), $"{nameof(LocalizeSheet.ErrorMessageList)}_{errorCode}", -1)}");

    protected override void OnCreated() => SetActive(noticeCount);
}
