namespace Tessaron.Util;

using Tessaron.Define;
using Tessaron.Engine;

/// <summary>Loads assets in the order in which they were asked for, some at a time, and keeps them until they are released.</summary>
public sealed class ResourceLoader
{
    /// <summary>So many are on their way at once.</summary>
    public const int MaxLoad = 100;

    /// <summary>All that isn't loaded yet.</summary>
    readonly List<ResourceLoadData> loadDatas = [];

    /// <summary>By key, failed ones included.</summary>
    readonly Dictionary<string, ResourceLoadData> loadedDatas = [];

    /// <summary>Who waits until nothing is left to load. Each is told once.</summary>
    List<(Component? Owner, Action Completed)> completedAll = [];

    public void RegisterLoadData(string keyName, Action<string>? completed, bool isResources) =>
        loadDatas.Add(new(keyName, completed, isResources) { State = LoadState.Wait });

    public void StartLoad()
    {
        int count = loadDatas.Count;
        if (count == 0)
            CompleteAll();
        for (int i = 0; i < Math.Min(count, MaxLoad); i++)
            LoadResourceData();
    }

    /// <summary>Begins with the next one, if there is room for it. What is there already is handed out at once.</summary>
    public void LoadResourceData()
    {
        while (loadDatas.Count > 0)
        {
            if (loadDatas.Count(data => data.State == LoadState.Load) >= MaxLoad)
                return;
            if (loadDatas.Find(data => data.State == LoadState.Wait) is not { } next)
                return;
            if (IsLoading(next.Name))
            {
                // Whoever asked for one that is on its way hears of it from that one.
                loadDatas.Remove(next);
            }
            else if (loadedDatas.ContainsKey(next.Name))
            {
                loadDatas.Remove(next);
                next.Completed?.Invoke(next.Name);
            }
            else
            {
                Load(next);
                return;
            }
        }
        CompleteAll();
    }

    /// <summary>Null for what isn't loaded.</summary>
    public object? GetData(string keyName) => loadedDatas.GetValueOrDefault(keyName)?.Data;

    /// <summary>Lets go of a loaded asset; its memory comes back when nobody shows it any more.</summary>
    public void ReleaseData(string keyName) => loadedDatas.Remove(keyName);

    /// <summary>Lets go of all that is loaded.</summary>
    public void RemoveAllData() => loadedDatas.Clear();

    /// <summary>Forgets all requests for a key.</summary>
    public void RemoveLoadData(string keyName) => loadDatas.RemoveAll(data => data.Name == keyName);

    /// <summary>Forgets all requests. What is on its way still arrives.</summary>
    public void ClearLoadList() => loadDatas.Clear();

    /// <summary>Called once, when nothing is left to load; not at all if its owner has gone by then.</summary>
    /// <param name="owner">Has one place: what it waited for before is forgotten.</param>
    public void SetCompletedAll(Action completed, Component? owner = null)
    {
        if (owner != null)
            completedAll.RemoveAll(waiting => waiting.Owner == owner);
        completedAll.Add((owner, completed));
    }

    bool IsLoading(string keyName) => loadDatas.Exists(data => data.State == LoadState.Load && data.Name == keyName);

    void Load(ResourceLoadData data)
    {
        data.State = LoadState.Load;
        if (data.IsResources)
            Director.I.LocalLoad.LoadAsync(data.Name, asset => Complete(data, asset));
        else
            _ = LoadDownloaded(data);
    }

    async Task LoadDownloaded(ResourceLoadData data)
    {
        object? asset = null;
        try
        {
            asset = await Assets.Load(data.Name);
        }
        catch (Exception fault)
        {
            Log.Error($"アセットの読み込み失敗 : {data.Name}\n{fault}");
        }
        Complete(data, asset);
    }

    void Complete(ResourceLoadData data, object? asset)
    {
        data.Data = asset;
        data.State = LoadState.Complete;
        loadedDatas[data.Name] = data;
        loadDatas.Remove(data);
        Call(() => data.Completed?.Invoke(data.Name));
        LoadResourceData();
    }

    void CompleteAll()
    {
        if (completedAll.Count == 0)
            return;
        var waiting = completedAll;
        completedAll = [];
        foreach (var (owner, completed) in waiting)
            if (owner == null || owner.IsAlive())
                Call(completed);
    }

    /// <summary>A callback that fails is told, and the others still get their assets.</summary>
    static void Call(Action callback)
    {
        try
        {
            callback();
        }
        catch (Exception fault)
        {
            Log.Error(fault);
        }
    }
}
