namespace Tessaron.Util;

using Tessaron.Engine;

/// <summary>Covers the screen while scenes change. It runs on real time, so also in a game that stands still.</summary>
public sealed class FadeManager : Component
{
    /// <summary>Seconds of a usual change of scenes.</summary>
    public const float FadeTime = 0.2f;

    /// <summary>In seconds. It often begins in a long frame, which would otherwise take most of it away.</summary>
    const float LongestFirstStep = 1 / 30f;

    /// <summary>A new scene takes some long frames until all of it stands, and nobody needs to see it stutter: so long it stays covered.</summary>
    const float SlowFrame = 1 / 25f;

    /// <summary>Frames. Where all of them are slow, the player has to see them.</summary>
    const int MostHeld = 10;

    [Field] Image defaultImage;
    [Field] CanvasGroup defaultCanvasGroup;
    [Field] SceneObject? loadingMark;

    Action? completedCallBack;
    int fades;

    /// <summary>Whether nothing of the scene can be seen.</summary>
    public bool IsClosed => defaultImage.Object.IsActiveSelf && defaultCanvasGroup.Alpha == 1;

    /// <summary>How dark the screen was until now: a fade-out goes on from there.</summary>
    public float Veil { get; set; }

    /// <summary>To opaque. The callback runs one frame after that, and the screen stays covered.</summary>
    public void FadeOut(Action? callback, float time, bool isMark)
    {
        if (loadingMark.IsAlive())
            loadingMark.IsActiveSelf = isMark;
        defaultCanvasGroup.Alpha = Math.Max(defaultCanvasGroup.Alpha, Veil);
        Begin(callback, 1, time);
    }

    public void FadeIn(Action? callback, float time) => Begin(callback, 0, time);

    /// <summary>Until the next fade-in has ended; then it is ink again.</summary>
    public void SetFadeColor(float r, float g, float b, float a) => defaultImage.Color = new(r, g, b, a);

    /// <summary>Whether taps stop at the covered screen.</summary>
    public void SetEnableRaycast(bool isEnable) => defaultImage.TakesTaps = isEnable;

    protected override void OnCreated()
    {
        defaultImage.Object.IsActiveSelf = false;
        defaultCanvasGroup.Alpha = 0;
    }

    /// <summary>A fade that is still under way ends here, and its callback is forgotten.</summary>
    void Begin(Action? callback, float end, float time)
    {
        completedCallBack = callback;
        StopRoutines();
        StartRoutine(Fade(++fades, end, time));
    }

    IEnumerator<Wait> Fade(int number, float end, float time)
    {
        defaultImage.Object.IsActiveSelf = true;
        float start = defaultCanvasGroup.Alpha;
        int held = 0;
        for (float elapsed = 0; elapsed < time; elapsed += elapsed > 0 ? Time.UnscaledDelta : FirstStep())
        {
            defaultCanvasGroup.Alpha = start + elapsed / time * (end - start);
            yield return Wait.NextFrame;
        }
        defaultCanvasGroup.Alpha = end;
        yield return Wait.NextFrame;
        completedCallBack?.Invoke();
        if (end == 0 && number == fades)
            Hide();

        float FirstStep()
        {
            bool isSettling = end == 0 && Time.UnscaledDelta > SlowFrame && held++ < MostHeld;
            return isSettling ? 0 : Math.Min(Time.UnscaledDelta, LongestFirstStep);
        }
    }

    void Hide()
    {
        defaultImage.Object.IsActiveSelf = false;
        defaultImage.Color = Palette.Read("ink");
    }
}
