namespace Tessaron.Gacha;

using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Util;

/// <summary>
/// One find fills the screen: its husk springs open, a dark shape stands in it, and colour floods in. A tap hurries it, unless it is a
/// great one; the next tap leads on.
/// </summary>
public abstract class OneByOneResultDialog : Component
{
    const string PlayAnimationName = "Play", GreatPlayAnimationName = "GreatPlay";

    /// <summary>The find flies off and the next husk rolls in; or the picture only turns dark, whatever it shows.</summary>
    const string CloseAnimationName = "Close", LeaveAnimationName = "Leave";

    const SeDefine GlowSound = SeDefine.GachaGettingSuperRareItem;

    /// <summary>Seconds until it is quite still.</summary>
    const float HoldBreathTime = 0.08f;

    [Field] CanvasFigure husk;
    [Field] SceneObject newImage, nextHusk;

    /// <summary>Takes taps anywhere.</summary>
    [Field] Button screenButton;

    [Field] CommonButton snsButton;

    Animator animator;
    State state;
    Rarity rarity;
    Action? closeCallback;
    InputPause pause;

    enum State { Hidden, Revealing, Shown, Closing }

    protected static GachaCommonManager Shakes => GachaCommonManager.I;

    /// <summary>As friends are told.</summary>
    protected abstract string FindName { get; }

    string Play => rarity < GachaCommonManager.CanNotSkipRare ? PlayAnimationName : GreatPlayAnimationName;

    /// <summary>Called when it has gone.</summary>
    public void SetCloseAction(Action? action) => closeCallback = action;

    /// <summary>Shows all at once, as a tap does that can't wait. A great find takes its time.</summary>
    public void SkipAction()
    {
        if (state != State.Revealing || rarity >= GachaCommonManager.CanNotSkipRare)
            return;
        if (!Shakes.CheckRarityStarSkeletonIsPlay())
            Shakes.PalyRarityStarDirection(rarity, true);
        animator.Play(PlayAnimationName, 1);
        if (husk.Figure.Player.Current is { } opening)
            opening.Time = opening.Length;
    }

    /// <summary>At any moment.</summary>
    public void CloseDialog()
    {
        if (state is not (State.Revealing or State.Shown))
            return;
        animator.Play(state == State.Shown ? CloseAnimationName : LeaveAnimationName);
        Director.I.Sound.PlaySe(SeDefine.CloseDialog);
        state = State.Closing;
        Director.I.BackKey.RemoveKeyCallback(Object);
    }

    /// <param name="isLast">Whether no other husk waits.</param>
    protected void Open(Rarity rarity, bool isNew, bool isLast)
    {
        (this.rarity, state) = (rarity, State.Revealing);
        Shakes.HideRarityStarSkeleton();
        newImage.IsActiveSelf = isNew;
        nextHusk.IsActiveSelf = !isLast;
        Object.IsActiveSelf = true;
        animator.Play(Play);
        husk.Figure.Player.Set(Play, false);
        Director.I.BackKey.AddKeyCallback(Object, GoOn, true);
    }

    protected override void OnCreated()
    {
        animator = Get<Animator>()!;
        screenButton.Clicked = GoOn;
        snsButton.SetClick(Share);
    }

    /// <summary>It went while a picture was taken, as at a change of scenes.</summary>
    protected override void OnDisabled() => pause.End();

    // The animator calls these five.

    /// <summary>A husk with something great in it gives itself away.</summary>
    /// <param name="height">Of the sound, as a factor.</param>
    protected void Glow(float height)
    {
        if (state == State.Revealing)
            Director.I.Sound.PlaySe(GlowSound, timeScale: height);
    }

    protected void HoldBreath() => Director.I.Sound.FadeOutSe(GlowSound, HoldBreathTime);

    protected void StartRarityStar()
    {
        if (state == State.Revealing)
            Shakes.PalyRarityStarDirection(rarity, false);
    }

    protected void AnimationEnd()
    {
        if (state == State.Revealing)
            state = State.Shown;
    }

    protected void AnimationEndCloseDialog()
    {
        state = State.Hidden;
        Object.IsActiveSelf = false;
        Shakes.HideRarityStarSkeleton();
        closeCallback?.Invoke();
    }

    void GoOn()
    {
        if (state == State.Shown)
            CloseDialog();
        else
            SkipAction();
    }

    void Share()
    {
        // Before the button is seen, a tap there is one as anywhere.
        if (state != State.Shown)
        {
            SkipAction();
            return;
        }
        pause.HoldCover();
        pause.HoldBackKey();
        Shakes.Screenshot.TakeScreenShot(() =>
        {
            pause.End();
            GachaResultDialog.ShareOne(FindName);
        });
    }
}
