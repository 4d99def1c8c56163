/*
 * Lays one banner for each partner side by side and slides their common root until the chosen one
 * stands at the front. Init stores the list that all else reads, so it has to come before
 * ChangeIndex. An arrow changes the index, tells the callback and then starts the slide, while
 * ChangeIndex moves at once and tells nobody. The banner button opens the link of whoever the
 * index points to.
 */
namespace Tessaron.Cooperation;

using System.Numerics;
using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Util;

/// <summary>The banner of the partner whose missions are seen, between two arrows that lead to the others.</summary>
public sealed class AppliMissionBanner : Component
{
    public const float BannerWidth = 728, BannerMoveTime = 0.1f;

    [Field] CommonButton leftButton, rightButton, bannerButton;
    [Field] AppliMissionBannerItem bannerTemplate;

    /// <summary>Holds the banners side by side.</summary>
    [Field] CanvasRect bannerRoot;

    readonly List<AppliMissionBannerItem> bannerList = [];
    List<MasterCooperationAppliData> appliList = [];
    int appliIndex;
    Action<CooperationAppli>? changeCallback;
    InputPause pause;

    /// <param name="applis">As players of this language see them.</param>
    public void Init(List<MasterCooperationAppliData> applis)
    {
        appliList = applis;
        leftButton.Object.IsActiveSelf = rightButton.Object.IsActiveSelf = applis.Count > 1;
        bannerList.ForEach(banner => banner.Object.Destroy());
        bannerList.Clear();
        foreach (var appli in applis)
        {
            var banner = bannerTemplate.Copy(bannerRoot.Object);
            // The count is read before the banner is added, so the first one stays in place and
            // the third moves by 2 * 728 = 1456.
            banner.Get<CanvasRect>()!.Offset += new Vector2(bannerList.Count * BannerWidth, 0);
            bannerList.Add(banner);
            banner.Show(appli);
        }
    }

    /// <param name="callback">Gets whoever an arrow has led to.</param>
    public void SetChangeCallback(Action<CooperationAppli>? callback) => changeCallback = callback;

    /// <summary>Jumps there and calls nobody back.</summary>
    public void ChangeIndex(CooperationAppli appli)
    {
        // FindIndex gives -1 for a partner who isn't in the list, which then becomes the first
        // banner.
        appliIndex = Math.Max(0, appliList.FindIndex(row => row.Appli == appli));
        MoveBanner(0);
    }

    public void MoveBanner(float time) => StartRoutine(Move(time));

    protected override void OnCreated()
    {
        leftButton.SetClick(() => Step(-1));
        rightButton.SetClick(() => Step(1));
        bannerButton.SetClick(() =>
        {
            if (appliList.ElementAtOrDefault(appliIndex)?.DeepLink is { Length: > 0 } address)
                Links.Open(address);
        });
    }

    /// <summary>
    /// Move ends its hold only in its last step, so a slide cut short has to be released here.
    /// </summary>
    protected override void OnDisabled() => pause.End();

    /// <summary>The first one follows the last one.</summary>
    void Step(int way)
    {
        // Adding the count keeps the sum from being negative: of three partners, (0 - 1 + 3) % 3 =
        // 2.
        appliIndex = (appliIndex + way + appliList.Count) % appliList.Count;
        changeCallback?.Invoke(appliList[appliIndex].Appli);
        MoveBanner(BannerMoveTime);
    }

    IEnumerator<Wait> Move(float time)
    {
        pause.HoldCover();
        Vector2 start = bannerRoot.Offset, end = start with { X = -appliIndex * BannerWidth };
        // With a time of 0 the loop is skipped, so nothing is divided by zero and the root jumps
        // straight to its end.
        for (float elapsed = 0; elapsed < time; elapsed += Time.Delta)
        {
            bannerRoot.Offset = Vector2.Lerp(start, end, elapsed / time);
            yield return Wait.NextFrame;
        }
        bannerRoot.Offset = end;
        pause.End();
    }
}
