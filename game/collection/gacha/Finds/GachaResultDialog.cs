namespace Tessaron.Gacha;

using System.Globalization;
using Tessaron.Character;
using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Util;

/// <summary>What a shake has brought: one find after the other, and then all of them together.</summary>
public abstract class GachaResultDialog : CommonDialog
{
    const string PlayAnimationName = "Play";

    [Field] CommonButton snsButton;

    /// <summary>The dark out of which the dialog comes.</summary>
    [Field] Animator fadeAnimator;

    /// <summary>Who has shaken the bough, and somebody who is glad, too.</summary>
    [Field] CharaSkeletonGraphicView shaker, friend;

    int nowIndex;
    bool isLoaded, isSkipped;

    protected static GachaCommonManager Shakes => GachaCommonManager.I;

    protected abstract int Count { get; }
    protected abstract OneByOneResultDialog OneByOne { get; }

    /// <summary>Whether everything stands in its place.</summary>
    protected virtual bool IsStill => true;

    /// <summary>At once to all of them, whatever is shown, and even if nothing is shown yet.</summary>
    public void OpenOnSkipOneByOne()
    {
        isSkipped = true;
        if (isLoaded)
            OneByOne.CloseDialog();
    }

    public override void OpenDialog()
    {
        base.OpenDialog();
        snsButton.Object.IsActiveSelf = false;
        Shakes.EndGachaSkeleton();
        fadeAnimator.Play(PlayAnimationName);
        int shakerId = DataStore.Character.GetSelectedCharacterId();
        Invite(shaker, shakerId);
        Invite(friend, FindFriend(shakerId));
        ShowAll();
    }

    public override void CloseDialog()
    {
        Shakes.EndNight();
        base.CloseDialog();
    }

    /// <summary>As if it had never been there: nothing that follows its close happens.</summary>
    public void HideDialog()
    {
        Director.I.BackKey.RemoveKeyCallback(obj);
        obj.IsActiveSelf = false;
    }

    /// <summary>Shares the last picture with the name of what was found.</summary>
    internal static void ShareOne(string find) =>
        Tell(GachaCommonManager.Text("ShopList", 26), find, Common("ShareGameTitleEnglish"), Common("ShareGameTitleLocalize"), UrlDefine.ShareCommon);

    /// <param name="register">Asks for all pictures that the finds need.</param>
    protected void ShowOneByOne(GachaMode mode, Action<ResourceManager> register)
    {
        (nowIndex, isLoaded, isSkipped) = (0, false, false);
        OneByOne.SetCloseAction(ShowNext);
        var resources = Director.I.Resource;
        register(resources);
        resources.SetCompletedAll(() =>
        {
            isLoaded = true;
            if (isSkipped)
            {
                OpenDialog();
                return;
            }
            Shakes.PalyStayGachaSkeleton(mode);
            ShowNow();
        }, this);
        resources.StartLoadAll();
    }

    /// <summary>Who else comes to look; 0 for nobody.</summary>
    protected virtual int FindFriend(int shakerId) =>
        CharacterBehaviourManager.I.GetAllUserChara().Where(hero => hero.Id != shakerId).MaxBy(hero => hero.GetDate)?.Id ?? 0;

    protected abstract void ShowFind(int index);

    /// <summary>Fills the dialog, which is just opening.</summary>
    protected abstract void ShowAll();

    /// <summary>By the share button.</summary>
    protected abstract void Share();

    protected void SetTitle(string key, int count) => SetTitle(string.Format(CultureInfo.InvariantCulture, GachaCommonManager.Text(key, -1), count));

    /// <summary>Shares the last picture with the words for many finds.</summary>
    protected static void ShareAll() =>
        Tell(GachaCommonManager.Text("ShopList_GachaShareResult", -1), Common("ShareGameTitleEnglish"), Common("ShareGameTitleLocalize"), UrlDefine.ShareCommon);

    /// <summary>Everything was seen and the dialog has gone: gifts come next.</summary>
    protected virtual void OnSeen() => Shakes.CheckPresentToOpenDialog();

    protected override void OnCreated()
    {
        base.OnCreated();
        snsButton.SetClick(Share);
        SetCloseAction(OnSeen);
        SetOpenAction(() => StartRoutine(TakePicture()));
    }

    /// <summary>Friends shall see all of it, so it can't be shared before.</summary>
    IEnumerator<Wait> TakePicture()
    {
        while (!IsStill)
            yield return Wait.NextFrame;
        Shakes.Screenshot.TakeScreenShot(() => snsButton.Object.IsActiveSelf = true);
    }

    static string Common(string key) => Localization.GetText(LocalizeSheet.Common, key);

    static void Tell(string text, params object[] values) =>
        _ = new SnsShare().Share(string.Format(CultureInfo.InvariantCulture, text, values), Shakes.Screenshot.ScreenshotTexture, null);

    static void Invite(CharaSkeletonGraphicView place, int id)
    {
        place.Object.IsActiveSelf = id > 0;
        if (id > 0)
            place.SetSkeleton(CharacterBehaviourManager.I.GetCharaData(id).ModelName, 1, 0);
    }

    void ShowNext()
    {
        if (isSkipped || ++nowIndex >= Count)
            OpenDialog();
        else
            ShowNow();
    }

    void ShowNow()
    {
        Shakes.ShowWaitingHusks(Count - 1 - nowIndex);
        ShowFind(nowIndex);
    }
}
