namespace Tessaron.MainMenu;

using System.Globalization;
using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Util;

/// <summary>Covers the screen while the player logs in, and says what is being done.</summary>
public sealed class LoginFade : Component
{
    /// <summary>Seconds in which it goes at the end.</summary>
    public const float FadeTime = 0.5f;

    /// <summary>What the bar grows in a second.</summary>
    const float Growth = 0.2f;

    [Field] FadeManager fade;
    [Field] SceneObject progress;
    [Field] ProgressBar progressSlider;
    [Field] Label percentText, detailText, versionText;
    [Field] Figure titleSkeleton;

    float percent, shownPercent;

    /// <param name="percent">From 0 to 1.</param>
    public void SetProgressr(float percent, string detail)
    {
        shownPercent = this.percent = percent;
        Show(detail);
    }

    /// <summary>The bar grows to the new value; one that it hadn't reached yet is reached at once.</summary>
    public void SetProgressrAni(float percent, string detail)
    {
        (shownPercent, this.percent) = (this.percent, percent);
        Show(detail);
    }

    public void SetProgressSliderActive(bool isActive) => progress.IsActiveSelf = isActive;

    /// <summary>The title greets the player in his language. It all lies over the dialogs from now on.</summary>
    public void SetTitleSkeletonStart()
    {
        titleSkeleton.Player.Set(FindGreeting(), isLoop: false).Completed += _ => titleSkeleton.Player.Set(titleSkeleton.Motion, isLoop: true);
        Object.SetParent(Director.I.Overlay.Content, keepWorldPlace: false);
    }

    /// <summary>Covers the screen at once.</summary>
    public void FadeOut() => fade.FadeOut(null, 0, isMark: false);

    public void FadeIn(Action? callback, float time) => fade.FadeIn(callback, time);

    protected override void OnCreated() => versionText.Text = UserCommonManager.GetVersionText();

    protected override void OnFrame()
    {
        if (shownPercent == percent)
            return;
        float way = percent - shownPercent, step = Growth * Time.UnscaledDelta;
        shownPercent = Math.Abs(way) <= step ? percent : shownPercent + Math.Sign(way) * step;
        ShowBar();
    }

    static string FindGreeting() => DataStore.User.GetLocalize() switch
    {
        LocalizeType.Japanese => "JP",
        LocalizeType.English => "EN",
        LocalizeType.Korean => "KR",
        LocalizeType.TraditionalChinese or LocalizeType.SimplifiedChinese => "TWCN",
        _ => "Other",
    };

    void Show(string detail)
    {
        detailText.Text = detail;
        ShowBar();
    }

    void ShowBar()
    {
        progressSlider.Value = shownPercent;
        progressSlider.Jump();
        percentText.Text = string.Create(CultureInfo.InvariantCulture, $"{Rounding.HalfToEven(shownPercent * 100, 1)}%");
    }
}
