/*
 * Decides which sounds can be played by loading and removing their clips. Registering only puts
 * sounds on the waiting lists of bgmAudioClips and seAudioClips; LoadSound then asks
 * resourceManager for them. Each answer leads to CheckLoaded, which runs loadCallbacks once both
 * lists are empty. Clearing forgets clips and releases their assets, but spares CommonSeList.
 */
namespace Tessaron.Util;

using Tessaron.Define;

public sealed partial class SoundManager
{
    /// <summary>What every screen needs, so it stays when others are removed.</summary>
    public static readonly IReadOnlyList<SeDefine> CommonSeList =
    [
        SeDefine.ButtonOK, SeDefine.ButtonCancel, SeDefine.ButtonDisable, SeDefine.OpenDialog, SeDefine.CloseDialog, SeDefine.ScrollMove,
        SeDefine.CountUpper, SeDefine.GettingRewardRare, SeDefine.GettingRewardSuperRare, SeDefine.GettingRewardSpecialSuperRare,
        SeDefine.GettingGem, SeDefine.ManyGold, SeDefine.StaminaRecovery,
    ];

    readonly ResourceManager resourceManager = new();
    readonly SoundClips<BgmDefine> bgmAudioClips;
    readonly SoundClips<SeDefine> seAudioClips;
    readonly List<Action> loadCallbacks = [];

    public SoundManager()
    {
        // Built here because a field initializer can't use resourceManager, another instance
        // field. The three methods must keep the order of SoundAssets: register, get, release.
        bgmAudioClips = new("BGM", Define.FileName, new(resourceManager.RegisterListBgm, resourceManager.GetBgm, resourceManager.ReleaseDataBgm));
        seAudioClips = new("SE", Define.FileName, new(resourceManager.RegisterListSe, resourceManager.GetSe, resourceManager.ReleaseDataSe));
    }

    /// <param name="isResources">Whether the copy that comes with the program is meant, and not the downloaded one.</param>
    public void RegisterBgm(BgmDefine bgm, bool isResources = false) => bgmAudioClips.Register(bgm, isResources);

    public void RegisterBgm(IEnumerable<BgmDefine> list, bool isResources = false)
    {
        foreach (var bgm in list)
            RegisterBgm(bgm, isResources);
    }

    /// <summary>
    /// Changes nothing if the effect is loaded or already waits from the same source.
    /// </summary>
    public void RegisterSe(SeDefine se, bool isResources = false) => seAudioClips.Register(se, isResources);

    public void RegisterSe(IEnumerable<SeDefine> list, bool isResources = false)
    {
        foreach (var se in list)
            RegisterSe(se, isResources);
    }

    /// <summary>Loads all that was registered.</summary>
    /// <param name="completed">Called as soon as nothing is left to load, whether all could be loaded or not.</param>
    public void LoadSound(Action? completed = null)
    {
        // Added before the requests, so that it isn't missed should the last of them be answered
        // at once.
        if (completed != null)
            loadCallbacks.Add(completed);
        bgmAudioClips.Request(CheckLoaded);
        seAudioClips.Request(CheckLoaded);
        // If nothing waits, no request will call this, so completed runs here, before LoadSound
        // returns.
        CheckLoaded();
        resourceManager.StartLoadAll();
    }

    public void LoadCommonSound(Action? completed = null)
    {
        RegisterSe(CommonSeList);
        LoadSound(completed);
    }

    /// <summary>
    /// Only empties the list: a clip already asked for is still taken when it arrives. Pending
    /// callbacks run at the next CheckLoaded.
    /// </summary>
    public void ClearLoadBgmList() => bgmAudioClips.ClearWaiting();

    public void ClearLoadSeList() => seAudioClips.ClearWaiting();

    public void ClearLoadList()
    {
        ClearLoadBgmList();
        ClearLoadSeList();
    }

    /// <summary>
    /// False while the piece still waits, and after it failed to load.
    /// </summary>
    public bool IsLoadedBgm(BgmDefine bgm) => bgmAudioClips.IsLoaded(bgm);

    public bool IsLoadedSE(SeDefine se) => seAudioClips.IsLoaded(se);

    public void ClearBgm(BgmDefine bgm) => bgmAudioClips.Remove(bgm);

    public void ClearBgm(IEnumerable<BgmDefine> list)
    {
        foreach (var bgm in list)
            ClearBgm(bgm);
    }

    /// <summary>
    /// Walks a copy of the keys, since each removal changes the dictionary behind Loaded.
    /// </summary>
    public void ClearBgm() => ClearBgm([.. bgmAudioClips.Loaded]);

    /// <summary>Keeps <see cref="CommonSeList"/>.</summary>
    public void ClearSe(SeDefine se)
    {
        if (!CommonSeList.Contains(se))
            seAudioClips.Remove(se);
    }

    public void ClearSe(IEnumerable<SeDefine> list)
    {
        foreach (var se in list)
            ClearSe(se);
    }

    public void ClearSe() => ClearSe([.. seAudioClips.Loaded]);

    public void ClearSound()
    {
        ClearBgm();
        ClearSe();
    }

    /// <summary>Lets go of all assets. What is loaded can still be heard.</summary>
    public void ClearSoundReleaseData()
    {
        // The clips stay in their dictionaries, so they still count as loaded and registering them
        // again asks for nothing. Common effects are released too.
        foreach (var bgm in bgmAudioClips.Loaded)
            bgmAudioClips.Release(bgm);
        foreach (var se in seAudioClips.Loaded)
            seAudioClips.Release(se);
    }

    public void ClearSoundApartFromPlayBgm()
    {
        ClearSe();
        // Any state but Stop protects a piece. With A, B and C loaded, A playing on Main and Sub
        // stopped after B, B and C go.
        ClearBgm([.. bgmAudioClips.Loaded.Except(bgmSoundPlayers.Where(player => player.State != SoundState.Stop).Select(player => player.Bgm))]);
    }

    void CheckLoaded()
    {
        if (bgmAudioClips.IsWaiting || seAudioClips.IsWaiting)
            return;
        // Copied and cleared first, because a callback may call LoadSound, which changes the list
        // and comes back here; otherwise the loop would break or callbacks run twice.
        var callbacks = loadCallbacks.ToArray();
        loadCallbacks.Clear();
        foreach (var completed in callbacks)
            completed();
    }
}
