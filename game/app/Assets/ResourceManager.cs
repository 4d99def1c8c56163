namespace Tessaron.Util;

using System.Numerics;
using Tessaron.Engine;

/// <summary>
/// Pictures, figures, tiles, stages and sounds by their names. Each kind has four operations: RegisterList asks for one without
/// beginning, Load asks for one and begins, Get gives what is loaded, ReleaseData lets go of it. Those with a switch
/// "isTutorial" find what comes with the program, before anything was downloaded.
/// </summary>
public sealed partial class ResourceManager
{
    readonly ResourceLoader resourceLoader = new();

    /// <summary>Who waits for a key.</summary>
    readonly Dictionary<string, List<Action>> completedDic = [];

    public ResourceLoader ResourceLoader => resourceLoader;

    /// <summary>Called once, when nothing is left to load; not at all if its owner has gone by then.</summary>
    /// <param name="owner">Has one place: what it waited for before is forgotten.</param>
    public void SetCompletedAll(Action completed, Component? owner = null) => resourceLoader.SetCompletedAll(completed, owner);

    public void StartLoadAll() => resourceLoader.StartLoad();

    /// <summary>Forgets what was asked for. What is on its way still arrives.</summary>
    public void ClearLoadList() => resourceLoader.ClearLoadList();

    /// <summary>Forgets all requests for a key; what is loaded stays.</summary>
    public void ReleaseData(string keyName) => resourceLoader.RemoveLoadData(keyName);

    /// <summary>Lets go of everything that is loaded.</summary>
    public void ReleaseLoadAll() => resourceLoader.RemoveAllData();

    /// <summary>The whole picture; null if it isn't loaded.</summary>
    public Sprite? GetSprite(string keyName, Vector2 pivot) => GetTexture(keyName) is { } texture ? new Sprite(texture, pivot) : null;

    public FigureData? GetSkeleton(string keyName) => Get<FigureData>(keyName);
    public Tile? GetTile(string keyName) => Get<Tile>(keyName);
    public Texture? GetTexture(string keyName) => Get<Texture>(keyName);
    public string? GetTextAsset(string keyName) => Get<string>(keyName);
    public SoundClip? GetAudioClip(string keyName) => Get<SoundClip>(keyName);

    /// <summary>An object to be copied.</summary>
    public SceneObject? GetTemplateObject(string keyName) => Get<SceneObject>(keyName);

    /// <param name="isTutorial">Whether it comes with the program.</param>
    public void LoadData(string keyName, Action? completed, bool isTutorial = false)
    {
        RegisterList(keyName, completed, isTutorial);
        resourceLoader.LoadResourceData();
    }

    public void AddCompletedList(string key, Action? completed)
    {
        if (completed == null)
            return;
        if (!completedDic.TryGetValue(key, out var waiting))
            completedDic[key] = waiting = [];
        waiting.Add(completed);
    }

    /// <summary>Tells everybody who waits for the key. Whoever asks for it meanwhile waits anew.</summary>
    public void RunCompleted(string key)
    {
        if (completedDic.Remove(key, out var waiting))
            foreach (var completed in waiting)
                completed();
    }

    void RegisterList(string keyName, Action? completed, bool isTutorial = false)
    {
        AddCompletedList(keyName, completed);
        resourceLoader.RegisterLoadData(keyName, RunCompleted, isTutorial);
    }

    T? Get<T>(string keyName) where T : class => resourceLoader.GetData(keyName) as T;
}
