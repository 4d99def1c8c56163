namespace Tessaron.Battle.UI;

using Tessaron.Engine;
using Define = Tessaron.Define.Define;

/// <summary>The clock of a battle. It stands still with the battle but doesn't slow down with it.</summary>
public sealed class PlayTimeObject : Component
{
    public const float MaxPlayTime = 5999.999f;

    const int UnitFontSize = 14;

    [Field] Number minutes, seconds, thousandths;

    /// <summary>The minutes with their unit; there are none at first.</summary>
    [Field] SceneObject minutesGroup;

    [Field] Label addTimeText;
    [Field] Animator addTimeAnimator;

    public float PlayTime { get; private set; }

    public void Initialize()
    {
        PlayTime = 0;
        SetPlayTime(0);
        addTimeText.Object.IsActiveSelf = false;
    }

    /// <summary>Shows a time like <see cref="Define.PlayTimeRecord"/>, but in digits that can change in each frame.</summary>
    public void SetPlayTime(float playTime)
    {
        minutesGroup.IsActiveSelf = playTime >= 60;
        minutes.SetNumber((int)(playTime / 60));
        seconds.SetLeastDigits(minutesGroup.IsActiveSelf ? 2 : 1);
        seconds.SetNumber((int)(playTime % 60));
        thousandths.SetNumber((int)(playTime % 1 * 1000));
    }

    public void UpdatePlayTime() => AddPlayTime(BattleUtility.I.Time.UnscaledDeltaTime, isDisplay: false);

    /// <param name="isDisplay">Whether the player is told.</param>
    public void AddPlayTime(float addTime, bool isDisplay)
    {
        PlayTime = Math.Min(PlayTime + addTime, MaxPlayTime);
        if (!isDisplay)
            return;
        addTimeText.Text = "+" + Define.PlayTimeRecord(addTime, UnitFontSize);
        addTimeText.Object.IsActiveSelf = true;
        addTimeAnimator.Play("AddTime");
    }

    protected override void OnFrame() => SetPlayTime(PlayTime);
}
