namespace Tessaron.Util.Header;

using Tessaron.Engine;

/// <summary>A value of the head that can be tapped for more; a plus beside it says so.</summary>
public sealed class HeaderButton : CommonButton
{
    [Field] List<SceneObject> plus;

    Action? pointerUpCallback;

    public void SetClickAble(bool isCanClick)
    {
        plus.ForEach(part => part.IsActiveSelf = isCanClick);
        IsEnable = isCanClick;
    }

    /// <summary>Called after each click.</summary>
    public void SetPointerUpCallback(Action? action) => pointerUpCallback = action;

    public override void SetClick(Action? clickAction) => base.SetClick(() =>
    {
        clickAction?.Invoke();
        pointerUpCallback?.Invoke();
    });
}
