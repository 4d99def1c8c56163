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

    /// <summary>Explains something page by page, and is gone after the last one.</summary>
    /// <param name="lesson">What all its terms begin with.</param>
    /// <param name="pages">The numbers of a title and a text for each.</param>
    public void Explain(string lesson, IEnumerable<(int Title, int Description)> pages, Action? completed)
    {
        var rest = new Queue<(int Title, int Description)>(pages);
        SetCloseAction(Turn);
        Turn();

        void Turn()
        {
            if (!rest.TryDequeue(out var page))
            {
                Object.Destroy();
                completed?.Invoke();
                return;
            }
            SetTitle(Texts.Find($"Tutorial/Tutorial_{lesson}_Title_{page.Title}") ?? "");
            SetContent(Texts.Find($"Tutorial/Tutorial_{lesson}_Description_{page.Description}") ?? "");
            SetActive(true);
        }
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
        StartRoutine(InputPause.OutlastDoubleStroke());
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
