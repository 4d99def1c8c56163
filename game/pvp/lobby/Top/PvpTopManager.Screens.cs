namespace Tessaron.PvpTop;

using Tessaron.Data.Network;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Util;

// The screens of the lobby, of which one is seen at a time.
public sealed partial class PvpTopManager
{
    [Field] FormationCheckManager formationCheckManager;
    [Field] ChooseMatchingPlayerManager chooseMatchingPlayerManager;
    [Field] ChooseMathcingFriendsManager chooseMathcingFriendsManager;
    [Field] PvpRankingManager pvpRankingManager;
    [Field] PvpDefenceLogManager pvpDefenceLogManager;
    [Field] PvpUserDetailDialog pvpUserDetailDialog;

    SceneType sceneType = SceneType.Main;

    public enum SceneType { None, Main, Ranking, LastRanking, ChooseMatchingPlayer, ChooseMatchingFriend, DefenceLog, DeckEdit }

    /// <summary>Goes to a screen while the picture is dark. One that can't be loaded leaves the player where they were.</summary>
    public void ChangeSceneType(SceneType type)
    {
        var before = sceneType;
        sceneType = type;
        switch (type)
        {
            case SceneType.Main: ReopenNowScene(); break;
            case SceneType.Ranking: OpenRanking(Data.OwnUserData.PvpClassType, false, Leave, Return); break;
            case SceneType.LastRanking: OpenLastRanking(Leave, Return); break;
            case SceneType.ChooseMatchingPlayer: OpenChooseMatchingPlayer(Leave, Return); break;
            case SceneType.ChooseMatchingFriend: OpenChooseMathcingFriends(Leave); break;
            case SceneType.DefenceLog: OpenDefenseLog(Leave, Return); break;
            case SceneType.DeckEdit:
                Leave();
                OpenDeckEdit();
                break;
        }

        void Leave() => CloseScene(before);

        // Only the main view waits below for what is loaded. A board has gone before the other one is asked for.
        void Return()
        {
            sceneType = before;
            if (before != SceneType.Main)
                ReopenNowScene();
        }
    }

    /// <summary>The other screens have gone by themselves.</summary>
    public void CloseScene(SceneType type)
    {
        if (type == SceneType.Main)
            mainTopObject.IsActiveSelf = false;
    }

    /// <summary>Shows the present screen as it was.</summary>
    public void ReopenNowScene()
    {
        switch (sceneType)
        {
            case SceneType.Main:
                Director.I.Fade.FadeIn(null, FadeManager.FadeTime);
                OpenMainTop();
                break;
            case SceneType.Ranking or SceneType.LastRanking: pvpRankingManager.ReSceneOpen(); break;
            case SceneType.ChooseMatchingPlayer: chooseMatchingPlayerManager.OpenScene(chooseMatchingPlayerManager.PvpOtherUserDataList); break;
            case SceneType.ChooseMatchingFriend: chooseMathcingFriendsManager.OpenScene(chooseMathcingFriendsManager.PvpOtherUserDataList); break;
            case SceneType.DefenceLog: pvpDefenceLogManager.OpenScene(pvpDefenceLogManager.PvpOtherUserDataLogList); break;
            case SceneType.DeckEdit: OpenDeckEdit(); break;
        }
    }

    /// <summary>Whoever goes on to basket or heroes comes back to the same opponent.</summary>
    public void OpenFormationCheck(PvpOtherUserData? pvpOtherUserData, bool isPractice)
    {
        Director.I.TempData.Add(TempKey.ToPvpTop, (pvpOtherUserData, sceneType));
        formationCheckManager.OpenScene(pvpOtherUserData, isPractice);
    }

    /// <summary>Basket and hero without an opponent.</summary>
    public void OpenDeckEdit() => OpenFormationCheck(null, true);

    /// <param name="isPractice">Whether the card names the class in place of the player's place in it.</param>
    public void OpenUserDetail(PvpOtherUserData pvpOtherUserData, bool isPractice) => pvpUserDetailDialog.OpenDialog(pvpOtherUserData, isPractice);

    void ShowMain() => ChangeSceneType(SceneType.Main);

    void LeaveFormationCheck()
    {
        if (sceneType == SceneType.DeckEdit)
            ShowMain();
        else
            ReopenNowScene();
    }

    /// <summary>What the screen below the formation needs, for somebody who comes back to both.</summary>
    void LoadSceneData(Action callback)
    {
        switch (sceneType)
        {
            case SceneType.ChooseMatchingPlayer: LoadChooseMatchingPlayer(callback, OnClose); break;
            case SceneType.ChooseMatchingFriend: LoadChooseMathcingFriends(callback); break;
            case SceneType.DefenceLog: LoadDefenseLog(callback, OnClose); break;
            default: callback(); break;
        }
    }
}
