namespace Tessaron.MainMenu;

using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Util;

/// <summary>The line at Home that says what to do next. It leads to the missions.</summary>
public sealed class HomeMissionMessage : Component
{
    [Field] SceneObject obj;
    [Field] CommonButton button;

    /// <summary>Dances while the reward waits.</summary>
    [Field] SceneObject clearSkeleton;

    [Field] TextAutoSlider textAutoSlider;

    public void SetActive(bool isActive) => obj.IsActiveSelf = isActive;

    public void SetClick(Action action) => button.SetClick(action);

    public void SetText(string text)
    {
        button.SetText(text);
        textAutoSlider.CheckToStartCoro();
    }

    /// <summary>The mission is done. It is heard each time, unless it still is: on the way into the menu that is told up to three times.</summary>
    public void SetClear()
    {
        clearSkeleton.IsActiveSelf = false;
        clearSkeleton.IsActiveSelf = true;
        if (!Director.I.Sound.SeSoundPlayers.Any(player => player.Se == SeDefine.TutorialClear))
            Director.I.Sound.PlaySe(SeDefine.TutorialClear);
    }

    public void HideClear() => clearSkeleton.IsActiveSelf = false;

    protected override void OnCreated()
    {
        Director.I.Sound.RegisterSe(SeDefine.TutorialClear);
        Director.I.Sound.LoadSound();
    }
}
