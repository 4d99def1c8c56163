namespace Tessaron.MainMenu;

using System.Globalization;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Util;

/// <summary>A day of the calendar.</summary>
public sealed class LoginBonusRow : Component
{
    /// <summary>Seconds of rest before the stamp comes, and after it.</summary>
    public const float WaitSecond = 0.5f;

    public const string CheckMarkAnimation = "CheckMark";

    /// <summary>After so many seconds the stamp hits the paper.</summary>
    const float HitTime = 0.35f;

    [Field] Button button;
    [Field] Animator animator;
    [Field] CommonItemIcon[] itemArray;
    [Field] Label daysText;

    /// <summary>The print of the stamp.</summary>
    [Field] SceneObject rewardImage;

    /// <summary>Swings in and out again.</summary>
    [Field] SceneObject stamp;

    /// <summary>Lie over a day that is over.</summary>
    [Field] SceneObject[] coverImageList;

    InputPause pause;

    public void SetClick(Action action) => button.Clicked = action;

    /// <param name="nameList">The files of the icons.</param>
    public void ChangeInfo(int day, bool isReward, ItemType[] typeList, string[] nameList, Rarity[] rareLine, int[] countList)
    {
        daysText.Text = day.ToString(CultureInfo.InvariantCulture);
        AnimationReset();
        ShowGranted(isReward);
        for (int i = 0; i < itemArray.Length; i++)
        {
            itemArray[i].SetActive(i < typeList.Length);
            if (i >= typeList.Length)
                continue;
            itemArray[i].SetImageByTypePath(typeList[i], nameList[i]);
            itemArray[i].SetRare(typeList[i], rareLine[i]);
            itemArray[i].SetCountHideOne(countList[i], "{0}");
        }
    }

    /// <summary>The day is stamped. Nobody can touch anything meanwhile.</summary>
    public void StartAnimation(Action? end) => StartRoutine(CheckMarkAnimationCoroutine(end));

    public void AnimationReset() => animator.Enabled = false;

    protected override void OnDisabled() => pause.End();

    IEnumerator<Wait> CheckMarkAnimationCoroutine(Action? end)
    {
        pause.HoldCover();
        pause.HoldBackKey();
        yield return Wait.RealSeconds(WaitSecond);
        // The stamp is larger than the day.
        Object.SiblingIndex = Object.Parent!.Children.Count - 1;
        rewardImage.IsActiveSelf = stamp.IsActiveSelf = true;
        animator.Enabled = true;
        animator.Play(CheckMarkAnimation);
        Director.I.Sound.PlaySe(SeDefine.LoginStamp, HitTime);
        yield return Wait.NextFrame;
        while (animator.Current.Is(CheckMarkAnimation))
            yield return Wait.NextFrame;
        stamp.IsActiveSelf = false;
        yield return Wait.RealSeconds(WaitSecond);
        pause.End();
        ShowGranted(isGranted: true);
        end?.Invoke();
    }

    void ShowGranted(bool isGranted)
    {
        rewardImage.IsActiveSelf = isGranted;
        foreach (var cover in coverImageList)
            cover.IsActiveSelf = isGranted;
    }
}
