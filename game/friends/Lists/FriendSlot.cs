/*
 * Fills one row with a player and plays the row's fades. SetFriendData writes the labels and
 * images at once, while the face may come later through a callback that first checks whether the
 * row still shows the same player. StartFadeIn and StartFadeOut both go through Play, which keeps
 * a single routine in playing. FriendRequestSlot and FriendDetail extend SetFriendData and call
 * the base first, as the buttons they add act on the FriendData stored here.
 */
namespace Tessaron.Friend;

using System.Globalization;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.PvpTop;
using Tessaron.Util;

/// <summary>Another player as a row of a list: who they are, how strong, and when somebody last saw them.</summary>
public class FriendSlot : Component
{
    public const string StayAnimation = "Stay", FadeInAnimation = "FadeIn", FadeOutAnimation = "FadeOut";

    /// <summary>Seconds.</summary>
    public const float Minute = 60, Hours = 3_600, Day = 86_400;

    [Field] protected Animator? animator;

    /// <summary>The face, and a mark until it has come.</summary>
    [Field] protected Image? characterIcon;
    [Field] protected SceneObject? characterLoadIcon;

    [Field] protected List<Label> rackTextList;
    [Field] protected Label nameText, combatPointText, commentText, loginText;
    [Field] protected Image pvpRankImage;
    [Field] protected List<Label> pvpRankTextList;
    [Field] protected GradationController pvpRackGradation;
    [Field] protected CommonScrollButton? detailButton;

    Routine? playing;

    public CanvasRect RectTransform => Get<CanvasRect>()!;

    public FriendData FriendData { get; private set; } = new();

    /// <param name="scrollRect">The list that a finger on its buttons can still move.</param>
    /// <param name="detailButtonOnClick">Opens all about them.</param>
    public virtual void SetFriendData(FriendData friendData, ScrollView? scrollRect, Action? detailButtonOnClick)
    {
        // Must come before ShowFace: a face that is already loaded calls back at once, and the
        // callback would turn it away if this still held the former player.
        FriendData = friendData;
        ShowFace(friendData);
        nameText.Language = commentText.Language = PvpUserBase.GetFont(friendData.LocalizeType);
        (nameText.Text, commentText.Text) = (friendData.UserName, friendData.Comment);
        foreach (var text in rackTextList)
            text.Text = friendData.Rank.ToString(CultureInfo.InvariantCulture);
        combatPointText.Text = Thousands.Write(friendData.CombatPoint);
        pvpRankImage.Sprite = PvpClassSpriteLoader.I.GetEmblem(friendData.PvpClass);
        foreach (var text in pvpRankTextList)
            text.Text = Localization.GetText(LocalizeSheet.Define, "PvpClassList", (int)friendData.PvpClass);
        SetPvpTextGradiation();
        loginText.Text = GetLoginText(friendData.DifferenceLast);
        // A row without this action returns before detailButton is touched, so it may do without
        // the button.
        if (detailButtonOnClick == null)
            return;
        detailButton!.SetClick(detailButtonOnClick);
        detailButton.SetScroll(scrollRect);
    }

    public void SetPvpTextGradiation()
    {
        var pvpClass = FriendData.PvpClass;
        // Bronze, Silver and Gold3 take their two colours from ColorDefine. With any other class
        // both ends are white.
        var (top, bottom) = pvpClass is PvpClass.Bronze or PvpClass.Silver or PvpClass.Gold3 ? ColorDefine.GetPvpClassColor(pvpClass) : (Color.White, Color.White);
        pvpRackGradation.SetColor(top, bottom);
    }

    /// <summary>
    /// Done when the animator has reached Stay, so FadeIn has to lead there by itself.
    /// </summary>
    public void StartFadeIn(Action? end) => Play(FadeInAnimation, state => state.Is(StayAnimation), end);

    /// <summary>
    /// The state alone would be true as soon as the animation begins, so its time has to reach the
    /// end, too.
    /// </summary>
    public void StartFadeOut(Action? end) => Play(FadeOutAnimation, state => state.Is(FadeOutAnimation) && state.Time >= 1, end);

    public void CompleteFadeOut() => animator?.Play(FadeOutAnimation, 1);

    /// <summary>The largest unit only.</summary>
    static string GetLoginText(float seconds)
    {
        // The limits are exclusive and the cast below cuts off the rest: 59 seconds give term 1
        // with 0, 150 give term 2 with 2, 7,199 give term 3 with 1, and 86,400 give term 4 with 1.
        var (term, unit) = seconds switch
        {
            < Minute => (1, Minute),
            < Hours => (2, Minute),
            < Day => (3, Hours),
            _ => (4, Day),
        };
        return string.Format(CultureInfo.InvariantCulture, Localization.GetText(LocalizeSheet.MainMenu, "LastLoginList", term), (int)(seconds / unit));
    }

    /// <summary>One who comes late must not land on the row of somebody else.</summary>
    void ShowFace(FriendData friendData)
    {
        if (characterIcon == null)
            return;
        // Hidden first, or the face of the row's former player would stay until the new one comes.
        // The mark is left out for an unknown hero, for whom no icon is loaded.
        characterIcon.Object.IsActiveSelf = false;
        characterLoadIcon!.IsActiveSelf = friendData.BaseCharacterData != null;
        friendData.SetCharacterIconCallback(() =>
        {
            // Compares the objects and not the ids: a new FriendData for the same player counts as
            // another one.
            if (!this.IsAlive() || FriendData != friendData)
                return;
            characterLoadIcon.IsActiveSelf = false;
            characterIcon.Object.IsActiveSelf = true;
            characterIcon.Sprite = friendData.CharacterIcon;
        });
    }

    /// <summary>Whoever waits for the end of another one waits no longer.</summary>
    void Play(string animation, Func<PlayingState, bool> isDone, Action? end)
    {
        playing?.Stop();
        // Without an animator no routine starts, and end isn't called.
        playing = animator == null ? null : StartRoutine(PlayRoutine(animator, animation, isDone, end));
    }

    static IEnumerator<Wait> PlayRoutine(Animator animator, string animation, Func<PlayingState, bool> isDone, Action? end)
    {
        animator.Play(animation);
        while (!isDone(animator.Current))
            yield return Wait.NextFrame;
        end?.Invoke();
    }
}
