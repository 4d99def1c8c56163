namespace Tessaron.MainMenu;

using Tessaron.Engine;
using Tessaron.Util;

/// <summary>
/// What all guides are made of: words, a line that stays and brings them back, and a light on the one button that can be tapped.
/// All terms are those of lessons.
/// </summary>
public sealed class TutorialGuide : Component
{
    [Field] TutorialSpotlight spotlight;
    [Field] TutorialMessageDialog messageDialog;
    [Field] TutorialSimpleMessage simpleMessage;

    /// <summary>Shows the words, and goes on when they were read.</summary>
    public void Explain(string title, string description, Action next)
    {
        simpleMessage.SetActive(false);
        SetMessage(title, description);
        messageDialog.SetCloseAction(next);
        messageDialog.SetActive(true);
    }

    public void SetMessage(string title, string description)
    {
        messageDialog.SetTitle(Find(title));
        messageDialog.SetContent(Find(description));
    }

    /// <summary>
    /// Says in one line what to do, and lets nothing be tapped but one of these buttons, which then does what it always does.
    /// A tap on the line brings the words back. It stays until the cheer is over, unless <see cref="HideLine"/> takes it away.
    /// </summary>
    /// <param name="line">Null leaves the one before.</param>
    /// <param name="tapped">Called right before the button acts, when the screen is free again.</param>
    public void PointAt(string? line, Action? tapped, params IReadOnlyList<CommonButton> buttons)
    {
        messageDialog.SetCloseAction(null);
        Say(line);
        simpleMessage.Button.IsEnable = true;
        spotlight.Show(() =>
        {
            simpleMessage.Button.IsEnable = false;
            tapped?.Invoke();
        }, buttons);
    }

    /// <summary>For a task that was done long before the cheer.</summary>
    public void HideLine() => simpleMessage.SetActive(false);

    /// <summary>Nothing can be tapped until the guide points at something.</summary>
    public void Cover() => spotlight.Cover();

    /// <summary>This can be used, too, while the guide points.</summary>
    public void Lift(SceneObject part) => spotlight.Lift(part);

    /// <summary>Cheers, and is gone after so many seconds.</summary>
    /// <param name="line">What else there is to say.</param>
    public void Complete(float seconds, string? line = null)
    {
        Say(line);
        Cheer(seconds, End);
    }

    /// <summary>Cheers, and goes on after so many seconds. Until then nothing can be tapped.</summary>
    public void Praise(float seconds, Action next)
    {
        Cover();
        Cheer(seconds, () =>
        {
            simpleMessage.HideClear();
            spotlight.Hide();
            next();
        });
    }

    public void End() => Object.Destroy();

    protected override void OnCreated()
    {
        simpleMessage.SetActive(false);
        simpleMessage.Button.SetClick(() => messageDialog.SetActive(true));
    }

    void Cheer(float seconds, Action next)
    {
        simpleMessage.SetClear();
        StartRoutine(Celebrate());

        IEnumerator<Wait> Celebrate()
        {
            yield return Wait.RealSeconds(seconds);
            next();
        }
    }

    void Say(string? line)
    {
        if (line == null)
            return;
        simpleMessage.SetActive(true);
        simpleMessage.Button.SetText(Find(line));
    }

    static string Find(string term) => Texts.Find($"Tutorial/Tutorial_{term}") ?? "";
}
