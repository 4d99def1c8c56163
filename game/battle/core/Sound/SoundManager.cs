namespace Tessaron.Battle;

using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Util;

/// <summary>
/// The battle's way to the game's sounds. Each effect is heard a few times at once at most and then cuts its own oldest,
/// so that a dense fight leaves room for the others.
/// </summary>
public sealed class SoundManager
{
    const float FadeInSeconds = 3;

    readonly HashSet<SeDefine> knownSounds = [];
    readonly List<SeDefine> loadingSoundList = [];

    static Util.SoundManager App => Director.I.soundManager;

    /// <summary>To be loaded when the battle begins.</summary>
    public void AddLoadingSe(SeDefine seDefine)
    {
        if (knownSounds.Add(seDefine))
            loadingSoundList.Add(seDefine);
    }

    public void AddLoadingSe(IEnumerable<SeDefine> seDefines)
    {
        foreach (var seDefine in seDefines)
            AddLoadingSe(seDefine);
    }

    /// <summary>Loads what was asked for.</summary>
    public void Initialize(Action complete)
    {
        App.RegisterSe(loadingSoundList, BattleUtility.I.IsResources);
        App.LoadSound(complete);
    }

    public void RegisterBgm(BgmDefine bgmDefine) => App.RegisterBgm(bgmDefine, BattleUtility.I.IsResources);

    public void RegisterBgm(IEnumerable<BgmDefine> bgmDefines) => App.RegisterBgm(bgmDefines, BattleUtility.I.IsResources);

    /// <param name="isOnly">Plays nothing while the effect is heard.</param>
    /// <param name="isOverride">Cuts the effect's oldest sound, even if there is room for another.</param>
    public SoundPlayer? PlaySe(SeDefine seDefine, float delayTime = 0, bool isLoop = false, bool isOnly = false, bool isOverride = false, Action? completed = null)
    {
        var players = App.SeSoundPlayers;
        return isOnly && Count(players, seDefine) > 0
            ? null
            : App.PlaySe(seDefine, delayTime, isLoop, completed: completed, index: MakeRoom(players, seDefine, isOverride), isLimit: false);
    }

    /// <summary>Plays an effect at an object, which it follows.</summary>
    public SoundPlayer? PlaySe3D(SeDefine seDefine, SceneObject transform, float delayTime = 0, bool isLoop = false, bool isOverride = false, Action? completed = null) =>
        App.IsSound3d
            ? App.PlaySe3D(seDefine, transform, delayTime, isLoop, completed: completed, index: MakeRoom(App.Se3DSoundPlayers, seDefine, isOverride), isLimit: false)
            : PlaySe(seDefine, delayTime, isLoop, false, isOverride, completed);

    public bool IsPlaySe(SeDefine seDefine)
    {
        var players = App.SeSoundPlayers;
        for (int i = 0; i < players.Count; i++)
            if (players[i].Se == seDefine && players[i].State == SoundState.Play)
                return true;
        return false;
    }

    public void PauseSe() => App.PauseSe();

    public void RestartSe() => App.UnPauseSe();

    public void StopSe(SeDefine seDefine, float fadeTime = 0) => App.FadeOutSe(seDefine, fadeTime);

    /// <summary>How often an effect may be heard at once.</summary>
    public static int GetMaxSeCount(SeDefine seDefine) => seDefine switch
    {
        SeDefine.GettingGoldAndExp or SeDefine.EnemyAppearance or SeDefine.StartTechnicalAttack or SeDefine.Kunai or SeDefine.SniperShotFocus
            or SeDefine.MegalithBreak or SeDefine.DragonGodStart or SeDefine.MissileFiring or SeDefine.SawStart or SeDefine.SawMove
            or SeDefine.OgreFire or SeDefine.IceNeedle or SeDefine.PossibleTechnicalAttack or SeDefine.GasObject => 1,
        SeDefine.EnemyDeathVoice0 or SeDefine.EnemyDeathVoice1 or SeDefine.EnemyDeathVoice2 or SeDefine.EnemyDeathVoice3 or SeDefine.EnemyDeathVoice4
            or SeDefine.EnemyDeathVoice5 or SeDefine.EnemyDeathVoice6 or SeDefine.EnemyDeathVoice7 or SeDefine.EnemyDeathVoice8
            or SeDefine.EnemyDeathVoice9 or SeDefine.EnemyDeathVoice10
            or SeDefine.EnemyDeathDelete1 or SeDefine.EnemyDeathDelete2 or SeDefine.EnemyDeathDelete3
            or SeDefine.EnemyFiringShot or SeDefine.WeaponFiringTargetting or SeDefine.SniperShotAttack or SeDefine.MegalithMove or SeDefine.MissileExplosion => 2,
        SeDefine.PvpCountDown => 4,
        _ => 3,
    };

    public void PlayBgm(BgmDefine bgm) => App.PlayMainBgm(bgm);

    public void PauseBgm() => App.PauseMainBgm();

    public void RestartBgm() => App.UnPauseMainBgm();

    public void StopBgm() => App.StopMainBgm();

    /// <summary>It plays on unheard.</summary>
    public void FadeOutBgm(float fadeTime) => App.FadeVolumeMainBgm(0, fadeTime);

    public void FadeInBgm(float delayTime) => BattleUtility.I.StartRoutine(FadeIn(delayTime));

    public SoundPlayer GetBgmSoundPlayer() => App.GetBgmPlayer(BgmType.Main);

    /// <summary>Seconds, by which the beats of the music can be counted. Where none plays, the game's clock goes on.</summary>
    public double BeatTime => GetBgmSoundPlayer() is { IsPlaying: true } player ? player.Elapsed : Time.Now;

    public void ScrollOnValueChanged(ScrollView scrollRect) => App.ScrollOnValueChanged(scrollRect);

    /// <summary>Silences the battle and lets go of its sounds, but for the music that is playing.</summary>
    public void Destroy()
    {
        if (Director.IsNull)
            return;
        App.StopSe();
        App.StopSe3D();
        App.ClearSoundApartFromPlayBgm();
    }

    static IEnumerator<Wait> FadeIn(float delayTime)
    {
        if (delayTime > 0)
            yield return Wait.RealSeconds(delayTime);
        App.FadeVolumeMainBgm(1, FadeInSeconds);
    }

    /// <summary>Cuts the oldest sound of an effect that is heard too often, and gives the place of its player: the one to use when none is free.</summary>
    static int MakeRoom(IReadOnlyList<SoundPlayer> players, SeDefine seDefine, bool isOverride)
    {
        if (Count(players, seDefine) < (isOverride ? 1 : GetMaxSeCount(seDefine)))
            return 0;
        for (int i = 0; i < players.Count; i++)
            if (players[i].Se == seDefine)
            {
                players[i].Stop();
                return i;
            }
        return 0;
    }

    static int Count(IReadOnlyList<SoundPlayer> players, SeDefine seDefine)
    {
        int count = 0;
        for (int i = 0; i < players.Count; i++)
            if (players[i].Se == seDefine)
                count++;
        return count;
    }
}
