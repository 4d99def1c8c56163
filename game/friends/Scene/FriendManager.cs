namespace Tessaron.Friend;

using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Network;
using Tessaron.Util;
using Tessaron.Util.Header;

/// <summary>
/// The fence over which neighbours talk: leads to friends, to those who would like to be some, and to the door of anybody whose id
/// one knows. All that the scene asks of the server is asked here.
/// </summary>
public sealed partial class FriendManager : SingletonComponent<FriendManager>
{
    [Field] HeaderManager headerManager;
    [Field] BackButton menuBackButton;

    /// <summary>All of the menu page.</summary>
    [Field] SceneObject menuObject;

    /// <summary>All that show the player's own id.</summary>
    [Field] List<Label> userIdTextList;

    int friendLimitCount;
    string userId = "";

    /// <summary>The page that is seen, or over which somebody's profile lies.</summary>
    SceneType sceneType = SceneType.Menu;

    InputPause pause;

    public enum SceneType { Menu, FriendList, FriendRequestList }

    public IReadOnlyList<CharacterData> CharacterDataList { get; private set; } = [];
    public IReadOnlyList<WeaponData> WeaponDataList { get; private set; } = [];

    static DialogManager Dialog => Director.I.Dialog;

    public void MenuActive()
    {
        menuObject.IsActiveSelf = true;
        HoldInput();
        Director.I.Fade.FadeIn(() => pause.End(), FadeManager.FadeTime);
        sceneType = SceneType.Menu;
    }

    /// <summary>Leaves the picture dark. A menu that isn't seen is done at once.</summary>
    public void MenuInactive(Action callback)
    {
        if (!menuObject.IsActive)
        {
            callback();
            return;
        }
        HoldInput();
        Director.I.Fade.FadeOut(() =>
        {
            pause.End();
            menuObject.IsActiveSelf = false;
            callback();
        }, FadeManager.FadeTime, isMark: true);
    }

    /// <summary>One who has no room for more friends is offered some.</summary>
    public void RequestErrorHandling(int errorCode)
    {
        if (errorCode is not (FriendRestClient.ListFull or FriendRestClient.NoRoomForAnother))
        {
            Dialog.OpenErrorDialog(errorCode);
            return;
        }
        Dialog.EndLoading();
        OpenFriendLimitIncreaseDialog();
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        ItemPatternBehaviourManager.I.Init();
        Director.I.Fade.FadeIn(null, FadeManager.FadeTime);
        Director.I.BackKey.AddKeyCallback(Object, GotoMainMenu, true);
        menuBackButton.SetClick(GotoMainMenu);
        headerManager.Init(true);
        userId = DataStore.User.GetId();
        foreach (var text in userIdTextList)
            text.Text = UserCommonManager.GetFormattedId(userId);
        FriendRestClient.GetFriendLimitCount(limit =>
        {
            TakeLimit(limit);
            Initialize();
        }, code => Dialog.OpenErrorDialog(code).AddCloseAction(GotoMainMenu));
    }

    protected override void OnDisabled() => pause.End();

    static void GotoMainMenu() => Director.I.Fade.FadeOut(() =>
    {
        Director.I.Scene.ChangeScene(SceneName.MainMenu, true);
        Director.I.Resource.ReleaseLoadAll();
    }, FadeManager.FadeTime, isMark: true);

    static string Text(string key, int index = -1) => Localization.GetText(LocalizeSheet.MainMenu, key, index);

    void Initialize()
    {
        CharacterDataList = DataStore.Character.LoadMaster();
        WeaponDataList = DataStore.Weapon.LoadMaster();
        BindPages();
        BindDialogs();
    }

    void HoldInput()
    {
        pause.HoldBackKey();
        pause.HoldCover();
    }
}
