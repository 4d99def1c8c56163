namespace Tessaron.Util;

using Tessaron.Data;
using Tessaron.Data.Network;
using Tessaron.Define;
using Tessaron.Engine;

/// <summary>The player's status as screens show it, and the clock of the game. Lives as long as the game runs.</summary>
public sealed partial class UserCommonManager : Component
{
    bool isInit;

    /// <summary>With which the player logs in at the game server.</summary>
    public static LoginInfo GetLoginInfo() =>
        new(DataStore.User.GetId(), DataStore.User.GetPassWord(), DataStore.User.GetUserRank(), DataStore.User.GetUserCombatPoint());

    /// <summary>The player's language; those who haven't a name yet find that of their device.</summary>
    public static LocalizeType FindLanguage() => DataStore.User.GetUserName() == "" ? Define.SystemLocalize : DataStore.User.GetLocalize();

    /// <summary>Begins with the saved values; later calls do nothing.</summary>
    public void Init()
    {
        if (isInit)
            return;
        Restart();
        isInit = true;
    }

    /// <summary>The game goes back to the title, and another player's files may lie there now.</summary>
    public void ResetStatus()
    {
        Restart();
        Director.I.TempData.Remove(TempKey.IsLogin);
        Texts.Language = Define.Localize(DataStore.User.GetLocalize());
        DataStore.DataBreak.DeleteDateBreak();
    }

    /// <summary>Leaves nothing of the player and of what was downloaded.</summary>
    public void ResetToStartNewGame()
    {
        ResetStatus();
        Services.AssetGroups.DropLoaded();
        Services.AssetGroups.ClearCache();
        Director.I.Resource.ReleaseLoadAll();
        Director.I.Sound.ClearSoundReleaseData();
        Director.I.Sound.ClearLoadList();
        DataStore.DeleteAllFiles();
    }

    void Restart()
    {
        IsStaminaInit = false;
        shownStamina = null;
        VolumeSliders.LoadSound();
        ResetCurrentGoldGem();
    }

    protected override void OnFrame()
    {
        if (!isInit || countTimer == SecondsSinceStart)
            return;
        countTimer = SecondsSinceStart;
        RecoverStamina();
    }
}
