namespace Tessaron.Book;

using System.Globalization;
using Tessaron.Engine;
using Tessaron.Util;

/// <summary>The pages of a book: arrows, a slider and flicks turn them, and each tells how full it is.</summary>
public sealed class BookPages : Component
{
    const string RatingString = "{0}/{1}";
    const string LeftFadeOut = "LeftFadeOut", RightFadeIn = "RightFadeIn", RightFadeOut = "RightFadeOut", LeftFadeIn = "LeftFadeIn";

    static readonly Color notCompleteTextColor = new ByteColor(38, 22, 19), completeTextColor = new ByteColor(255, 0, 149);

    [Field] CommonButton gotoLeftPage, gotoRightPage;
    [Field] Slider pageSlider;
    [Field] FlickController flickController;
    [Field] Label pageRatingText, pageMaxCountText, pageNowCountText;
    [Field] SceneObject completeImage;

    /// <summary>Turns all icons at once; meanwhile they take no taps.</summary>
    [Field] Animator iconLineAnimator;
    [Field] CanvasGroup iconCanvasGroup;

    Func<int, (int Owned, int Count)> count = null!;
    Action<int> fill = null!;
    int maxPage;

    /// <summary>From 1.</summary>
    public int NowPage { get; private set; }

    /// <summary>While a page is turned nothing else turns one.</summary>
    public bool IsFadeAnimation { get; private set; }

    /// <param name="count">How many things are on a page, and how many of them the player has.</param>
    /// <param name="fill">Shows a page.</param>
    /// <param name="isCovered">Whether something lies over the book.</param>
    public void Initialize(int maxPage, Func<int, (int Owned, int Count)> count, Action<int> fill, Func<bool> isCovered)
    {
        (this.maxPage, this.count, this.fill) = (Math.Max(1, maxPage), count, fill);
        gotoRightPage.SetClick(GotoRightPage);
        gotoLeftPage.SetClick(GotoLeftPage);
        flickController.Initialize(direction =>
        {
            if (isCovered())
                return;
            if (direction == FlickController.FlickDirection.Right)
                GotoLeftPage();
            else if (direction == FlickController.FlickDirection.Left)
                GotoRightPage();
        });
        (pageSlider.Most, pageSlider.Least) = (this.maxPage, 1);
        pageSlider.Changed = page => ChangePauge((int)page, isAnimation: false);
        ChangePauge(1, isAnimation: false);
    }

    /// <summary>Pages that aren't there are the nearest one.</summary>
    public void ChangePauge(int page, bool isAnimation)
    {
        page = Math.Clamp(page, 1, maxPage);
        if (page == NowPage || IsFadeAnimation)
            return;
        bool isForward = page > NowPage;
        NowPage = page;
        pageSlider.Value = page;
        gotoLeftPage.Object.IsActiveSelf = page > 1;
        gotoRightPage.Object.IsActiveSelf = page < maxPage;
        pageRatingText.Text = Rate(page, maxPage);
        ShowCount(page);
        if (isAnimation)
            StartRoutine(Turn(isForward ? (LeftFadeOut, RightFadeIn) : (RightFadeOut, LeftFadeIn)));
        else
            fill(page);
    }

    public void GotoRightPage() => ChangePauge(NowPage + 1, isAnimation: true);

    public void GotoLeftPage() => ChangePauge(NowPage - 1, isAnimation: true);

    /// <summary>How much of something there is, as books write it.</summary>
    public static string Rate(int owned, int count) => string.Format(CultureInfo.InvariantCulture, RatingString, owned, count);

    void ShowCount(int page)
    {
        var (owned, all) = count(page);
        pageMaxCountText.Text = all.ToString(CultureInfo.InvariantCulture);
        pageNowCountText.Text = owned.ToString(CultureInfo.InvariantCulture);
        pageNowCountText.Color = owned >= all ? completeTextColor : notCompleteTextColor;
        completeImage.IsActiveSelf = owned >= all;
    }

    IEnumerator<Wait> Turn((string Out, string In) motions)
    {
        IsFadeAnimation = true;
        iconCanvasGroup.TakesTaps = false;
        yield return Wait.For(Play(motions.Out));
        fill(NowPage);
        yield return Wait.For(Play(motions.In));
        IsFadeAnimation = false;
        iconCanvasGroup.TakesTaps = true;
        // Whoever has dragged the knob meanwhile sees where the book really lies open.
        pageSlider.Value = NowPage;
    }

    IEnumerator<Wait> Play(string state)
    {
        iconLineAnimator.Play(state);
        do
            yield return Wait.NextFrame;
        while (iconLineAnimator.Current.Is(state));
    }
}
