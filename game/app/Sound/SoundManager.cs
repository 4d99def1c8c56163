namespace Tessaron.Util;

using System.Numerics;
using Tessaron.Define;
using Tessaron.Engine;

/// <summary>
/// The game's music and effects: two channels for music and fixed numbers of players for effects, of which a full pool stops
/// the oldest. Only what was loaded can be heard.
/// </summary>
public sealed partial class SoundManager : Component
{
    public const int MaxBgmCount = 2;
    public const int MaxSeCount = 20;
    public const int MaxSe3DCount = 20;

    /// <summary>Starts of one effect in a frame; more would only be louder.</summary>
    public const int MaxSameSeCount = 2;

    /// <summary>Seconds of a usual fade.</summary>
    public const float DefaultFadeTime = 3;

    /// <summary>The least seconds between two ticks of a list.</summary>
    public const float ScrollSoundInterval = 0.1f;

    /// <summary>A list ticks each so many canvas units.</summary>
    public const int ScrollMoveAmountSe = 20;

    [Field] SoundPlayer soundPlayerTemplate;

    readonly Dictionary<SeDefine, int> sameSeCount = [];
    readonly List<SoundPlayer> bgmSoundPlayers = [];
    SoundPool seSoundPlayers, se3DSoundPlayers;
    double lastScrollSoundTime;

    /// <summary>Whether effects are heard from where they are.</summary>
    public bool IsSound3d { get; set; }

    public float BgmVolume { get; set; } = 1;
    public float SeVolume { get; set; } = 1;

    public IReadOnlyList<SoundPlayer> BgmSoundPlayers => bgmSoundPlayers;
    public IReadOnlyList<SoundPlayer> SeSoundPlayers => seSoundPlayers.Players;
    public IReadOnlyList<SoundPlayer> Se3DSoundPlayers => se3DSoundPlayers.Players;

    public void SetBgmVolume(float volume)
    {
        BgmVolume = Math.Clamp(volume, 0, 1);
        foreach (var player in bgmSoundPlayers)
            player.SetVolume(BgmVolume);
    }

    public void SetSeVolume(float volume)
    {
        SeVolume = Math.Clamp(volume, 0, 1);
        seSoundPlayers.ForEach(SeDefine.None, SeVolume, static (player, volume) => player.SetVolume(volume));
        se3DSoundPlayers.ForEach(SeDefine.None, SeVolume, static (player, volume) => player.SetVolume(volume));
    }

    /// <summary>Lets a list tick while it moves.</summary>
    public void ScrollOnValueChanged(ScrollView scrollView)
    {
        if (Time.RealNow - lastScrollSoundTime < ScrollSoundInterval || scrollView.Content.Object.Children.Count == 0)
            return;
        var place = scrollView.Content.Object.LocalPosition;
        if (LineOf(place) == LineOf(place + scrollView.Velocity * Time.UnscaledDelta))
            return;
        lastScrollSoundTime = Time.RealNow;
        PlaySe(SeDefine.ScrollMove);

        static (float, float) LineOf(Vector2 at) => (MathF.Floor(at.X / ScrollMoveAmountSe), MathF.Floor(at.Y / ScrollMoveAmountSe));
    }

    protected override void OnCreated()
    {
        bgmSoundPlayers.AddRange(CreatePlayers(MaxBgmCount, SoundGroup.Bgm));
        seSoundPlayers = new([.. CreatePlayers(MaxSeCount, SoundGroup.Se)]);
        se3DSoundPlayers = new([.. CreatePlayers(MaxSe3DCount, SoundGroup.Se)]);
    }

    protected override void OnFrame() => sameSeCount.Clear();

    IEnumerable<SoundPlayer> CreatePlayers(int count, SoundGroup group)
    {
        for (int i = 0; i < count; i++)
        {
            var player = soundPlayerTemplate.Copy(Object);
            player.Init(Audio.Mixer.CreateVoice(group));
            yield return player;
        }
    }
}
