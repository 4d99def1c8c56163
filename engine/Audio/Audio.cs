namespace Tessaron.Engine;

/// <summary>The game's sound: one mixer, played by the host's device, and the clips that are made for it.</summary>
public static class Audio
{
    static IAudioDevice device = new SilentDevice();

    public static SoundMixer Mixer { get; private set; } = new();

    /// <summary>Makes a clip on the pool from the recipe of this name. Null, with a line in the log, if that can't be done.</summary>
    public static Task<SoundClip?> Load(string name)
    {
        bool isSilent = device.IsSilent;
        return Background.Run(() => Make(name, isSilent));
    }

    internal static void Start(IAudioDevice newDevice)
    {
        Mixer = new();
        device = newDevice;
        device.Start(Mixer);
    }

    internal static void Advance(double seconds) => device.Advance(seconds);

    static SoundClip? Make(string name, bool isSilent)
    {
        try
        {
            return SoundClip.Make(name, ReadRecipe, isSilent);
        }
        catch (RecipeException mistake)
        {
            Log.Error(mistake.Message);
            return null;
        }
    }

    static string? ReadRecipe(string name)
    {
        string file = Content.PathOf($"sound/{name}.txt");
        return File.Exists(file) ? File.ReadAllText(file) : null;
    }
}
