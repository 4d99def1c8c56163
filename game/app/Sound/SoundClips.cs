namespace Tessaron.Util;

using Tessaron.Engine;

/// <summary>The loaded clips of music or effects, and what is to be loaded.</summary>
/// <param name="assets">How their assets are asked for, taken and released; the switch tells whether they come with the program.</param>
sealed class SoundClips<TSound>(string kind, Func<TSound, string> fileName, SoundAssets assets) where TSound : struct, Enum
{
    readonly Dictionary<TSound, SoundClip> clips = [];
    readonly List<(TSound Sound, bool IsResources)> waiting = [];

    public bool IsWaiting => waiting.Count > 0;

    public IEnumerable<TSound> Loaded => clips.Keys;

    /// <summary>Null for one that can't be heard, as it isn't loaded.</summary>
    public SoundClip? Find(TSound sound)
    {
        if (!clips.TryGetValue(sound, out var clip) && Log.IsStrict)
            TellMissing(sound);
        return clip;
    }

    public bool IsLoaded(TSound sound) => clips.ContainsKey(sound);

    public void Register(TSound sound, bool isResources)
    {
        if (!IsLoaded(sound) && !waiting.Contains((sound, isResources)))
            waiting.Add((sound, isResources));
    }

    public void ClearWaiting() => waiting.Clear();

    /// <summary>Asks for the assets of all that wait.</summary>
    /// <param name="handled">Called after each one, whether it could be loaded or not.</param>
    public void Request(Action handled)
    {
        foreach (var (sound, isResources) in waiting.ToArray())
            assets.Register(fileName(sound), () =>
            {
                Take(sound, isResources);
                handled();
            }, isResources);
    }

    /// <summary>Forgets a clip and lets go of its asset.</summary>
    public void Remove(TSound sound)
    {
        clips.Remove(sound);
        Release(sound);
    }

    public void Release(TSound sound) => assets.Release(fileName(sound), false);

    /// <summary>One that is on its way will be heard the next time.</summary>
    void TellMissing(TSound sound)
    {
        if (!sound.Equals(default(TSound)) && !waiting.Exists(one => one.Sound.Equals(sound)))
            Log.Slip($"{kind} {sound} is to be heard and isn't loaded.");
    }

    void Take(TSound sound, bool isResources)
    {
        if (assets.Get(fileName(sound), isResources) is { } clip)
            clips.TryAdd(sound, clip);
        else
            Log.Error($"{kind} 読み込み失敗 : {fileName(sound)}");
        waiting.Remove((sound, isResources));
    }
}
