namespace Tessaron.Battle;

using Tessaron.Engine;
using Tessaron.Util;

/// <summary>
/// Keeps objects by their kind: the free ones, switched off, and those handed out. Fills itself a limited number of objects
/// a frame, so that making them never stalls one.
/// </summary>
public sealed partial class ObjectPool : Component
{
    public const int GameStartGenerateRequestCountPerOneFrame = 100;
    public const int GamePlayGenerateRequestCountPerOneFrame = 30;

    readonly OrderedDictionary<PoolKey, GenerateRequestData> generateRequestDataList = [];
    readonly Dictionary<PoolKey, List<BaseReuseObject>> usingObjectList = [], poolObjectList = [];

    /// <summary>All kinds in the order in which they came.</summary>
    readonly List<PoolKey> kinds = [];

    public IReadOnlyDictionary<PoolKey, GenerateRequestData> GenerateRequestDataList => generateRequestDataList;

    /// <summary>The longest used come first.</summary>
    public IReadOnlyDictionary<PoolKey, List<BaseReuseObject>> UsingObjectList => usingObjectList;

    /// <summary>The one freed last stands last and is taken first.</summary>
    public IReadOnlyDictionary<PoolKey, List<BaseReuseObject>> PoolObjectList => poolObjectList;

    /// <summary>Whether it is being filled.</summary>
    [Derived] public bool IsGenerateStart { get; set; }

    public void CheckList(PoolKey key)
    {
        FreeOf(key);
        UsedOf(key);
    }

    /// <summary>Never makes one. Null when none is free and none in use may be taken over.</summary>
    /// <param name="isUseAlreadyObject">Gives the one that has been in use longest, as it is.</param>
    public T? GetObject<T>(PoolKey key, bool isUseAlreadyObject) where T : class
    {
        if (FreeOf(key).Count > 0)
            return TakeFree(key) as T;
        var used = UsedOf(key);
        if (!isUseAlreadyObject || used.Pop() is not { } oldest)
            return null;
        used.Add(oldest);
        return oldest as T;
    }

    /// <summary>Makes one when none is free.</summary>
    /// <param name="parent">Of one that must be made; the pool itself when null.</param>
    public T? GetObject<T>(PoolKey key, BaseReuseObject baseObject, SceneObject? parent = null, Action<BaseReuseObject>? generateCallback = null) where T : class
    {
        // Whoever waits for one of this kind takes the first.
        while (FreeOf(key).Count == 0)
            GenerateObject(key, baseObject, parent, generateCallback);
        return TakeFree(key) as T;
    }

    /// <summary>A second return changes nothing.</summary>
    public void ReturnObject(PoolKey key, BaseReuseObject returnObject)
    {
        if (!returnObject.IsUse)
            return;
        returnObject.ContentClear();
        returnObject.IsUse = false;
        returnObject.Object.IsActiveSelf = false;
        UsedOf(key).Remove(returnObject);
        FreeOf(key).Add(returnObject);
    }

    /// <summary>Takes back all that are in use and meet the terms.</summary>
    public void AllUseEnd(Func<BaseReuseObject, bool>? terms = null)
    {
        for (int kind = 0; kind < kinds.Count; kind++)
        {
            var used = UsedOf(kinds[kind]);
            for (int i = used.Count - 1; i >= 0; i = Math.Min(i, used.Count) - 1)
                if (terms == null || terms(used[i]))
                    ReturnObject(kinds[kind], used[i]);
        }
    }

    /// <summary>Forgets an object that somebody else keeps or destroys.</summary>
    public void RemoveObject(PoolKey key, BaseReuseObject removeObject)
    {
        UsedOf(key).Remove(removeObject);
        FreeOf(key).Remove(removeObject);
    }

    /// <summary>Makes free objects of one kind such of another, and gives how many are still missing.</summary>
    public int KeyChange(PoolKey key1, PoolKey key2, int count, Action<BaseReuseObject>? changeRevise = null)
    {
        if (!poolObjectList.TryGetValue(key1, out var free))
            return count;
        var changed = FreeOf(key2);
        for (; count > 0 && free.PopLast() is { } item; count--)
        {
            changed.Add(item);
            changeRevise?.Invoke(item);
        }
        return count;
    }

    public int GetPoolCount(PoolKey key) => FreeOf(key).Count;

    public int GetUseCount(PoolKey key) => UsedOf(key).Count;

    public int GetCount(PoolKey key) => GetUseCount(key) + GetPoolCount(key);

