namespace Tessaron.MainMenu;

using Tessaron.Util;

/// <summary>Takes no second tap before the first one has acted; all else on the screen can be tapped meanwhile.</summary>
public sealed class SingleClickButton : CommonButton
{
    bool isClick;

    public override void SetClick(Action? clickAction)
    {
        IsCover = false;
        base.SetClick(() =>
        {
            clickAction?.Invoke();
            isClick = false;
        });
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        if (ClickCallback == null)
            SetClick(null);
    }

    /// <summary>The tap that went with it won't act any more.</summary>
    protected override void OnDisabled()
    {
        base.OnDisabled();
        isClick = false;
    }

    protected override void OnClick()
    {
        if (isClick)
        {
            EndPause();
            return;
        }
        isClick = true;
        base.OnClick();
    }
}
