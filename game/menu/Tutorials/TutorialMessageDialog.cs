namespace Tessaron.MainMenu;

using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Util;

/// <summary>Explains something in its place. One lesson shows and hides the same dialog again and again, without a move.</summary>
public sealed class TutorialMessageDialog : CommonDialog
{
    /// <summary>Seconds for which words stay: the rest of a double click hasn't read them.</summary>
    const float LeastReadingTime = 0.4f;

    [Field] Image image;

    InputPause pause;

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

    protected override void OnDisabled()
    {
        base.OnDisabled();
        pause.End();
    }

    void Show()
    {
        if (IsBakckey)
            Director.I.BackKey.AddKeyCallback(obj, () => SetActive(false), true);
        StartRoutine(Stay());
        openCallback?.Invoke();
        Director.I.Sound.PlaySe(SeDefine.OpenDialog);
    }

    IEnumerator<Wait> Stay()
    {
        pause.HoldCover();
        pause.HoldBackKey();
        yield return Wait.RealSeconds(LeastReadingTime);
        pause.End();
    }

    void Hide()
    {
        if (IsBakckey)
            Director.I.BackKey.RemoveKeyCallback(obj);
        closeCallback?.Invoke();
    }
}
