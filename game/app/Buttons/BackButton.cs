/*
 * Adds a long press to the common button. Pressing arms IsLongPress, and OnStep adds up time until
 * LongPressTime is reached, then calls off the ordinary click and goes home. Letting go, sliding
 * off, or a change of focus or pause disarms it. GoHome clears what was left for other screens and
 * fades out, with Arrive handed to the fade to change the scene.
 */
namespace Tessaron.Util;

using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.MainMenu;
using Tessaron.Weapon;

/// <summary>Leads one screen back, or, if it is held, from anywhere to the home page.</summary>
public class BackButton : CommonButton
{
    /// <summary>Seconds.</summary>
    public const float LongPressTime = 0.5f;

    float pressTimer;

    public bool IsEnableLongPress { get; set; } = true;

    /// <summary>Called before it leads home.</summary>
    public Action? LongPressCallback { get; private set; }

    /// <summary>
    /// Clearing it is what resets the timer, so each press starts from zero.
    /// </summary>
    [Derived]
    public bool IsLongPress
    {
        get;
        set
        {
            field = value;
            if (!value)
                pressTimer = 0;
        }
    }

    /// <summary>
    /// Replaces the earlier action rather than adding to it.
    /// </summary>
    public virtual void SetLongPressPlusAction(Action? plusAction) => LongPressCallback = plusAction;

    public override void OnPointerDown(PointerEvent pointer)
    {
        base.OnPointerDown(pointer);
        // Holding does nothing while a change of the deck is still waiting.
        IsLongPress = IsEnableLongPress && !DeckEditManager.IsChangeWaiting;
    }

    public override void OnPointerUp(PointerEvent pointer)
    {
        base.OnPointerUp(pointer);
        IsLongPress = false;
    }

    public override void OnPointerExit(PointerEvent pointer)
    {
        base.OnPointerExit(pointer);
        IsLongPress = false;
    }

    protected override void OnStep()
    {
        if (!IsLongPress)
            return;
        pressTimer += Time.Delta;
        if (pressTimer < LongPressTime)
            return;
        // Clears IsDown, so lifting the finger later doesn't click as well, and disarms the timer,
        // so GoHome runs once per press.
        OnPointerExit(new());
        GoHome();
    }

    protected override void OnFocus(bool focused) => OnPointerExit(new());

    protected override void OnPause(bool paused) => OnPointerExit(new());

    void GoHome()
    {
        PlaySound(se);
        Director.I.TempData.Remove(TempKey.ToPvpTop);
        Director.I.TempData.Remove(TempKey.DeckEditingData);
        Director.I.TempData.Remove(TempKey.ToCharaSelect);
        Director.I.TempData.Remove(TempKey.DeckEditToCharacterSelect);
        Director.I.TempData.Remove(TempKey.BattleConfirmationToDeckEdit);
        // Runs after the clearing, so what it puts into TempData under those keys stays.
        LongPressCallback?.Invoke();
        Director.I.Fade.FadeOut(Arrive, FadeManager.FadeTime, true);
    }

    static void Arrive()
    {
        // Must be there before the scene changes, as it names the page to open.
        Director.I.TempData.Add(TempKey.ToMainMenu, MainMenuManager.PageIndex.Home);
        Director.I.Scene.ChangeScene(SceneName.MainMenu, true);
        // A duel has let go of it; then the menu loads it first.
        if (Director.I.Sound.IsLoadedBgm(BgmDefine.MainMenu))
            Director.I.Sound.PlayMainBgm(BgmDefine.MainMenu);
        Director.I.Resource.ReleaseLoadAll();
    }
}
