namespace Tessaron.Engine;

/// <summary>The game's sound: one mixer, played by the host's device, and the clips that are made for it.</summary>
public static class Audio
{
    static IAudioDevice device = new SilentDevice();

    public static SoundMixer Mixer { get; private set; } = new();

    /// <summary>Makes a clip on the pool from the recipe of this name. Null, with a line in the log, if that can't be done.</summary>
    public static Task<SoundClip?> Load(string name) => Background.Run(() => Make(name));

    internal static void Start(IAudioDevice newDevice)
    {
        Mixer = new();
        device = newDevice;
        device.Start(Mixer);
    }

    internal static void Advance(double seconds) => device.Advance(seconds);

    /// <summary>May run on any thread.</summary>
    internal static SoundClip? Make(string name)
    {
        try
        {
            return SoundClip.Make(name, ReadRecipe, device.IsSilent);
        }
        catch (RecipeException mistake)
        {
            Log.Error(mistake.Message);
            return null;
        }
    }

    internal static string? ReadRecipe(string name)
    {
        string file = Content.PathOf($"sound/{name}.txt");
        return File.Exists(file) ? File.ReadAllText(file) : null;
    }
}
