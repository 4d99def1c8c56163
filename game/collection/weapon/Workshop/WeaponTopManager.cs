/*
 * Runs the hall's scene: on creation it fades in, prepares the header and links three buttons to
 * their scenes. The back button and the back key share OnBack, which changes the scene only after
 * the fade-out has called back.
 */
namespace Tessaron.Weapon.WeaponTop;

using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.MainMenu;
using Tessaron.Util;
using Tessaron.Util.Header;

/// <summary>The workshop's hall, from which one goes to feed, graft and sell weapons.</summary>
public class WeaponTopManager : Component
{
    [Field] HeaderManager headerManager;
    [Field] BackButton backButton;
    [Field] CommonButton powerUpButton, overLimitButton, saleButton;

    protected override void OnCreated()
    {
        Director.I.Fade.FadeIn(null, FadeManager.FadeTime);
        headerManager.Init(true);
        Director.I.BackKey.AddKeyCallback(Object, OnBack, true);
        Director.I.BackKey.SetEnabled(true);
        backButton.SetClick(OnBack);
        powerUpButton.SetClick(() => SceneLink.Open(SceneName.WeaponPowerUp));
        overLimitButton.SetClick(() => SceneLink.Open(SceneName.WeaponOverLimit));
        saleButton.SetClick(() => SceneLink.Open(SceneName.WeaponSale));
    }

    static void OnBack() => Director.I.Fade.FadeOut(
        () =>
        {
            // The page is stored before the scene changes, so that it is already there when the
            // main menu starts.
            Director.I.TempData.Add(TempKey.ToMainMenu, MainMenuManager.PageIndex.Deck);
            Director.I.Scene.ChangeScene(SceneName.MainMenu, true);
            Director.I.Resource.ReleaseLoadAll();
        }, FadeManager.FadeTime, true);
}
