namespace Tessaron.MainMenu;

using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Util;

/// <summary>Leads into the main menu, step by step: login, account, downloads, then all that is new since the last time.</summary>
public sealed partial class MainMenuAsyncManager : Component
{
    const BgmDefine Bgm = BgmDefine.MainMenu;

    /// <summary>What the main menu plays beside the common effects.</summary>
    static readonly SeDefine[] needSeDefineList =
    [
        SeDefine.SmallButtonOK, SeDefine.BigButtonOK, SeDefine.LoginStamp, SeDefine.ManyGold, SeDefine.UseItem, SeDefine.OpenWorld,
        SeDefine.GettingGem, SeDefine.ClickSortieButton, SeDefine.Roulette, SeDefine.RouletteDecision, SeDefine.PotentialUpResult,
        SeDefine.GachaGettingNormalItem, SeDefine.GachaGettingRareItem, SeDefine.GachaGettingSuperRareItem, SeDefine.GachaGettingSpecialSuperRareItem,
        SeDefine.BuyViedeSkipPack, SeDefine.OpenQuest, SeDefine.RankUp, SeDefine.MedalGachaSlot, SeDefine.MedalGachaResult,
        SeDefine.PunitiveForceAutoSetting, SeDefine.NormalTreasureOpen, SeDefine.RareTreasureOpen, SeDefine.SupreRareTreasureOpen,
        SeDefine.PunitiveForceComplete, SeDefine.PunitiveForceSortie,
    ];

    /// <summary>What can be heard before any download.</summary>
    static readonly SeDefine[] resourcesSeList =
        [SeDefine.ButtonOK, SeDefine.ButtonCancel, SeDefine.ButtonDisable, SeDefine.OpenDialog, SeDefine.CloseDialog];

    static FadeManager? defaultFade;

    [Field] FadeManager defaultFadePfb;

    bool isAlreadyLoggedin, isTutorialBattleCleared, isUserNamed, isAccountCreated, isFileDownloaded;
    LocalizeType currentLanguage;

    /// <summary>Whether the menu is still hidden from somebody who comes back to it. At a login, the title is there instead.</summary>
    public static bool IsHidden => defaultFade.IsAlive();

    static SceneObject Front => CommonBehaviourManager.I.CanvasFront;

    /// <summary>By the clock of the server.</summary>
    static DateTime Today => UtilTime.ToDateTime(Director.I.UserCommon.GetNowTime()).Date;

    protected override void OnStarted()
    {
        if (!IsSound())
        {
            Cover();
            Director.I.Fade.FadeIn(null, 0);
            return;
        }
        ClearLeftovers();
        ReadPlayer();
        CommonBehaviourManager.I.AddAppQuitBackKey(Object);
        Director.I.Overlay.SetEnableCover(false);
        StartSound();
        currentLanguage = UserCommonManager.FindLanguage();
        Texts.Language = Define.Localize(currentLanguage);
        CreateProgression();
        NextProgression();
    }

    protected override void OnDestroyed()
    {
        // It lies over all scenes by now, and a failure may have led back to the title.
        if (loginFade.IsAlive())
            loginFade.Object.Destroy();
        if (Director.I.IsAlive())
            Director.I.Sound.ClearSe(needSeDefineList);
    }

    /// <summary>False, and the player is told, if the files are damaged or have lost their account.</summary>
    static bool IsSound()
    {
        try
        {
            string id = DataStore.User.GetId(), knownId = id == "" ? DataStore.UserIdBackUp.GetId() : id;
            Director.I.TempData.Add(TempKey.UserId, knownId);
            if (id == knownId && !DataStore.DataBreak.ExistsFile())
                return true;
            Director.I.Dialog.OpenSaveDataBreakDialog();
        }
        catch (InvalidDataException)
        {
            // Whoever reads a damaged file is told at once.
        }
        return false;
    }

    /// <summary>Before the first account, nothing of earlier installations stays.</summary>
    static void ClearLeftovers()
    {
        string id = DataStore.User.GetId();
        if (id != "" && !DataStore.UserIdBackUp.ExistsFile())
            DataStore.UserIdBackUp.SaveId(id);
        if (id == "" && !DataStore.User.GetFirstDataClear())
            DataStore.Commit(() =>
            {
                DataStore.DeleteAllFiles();
                DataStore.User.SetFirstDataClear(true);
            });
    }

    void ReadPlayer()
    {
        isAccountCreated = DataStore.User.GetId() != "";
        isUserNamed = DataStore.User.GetUserName() != "";
        isTutorialBattleCleared = DataStore.Tutorial.GetFirstBattleClear();
        isFileDownloaded = DataStore.UserFlag.GetFileDownloadedStatus();
    }

    void StartSound()
    {
        VolumeSliders.LoadSound();
        if (isFileDownloaded)
            LoadSounds(null);
        else
        {
            var sound = Director.I.Sound;
            sound.RegisterSe(resourcesSeList, isResources: true);
            sound.RegisterBgm(Bgm, isResources: true);
            sound.LoadSound(() => sound.PlayMainBgm(Bgm));
        }
    }

    static void LoadSounds(Action? completed)
    {
        var sound = Director.I.Sound;
        sound.RegisterSe(SoundManager.CommonSeList);
        sound.RegisterSe(needSeDefineList);
        sound.RegisterBgm(Bgm);
        sound.LoadSound(() =>
        {
            sound.PlayMainBgm(Bgm);
            completed?.Invoke();
        });
    }

    /// <summary>The player sees the menu, unless it has been left already.</summary>
    static void EndCover(SceneObject cover)
    {
        cover.Destroy();
        if (!FirstLoginManager.IsNull)
            FirstLoginManager.I.OnFadeInCompleted();
    }

    /// <summary>Hides a menu that isn't ready.</summary>
    FadeManager Cover()
    {
        var cover = defaultFadePfb.Copy(Front);
        cover.FadeOut(null, 0, isMark: true);
        return cover;
    }
}
