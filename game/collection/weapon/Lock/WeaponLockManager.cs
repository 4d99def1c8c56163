namespace Tessaron.Weapon;

using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Util;

/// <summary>
/// Switches a screen into the mode in which taps lock and unlock weapons: all but a few parts then lies below a veil.
/// Lets all marks of locks blink in step.
/// </summary>
public class WeaponLockManager : Component
{
    public static readonly Color OnColor = new ByteColor(242, 242, 73), OffColor = new ByteColor(230, 234, 242);

    [Field] protected SceneObject lockGroup, lockGroupSafeArea;
    [Field] protected CommonButton lockButton, backButton;

    /// <summary>The one of the usual mode.</summary>
    [Field] protected SceneObject backButtonOrigin;

    /// <summary>These come along over the veil.</summary>
    [Field] protected SceneObject typeHandle, stockScroll, smipleDetail;
    [Field] protected SceneObject typeHandleOriginParent, stockScrollOriginParent, smipleDetailOriginParent;

    /// <summary>How much is seen of a mark, over time.</summary>
    [Field] protected Curve curve;

    readonly List<CanvasGroup> canvasGroupList = [];
    Func<float> timeFunc = GetUnscaledTime;

    /// <summary>Told whether the mode begins or ends; without it there is no such mode.</summary>
    protected Action<bool>? lockEditAction;

    public bool IsLockMode { get; private set; }

    public void Init(Action<bool>? lockEditAction)
    {
        OffLockButton();
        backButton.SetClick(OnClose);
        this.lockEditAction = lockEditAction;
    }

    public virtual void StartLockEdit()
    {
        if (lockEditAction == null)
            return;
        OnLockButton();
        lockGroup.IsActiveSelf = lockGroupSafeArea.IsActiveSelf = true;
        backButtonOrigin.IsActiveSelf = false;
        Director.I.BackKey.AddKeyCallback(lockGroup, OnClose, true);
        Move(typeHandle, lockGroup);
        Move(stockScroll, lockGroupSafeArea);
        Move(smipleDetail, lockGroupSafeArea);
        lockEditAction(true);
    }

    public virtual void OnClose()
    {
        if (lockEditAction == null)
            return;
        OffLockButton();
        Director.I.BackKey.RemoveKeyCallback(lockGroup);
        backButtonOrigin.IsActiveSelf = true;
        // First, so that none of them is switched off with the veil.
        Move(typeHandle, typeHandleOriginParent);
        Move(stockScroll, stockScrollOriginParent);
        Move(smipleDetail, smipleDetailOriginParent);
        MoveOut();
        lockGroup.IsActiveSelf = lockGroupSafeArea.IsActiveSelf = false;
        lockEditAction(false);
    }

    /// <summary>What else a screen has brought along goes back.</summary>
    protected virtual void MoveOut() { }

    public void OnLockButton() => Show(isLockMode: true, OnClose, OnColor, 1);

    public void OffLockButton() => Show(isLockMode: false, StartLockEdit, OffColor, 0);

    /// <summary>Whether marks go on blinking while the game's time stands still.</summary>
    public void SetScale(bool isUnscaled) => timeFunc = isUnscaled ? GetUnscaledTime : GetScaledTime;

    public float GetAnimationAlpha() => curve.At(timeFunc());

    public void AddAnimation(CanvasGroup canvasGroup)
    {
        if (canvasGroupList.Contains(canvasGroup))
            return;
        canvasGroupList.Add(canvasGroup);
        canvasGroup.Alpha = GetAnimationAlpha();
    }

    public void RemoveAnimation(CanvasGroup canvasGroup) => canvasGroupList.Remove(canvasGroup);

    protected override void OnFrame()
    {
        if (canvasGroupList.Count == 0)
            return;
        float alpha = GetAnimationAlpha();
        foreach (var group in canvasGroupList)
            group.Alpha = alpha;
    }

    /// <summary>Keeps the place within the parent.</summary>
    protected static void Move(SceneObject part, SceneObject parent) => part.SetParent(parent, keepWorldPlace: false);

    static float GetUnscaledTime() => (float)Time.UnscaledNow;

    static float GetScaledTime() => (float)Time.Now;

    void Show(bool isLockMode, Action click, Color color, int text)
    {
        IsLockMode = isLockMode;
        lockButton.SetClick(click);
        lockButton.SetColor(color);
        lockButton.SetText(Localization.GetText(LocalizeSheet.MainMenu, "WeaponLockList", text));
    }
}
