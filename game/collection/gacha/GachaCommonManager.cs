/*
 * Sets up the banner scene and takes the player out of it again. OnCreated readies the managers
 * and pages, reads from TempData what to show and where the player came from, and then starts the
 * loading of sounds and server data. OnClose and GoToMenu both fade out and end in Leave, which
 * uses fromScene to choose what the next scene finds in TempData.
 */
namespace Tessaron.Gacha;

using System.Collections.ObjectModel;
using Tessaron.Character;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Item.ItemUse.ItemStock;
using Tessaron.MainMenu;
using Tessaron.Util;
using Tessaron.Weapon;

/// <summary>The scene in which boughs are shaken: the banners side by side, what can be drawn from them, and the way there and back.</summary>
public sealed partial class GachaCommonManager : SingletonComponent<GachaCommonManager>
{
    /// <summary>No ticket pays here.</summary>
    public const int NonItem = 0;

    public const BgmDefine Bgm = BgmDefine.Gacha;

    /// <summary>
    /// Registered in OnCreated and cleared in OnDestroyed; both use this one list, so a sound added
    /// here is also released.
    /// </summary>
    public static readonly ReadOnlyCollection<SeDefine> SeList = new(
    [
        SeDefine.CharacterGachaDirection, SeDefine.WeaponGachaDirection, SeDefine.CommonGachaDirection, SeDefine.Gacha2, SeDefine.Gacha3, SeDefine.Gacha4,
        SeDefine.GachaGettingRareItem, SeDefine.GachaGettingSuperRareItem, SeDefine.GachaGettingSpecialSuperRareItem,
    ]);

    [Field] CommonButton scrollLeftButton, scrollRightButton;
    [Field] BackButton backButton;
    [Field] Screenshot screenshot;

    GachaType sceneType;
    SceneName fromScene;
    MainMenuManager.PageIndex mainMenuPageIndex;

    /// <summary>For the dialogs that show what was found.</summary>
    public Screenshot Screenshot => screenshot;

    static ItemPatternBehaviourManager Road => ItemPatternBehaviourManager.I;
    static UserCommonManager Status => Director.I.UserCommon;

    /// <summary>Back to where the player came from. From a scene of tickets that is the scene with all banners.</summary>
    public void OnClose() => Director.I.Fade.FadeOut(Leave, FadeManager.FadeTime, true);

    /// <summary>
    /// Overwrites the scene the player came from, so that Leave takes its main menu branch even
    /// after a visit from elsewhere.
    /// </summary>
    public void GoToMenu(MainMenuManager.PageIndex page)
    {
        (fromScene, mainMenuPageIndex) = (SceneName.MainMenu, page);
        OnClose();
    }

    /// <summary>To the pantry, where all tickets lie.</summary>
    public void OnToTicketScene() => Director.I.Fade.FadeOut(() =>
    {
        Director.I.TempData.Add(TempKey.ToItemStock, ItemStockManager.ViewType.Ticket);
        // Stored beside the view to open, so that the kind of banners shown here is still known
        // after the change of scenes.
        Director.I.TempData.Add(TempKey.BackToGacha, sceneType);
        Director.I.Scene.ChangeScene(SceneName.ItemStock, true);
    }, FadeManager.FadeTime, true);

    protected override void OnCreated()
    {
        base.OnCreated();
        CommonBehaviourManager.I.Init();
        WeaponBehaviourManager.I.Init();
        CharacterBehaviourManager.I.Init();
        Road.Init();
        // The header must exist by now: the mark after it only quiets the null warning, and a null
        // would throw here.
        CommonBehaviourManager.I.Header!.SetShopCloseCallback(UpdatePageView);
        backButton.SetClick(OnClose);
        backButton.SetLongPressPlusAction(() => Director.I.Sound.ClearBgm(Bgm));
        Director.I.BackKey.AddKeyCallback(Object, OnClose, true);
        BindPages();
        (sceneType, nowGahcaTicketId, fromScene, mainMenuPageIndex) =
            Director.I.TempData.Get(TempKey.ToGacha, (GachaType.All, NonItem, SceneName.MainMenu, MainMenuManager.PageIndex.Shop));
        // Removed once read, or a later visit without a request of its own would get this one.
        // Such a visit falls back to all banners, no ticket and a return to the shop page of the
        // main menu.
        Director.I.TempData.Remove(TempKey.ToGacha);
        ticketButton.SetClick(OnToTicketScene);
        SetTicketButton();
        Director.I.Sound.PlayMainBgmSoon(Bgm, this);
        Director.I.Sound.RegisterSe(SeList);
        // The fade in is the callback of the sound loading, so the screen stays covered until that
        // is done. The request for server data below doesn't wait for it.
        Director.I.Sound.LoadSound(() => Director.I.Fade.FadeIn(null, FadeManager.FadeTime));
        ServerLoadData();
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        // When the game shuts down, the Director may be gone before this object, and then there is
        // nothing to clear the sounds from.
        if (!Director.IsNull)
            Director.I.Sound.ClearSe(SeList);
    }

    internal static string Text(string key, int index) => Localization.GetText(LocalizeSheet.MainMenu, key, index);

    /// <summary>As it stands in sentences.</summary>
    static string GetTypeName(GachaType type) => Localization.GetText(LocalizeSheet.Define, ItemPatternBehaviourManager.TypePath, (int)(type switch
    {
        GachaType.Character => ItemType.Character,
        GachaType.Weapon => ItemType.Weapon,
        _ => ItemType.None,
    }));

    static void Refuse(string text) => Director.I.Dialog.OpenDialog(null, text, Localization.GetText(LocalizeSheet.Common, "CommonList", 13), null);

    /// <summary>
    /// Runs as the callback of the fade out, so the player doesn't see resources being released or
    /// the scene changing.
    /// </summary>
    void Leave()
    {
        var temp = Director.I.TempData;
        if (fromScene == SceneName.MainMenu)
        {
            temp.Add(TempKey.ToMainMenu, mainMenuPageIndex);
            // Only the way to the main menu releases the loaded resources and swaps the music; the
            // other ways leave both alone here.
            Director.I.Resource.ReleaseLoadAll();
            Director.I.Sound.PlayMainBgm(BgmDefine.MainMenu);
            Director.I.Sound.ClearBgm(Bgm);
        }
        else if (fromScene == SceneName.ItemStock)
        {
            // Hands the stock scene the view that was kept for the way back, or All if none was
            // kept. The kept entry is then removed, so that it can't decide a later return.
            temp.Add(TempKey.ToItemStock, temp.Get(TempKey.BackToItemStock, ItemStockManager.ViewType.All));
            temp.Remove(TempKey.BackToItemStock);
        }
        else if (gachaShopDataList.Count > 0)
            ComeBackHere();
        // Comes last, because TempData has to be filled before the next scene starts. For a return
        // to any other scene with no banners loaded, ComeBackHere is left out and the scene simply
        // changes.
        Director.I.Scene.ChangeScene(fromScene, true);
    }
}
