/*
 * Sets up the scene, fills the list of parties and leads back to where the player came from.
 * OnCreated readies the managers, takes the way back out of TempData and fades in once the sounds
 * are loaded; OnStarted has the list built. The back button and the back key both end in OnClose.
 */
namespace Tessaron.PunitiveForce;

using Tessaron.Character;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.MainMenu;
using Tessaron.Util;
using Tessaron.Weapon;

/// <summary>The scene in which one waits for all parties that are away.</summary>
public sealed class PunitiveForceSceneManager : Component
{
    static readonly SeDefine[] SeList =
        [SeDefine.RankUp, SeDefine.NormalTreasureOpen, SeDefine.RareTreasureOpen, SeDefine.SupreRareTreasureOpen, SeDefine.PunitiveForceComplete];

    [Field] BackButton backButton;
    [Field] PunitiveForceListManger punitiveForceListManger;

    /// <summary>Where the player comes from, with the page of the main menu.</summary>
    SceneName fromScene;
    int pageIndex;

    public void Init() => punitiveForceListManger.Init();

    public void OnClose() => Director.I.Fade.FadeOut(() =>
    {
        // Only the main menu gets a page to open; for another scene pageIndex isn't passed on.
        if (fromScene == SceneName.MainMenu)
            Director.I.TempData.Add(TempKey.ToMainMenu, (MainMenuManager.PageIndex)pageIndex);
        Director.I.Scene.ChangeScene(fromScene, true);
        Director.I.Resource.ReleaseLoadAll();
    }, FadeManager.FadeTime, isMark: true);

    protected override void OnCreated()
    {
        CharacterBehaviourManager.I.Init();
        WeaponBehaviourManager.I.Init();
        ItemPatternBehaviourManager.I.Init();
        CommonBehaviourManager.I.Init();
        backButton.SetClick(OnClose);
        (fromScene, pageIndex) = Director.I.TempData.Get(TempKey.ToPunitiveForce, (SceneName.MainMenu, (int)MainMenuManager.PageIndex.Event));
        // Read once and then removed, so a later visit that brings no entry falls back to the
        // event page of the main menu instead of an old origin.
        Director.I.TempData.Remove(TempKey.ToPunitiveForce);
        Director.I.BackKey.AddKeyCallback(Object, OnClose, true);
        var sound = Director.I.Sound;
        sound.RegisterSe(SeList);
        sound.LoadSound(() => Director.I.Fade.FadeIn(null, FadeManager.FadeTime));
    }

    protected override void OnStarted() => Init();
}