    /// <summary>Replaces what was asked for of this kind.</summary>
    public void GenerateRequest(PoolKey key, BaseReuseObject baseObject, int count, SceneObject? parent, Action<BaseReuseObject>? generateCallback = null)
    {
        CheckList(key);
        RequestOf(key).SetData(baseObject, count, parent, generateCallback);
    }

    /// <summary>Adds to what is still to be made of this kind.</summary>
    public void AddGenerateRequest(PoolKey key, BaseReuseObject baseObject, int count, SceneObject? parent, Action<BaseReuseObject>? generateCallback = null) =>
        GenerateRequest(key, baseObject, count + (generateRequestDataList.TryGetValue(key, out var request) ? request.count : 0), parent, generateCallback);

    public void RemoveRequestData(PoolKey key)
    {
        if (generateRequestDataList.Remove(key, out var request))
            request.Destroy();
    }

    /// <summary>Begins to fill the pool, unless that is going on.</summary>
    /// <param name="isGameStart">Otherwise a battle is running: it is filled in steps, so that replays find the same objects free.</param>
    /// <param name="host">Whose routine it is; the pool's own when null.</param>
    public void GenerateStart(bool isGameStart, Component? host = null)
    {
        if (!IsGenerateStart)
            (host ?? this).StartRoutine(isGameStart
                ? GenerateCoroutine(GameStartGenerateRequestCountPerOneFrame)
                : GenerateCoroutine(GamePlayGenerateRequestCountPerOneFrame, isInSteps: true));
    }

    /// <summary>Serves the requests in the order in which they came. A frame, or a step, makes so many objects at most, of whatever kinds: a battle begins soon.</summary>
    public IEnumerator<Wait> GenerateCoroutine(int generateRequestCountPerOneFrame, bool isInSteps = false)
    {
        var next = isInSteps ? Wait.EndOfStep : Wait.NextFrame;
        IsGenerateStart = true;
        var figures = isInSteps ? null : LoadFigures();
        yield return figures == null ? next : Wait.For(figures);
        while (generateRequestDataList.Count > 0)
        {
            for (int made = 0; made < generateRequestCountPerOneFrame && generateRequestDataList.Count > 0; made++)
            {
                var (key, request) = generateRequestDataList.GetAt(0);
                if (request.count > 0)
                    GenerateObject(key, request.baseObject, request.parent, null);
                else
                    RemoveRequestData(key);
            }
            yield return next;
        }
        // Until somebody shows them, nothing else holds them.
        GC.KeepAlive(figures);
        IsGenerateStart = false;
    }

    /// <summary>Makes a free object. It counts towards what was asked for of its kind.</summary>
    public void GenerateObject(PoolKey key, BaseReuseObject baseObject, SceneObject? parent, Action<BaseReuseObject>? generateCallback)
    {
        var made = baseObject.Copy(parent ?? Object);
        generateCallback?.Invoke(made);
        made.IsUse = false;
        made.Object.IsActiveSelf = false;
        FreeOf(key).Add(made);
        if (!generateRequestDataList.TryGetValue(key, out var request))
            return;
        request.GenerateCallback(made);
        if (--request.count <= 0)
            RemoveRequestData(key);
    }

    /// <summary>Cuts the art of all that is asked for beside the running game: the first one of a kind would halt it.</summary>
    Task<FigureData[]> LoadFigures()
    {
        var figures = new List<Figure>();
        foreach (var request in generateRequestDataList.Values)
            request.baseObject.Object.CollectBelow(figures);
        var wanted = figures.Where(figure => figure.Picture != "").Select(figure => (figure.Picture, figure.LargestSize)).Distinct().ToArray();
        return Background.Run(() => wanted.AsParallel().Select(figure => FigureKit.Find(figure.Picture, figure.LargestSize)).ToArray());
    }

    BaseReuseObject TakeFree(PoolKey key)
    {
        var item = FreeOf(key).PopLast()!;
        UsedOf(key).Add(item);
        item.IsUse = true;
        item.Object.IsActiveSelf = true;
        return item;
    }

    GenerateRequestData RequestOf(PoolKey key)
    {
        if (!generateRequestDataList.TryGetValue(key, out var request))
            generateRequestDataList.Add(key, request = new());
        return request;
    }

    List<BaseReuseObject> FreeOf(PoolKey key) =>
        poolObjectList.TryGetValue(key, out var list) ? list : poolObjectList[key] = [];

    List<BaseReuseObject> UsedOf(PoolKey key)
    {
        if (usingObjectList.TryGetValue(key, out var list))
            return list;
        kinds.Add(key);
        return usingObjectList[key] = [];
    }
}
