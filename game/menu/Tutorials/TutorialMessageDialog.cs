namespace Tessaron.MainMenu;

using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Util;

/// <summary>Explains something in its place. One lesson shows and hides the same dialog again and again, without a move.</summary>
public sealed class TutorialMessageDialog : CommonDialog
{
    [Field] Image image;

    public void SetActive(bool isActive)
    {
        obj.IsActiveSelf = isActive;
        if (isActive)
            Show();
        else
            Hide();
    }

    public void SetImage(Sprite sprite)
    {
        image.Sprite = sprite;
        image.Object.IsActiveSelf = true;
    }

    public void ClearImage()
    {
        image.Object.IsActiveSelf = false;
        image.Sprite = null;
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        closeButton!.SetClick(() => SetActive(false));
    }

    void Show()
    {
        if (IsBakckey)
            Director.I.BackKey.AddKeyCallback(obj, () => SetActive(false), true);
        openCallback?.Invoke();
        Director.I.Sound.PlaySe(SeDefine.OpenDialog);
    }

    void Hide()
    {
        if (IsBakckey)
            Director.I.BackKey.RemoveKeyCallback(obj);
        closeCallback?.Invoke();
    }
}
