namespace Tessaron.Ads;

using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Util;
using com.qorv.Ads;
using R3;

/// <summary>Plays rewarded videos, one at a time and without the game's own sounds.</summary>
public sealed class RewardVideoMain : Component
{
    /// <summary>Longer nobody waits for a video, in seconds.</summary>
    const double MostLoading = 30;

    const int NoVideoText = 3, ButtonText = 4, EndedEarlyText = 5;

    /// <summary>Until the server names another, so that there are videos before anybody was in the menu.</summary>
    AdPlatform adPlatform = AdPlatform.NetworkA;

    bool isStarted;

    /// <summary>Until the player has read how it ended.</summary>
    public bool IsPlayingVideo { get; private set; }

    /// <summary>Empty for a network without videos.</summary>
    string AdId => adPlatform switch
    {
        AdPlatform.NetworkA => GameSettings.Current.NetworkAAdUnit,
        AdPlatform.NetworkB => GameSettings.Current.NetworkBAdUnit,
        _ => "",
    };

    /// <summary>After the first video it is too late.</summary>
    public void SetAdPlatform(AdPlatform platform)
    {
        if (!isStarted)
            adPlatform = platform;
        else if (platform != adPlatform)
            Log.Warning($"Videos come from {adPlatform} in this run, not from {platform}.");
    }

    /// <param name="completed">It was watched to its end, or the player has bought the right to skip it.</param>
    /// <param name="failed">Any other end, also when another one is playing.</param>
    public void PlayVideo(Action? completed, Action? failed)
    {
        if (DataStore.User.GetAdvertisementSkip())
            completed?.Invoke();
        else if (IsPlayingVideo)
            failed?.Invoke();
        else if (AdId == "")
        {
            _ = Tell("", NoVideoText);
            failed?.Invoke();
        }
        else
            _ = Play(completed, failed);
    }

    async Task Play(Action? completed, Action? failed)
    {
        IsPlayingVideo = isStarted = true;
        await GdprUtility.LoadAndShowConsentFormIfRequired();
        bool isReady = await Load();
        var sound = Director.I.Sound;
        var (music, effects) = (sound.BgmVolume, sound.SeVolume);
        bool isEarned = false;
        if (isReady)
        {
            sound.SetBgmVolume(0);
            sound.SetSeVolume(0);
            await Services.Videos.Show(() => isEarned = true);
            // The game was closed meanwhile.
            if (!this.IsAlive())
                return;
        }
        bool isAwaited = isEarned
            || await (isReady ? Tell(Localization.GetText(LocalizeSheet.MainMenu, "CommonList", 5), EndedEarlyText) : Tell("", NoVideoText));
        sound.SetBgmVolume(music);
        sound.SetSeVolume(effects);
        IsPlayingVideo = false;
        if (isAwaited)
            (isEarned ? completed : failed)?.Invoke();
    }

    /// <summary>Under the loading mark. False when there is no video, or none comes in time.</summary>
    async Task<bool> Load()
    {
        var dialogs = Director.I.Dialog;
        dialogs.IsLoadingManual = true;
        dialogs.ShowLoadingDialogManual();
        double end = Time.UnscaledNow + MostLoading;
        while (!Services.Videos.IsInitialized && Time.UnscaledNow < end)
            await MainThread.NextFrame();
        var answer = Services.Videos.Request(AdId);
        while (!answer.IsCompleted && Time.UnscaledNow < end)
            await MainThread.NextFrame();
        dialogs.EndLoading();
        return answer.IsCompletedSuccessfully && answer.Result;
    }

    /// <summary>False if the dialog went with its scene, and whoever has asked for the video with it.</summary>
    static async Task<bool> Tell(string title, int body) =>
        await Director.I.Dialog.OpenDialogObservable(title, Text(body), Text(ButtonText)).FirstAsync() == DialogManager.FirstButtonId;

    static string Text(int index) => Localization.GetText(LocalizeSheet.Common, "RewardList", index);
}
