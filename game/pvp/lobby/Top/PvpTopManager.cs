namespace Tessaron.PvpTop;

using Tessaron.Character;
using Tessaron.Data;
using Tessaron.Data.Network;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.MainMenu;
using Tessaron.Util;
using Tessaron.Weapon;

/// <summary>The lobby of the duels: brings it up, leads to its screens and back, and home again.</summary>
public sealed partial class PvpTopManager : Component
{
    /// <summary>All of the main view.</summary>
    [Field] SceneObject mainTopObject;
    [Field] List<Label> userIdTextList;

    /// <summary>Where the player was before, and with whom; only on the way back from basket, heroes or a refused start.</summary>
    PvpOtherUserData? tmpPvpOtherUserData;
    SceneType tmpSceneType;

    /// <summary>Whether a league is held. It can end during the visit.</summary>
    bool isPvpOpen;

    bool comesFromMatch;

    /// <summary>Whether the player comes from outside the duels and finds the gate shut.</summary>
    public bool IsFadeInMainTop => tmpSceneType == SceneType.None && tmpPvpOtherUserData == null && !comesFromMatch;

    static PvpTopDataManager Data => PvpTopDataManager.I;

    /// <summary>Leaves the lobby for the main menu.</summary>
    public static void OnClose() => Director.I.Fade.FadeOut(() =>
    {
        Director.I.TempData.Remove(TempKey.ToPvpTop);
        Director.I.Scene.ChangeScene(SceneName.MainMenu, true);
        Director.I.Resource.ReleaseLoadAll();
    }, FadeManager.FadeTime, isMark: true);

    /// <summary>Says what went wrong, and then there is nothing to do here.</summary>
    public static void OnError(int errorCode) => TellError(errorCode, OnClose);

    /// <summary>Whether the duels are shut for repair. If so, it tells the player and leads home.</summary>
    public static bool MaintenanceCheck(PvpMaintenanceData maintenance)
    {
        if (!maintenance.IsMaintenance)
            return false;
        Uncover();
        Director.I.Dialog.EndLoading();
        Tell(21, maintenance.Description.NowText, OnClose);
        return true;
    }

    protected override void OnCreated()
    {
        CommonBehaviourManager.I.Init();
        (tmpPvpOtherUserData, tmpSceneType) = Director.I.TempData.Get<(PvpOtherUserData?, SceneType)>(TempKey.ToPvpTop, default);
        Director.I.TempData.Remove(TempKey.ToPvpTop);
        comesFromMatch = Director.I.Scene.OldScene.FirstOrDefault() == nameof(SceneName.PvP);
        Director.I.Sound.RegisterSe([SeDefine.ClickSortieButton, SeDefine.PvpTopDirection]);
        Director.I.Sound.RegisterBgm(BgmDefine.PvpTop);
        // It has nothing to show yet, and a dialog may let the light in.
        mainTopObject.IsActiveSelf = false;
        FadeOut(IsFadeInMainTop);
    }

    protected override void OnStarted() => StartRoutine(Begin());

    protected override void OnDestroyed()
    {
        if (Director.I.IsAlive())
            Director.I.Sound.ClearSe(SeDefine.PvpTopDirection);
    }

    /// <summary>One thing a frame: something moves on the screen meanwhile, be it the gate or the loading mark.</summary>
    IEnumerator<Wait> Begin()
    {
        // Before a match they were read already.
        var readers = comesFromMatch ? [] : PvpTopDataManager.TableReaders;
        foreach (var prepare in (Action[])[WeaponBehaviourManager.I.Init, CharacterBehaviourManager.I.Init, ItemPatternBehaviourManager.I.Init, .. readers])
        {
            yield return Wait.NextFrame;
            prepare();
        }
        Data.Initialize(Initialize, OnError, isShowDialog: false);
    }

    /// <summary>The picture may still be dark, and a dialog would lie below.</summary>
    static void Uncover() => Director.I.Fade.FadeIn(null, 0);

    static void TellError(int errorCode, Action? closed)
    {
        Uncover();
        Director.I.Dialog.OpenErrorDialog(errorCode).AddCloseAction(() => closed?.Invoke());
    }

    /// <summary>A dialog that a tap closes.</summary>
    /// <param name="title">The number of its term.</param>
    static void Tell(int title, string body, Action? closed = null) =>
        Director.I.Dialog.OpenNoButtonDialog(Text(title), body).AddCloseAction(() => closed?.Invoke());

    static string Text(int term) => Localization.GetText(LocalizeSheet.MainMenu, "PvpTopList", term);

    void Initialize(PvpMaintenanceData maintenance)
    {
        if (MaintenanceCheck(maintenance))
            return;
        foreach (var text in userIdTextList)
            text.Text = UserCommonManager.GetFormattedId(DataStore.User.GetId());
        Director.I.BackKey.AddKeyCallback(Object, OnClose, true);
        isPvpOpen = Data.LeagueData!.IsHeld;
        UpdateLeague(() => GetDefensePoint(() => StartRoutine(Prepare())));
    }

    /// <summary>All that the screens show is known now.</summary>
    IEnumerator<Wait> Prepare()
    {
        // The server answers before the routines of a frame have their turn, and this one has worked enough.
        yield return Wait.EndOfFrame;
        yield return Wait.NextFrame;
        formationCheckManager.Initialize(LeaveFormationCheck, MaintenanceCheck);
        chooseMatchingPlayerManager.Initialize(ShowMain, player => OpenFormationCheck(player, false), player => OpenUserDetail(player, false));
        chooseMathcingFriendsManager.Initialize(ShowMain, player => OpenFormationCheck(player, true), player => OpenUserDetail(player, true));
        pvpRankingManager.Initialize(
            ShowMain, player => OpenUserDetail(player, false), () => ChangeSceneType(SceneType.Ranking), () => ChangeSceneType(SceneType.LastRanking));
        pvpDefenceLogManager.Initialize(ShowMain, player => OpenUserDetail(player, true));
        pvpUserDetailDialog.SetCloseAction(ReopenNowScene);
        SetButton();
        SetInfo();
        Director.I.Resource.SetCompletedAll(Arrive, this);
        Director.I.Resource.StartLoadAll();
    }

    /// <summary>Where the player was before, if it was one of these screens.</summary>
    void Arrive()
    {
        Director.I.Dialog.EndLoading();
        if (tmpSceneType == SceneType.Main || tmpSceneType == SceneType.None && tmpPvpOtherUserData == null)
        {
            ShowMain();
            FadeInAndDialogAction();
            return;
        }
        sceneType = tmpSceneType;
        LoadSceneData(() =>
        {
            if (sceneType == SceneType.DeckEdit)
                OpenDeckEdit();
            else
                OpenFormationCheck(tmpPvpOtherUserData, sceneType == SceneType.ChooseMatchingFriend);
            FadeInAndDialogAction();
        });
    }

    /// <summary>One after the other, what there is to tell.</summary>
    void FadeInAndDialogAction() => FadeIn(IsFadeInMainTop, () =>
        OpenTutorialDialog(() => StartClassChangeDirection(() => OpenStartDailyRewardDialog(() => OpenDefenceLogDialog(ShowTickets))), 0));
}
