namespace Tessaron.Battle.Effect;

using System.Numerics;
using Tessaron.Define.Battle;
using Tessaron.Engine;

/// <summary>Shows the short visuals of a battle from pools. Each kind that there is stands on its object as an <see cref="EffectKind"/>.</summary>
public sealed class EffectManager : Component
{
    public ObjectPool objectPool;
    public SceneObject effectObjectRoot;

    /// <summary>From which all of them are copied.</summary>
    public Effect skeletonEffectBase;

    readonly Dictionary<EffectType, EffectKind> kinds = [];
    int sortingOrder;

    public void Initialize()
    {
        foreach (var component in Object.Components)
            if (component is EffectKind kind)
                kinds.Add(kind.Type, kind);
        foreach (var kind in kinds.Values)
        {
            kind.Initialize(this);
            objectPool.GenerateRequest(kind.Type, skeletonEffectBase, kind.Count, effectObjectRoot, kind.HandOut);
        }
        BattleUtility.I.AddGenerateObjectPoolFunc(new(() => kinds.Values.All(kind => kind.IsLoaded)));
    }

    /// <param name="isRotate">Whether it turns with its object.</param>
    /// <param name="isAsync">It may come a little later rather than cost time now.</param>
    public EffectController GetEffect(
        EffectType effectType, Vector2 position, float scale = 1, bool isLoop = false, bool isRotate = true, bool isActive = true, bool isAsync = false,
        AnimationClock updateType = AnimationClock.Scaled, AnimationPace updateKind = AnimationPace.EachFrame, Action? callBack = null)
    {
        var effect = Take(kinds[effectType], isAsync);
        effect.SetSortingOrder(sortingOrder++);
        effect.SetPosition(position);
        (effect.Direction, effect.Scale) = (null, new(scale));
        (effect.IsLoop, effect.IsRotate) = (isLoop, isRotate);
        (effect.UpdateType, effect.UpdateKind) = (updateType, updateKind);
        effect.EndCallBack += callBack;
        effect.IsActive = isActive;
        effect.JoinGroup();
        return effect;
    }

    /// <summary>Shows an effect that follows the position.</summary>
    public EffectController GetEffect(
        EffectType effectType, Reference<Vector2> position, float scale = 1, bool isLoop = false, bool isRotate = true, bool isActive = true, bool isAsync = false,
        AnimationClock updateType = AnimationClock.Scaled, AnimationPace updateKind = AnimationPace.EachFrame, Action? callBack = null)
    {
        var effect = GetEffect(effectType, position.Value, scale, isLoop, isRotate, isActive, isAsync, updateType, updateKind, callBack);
        effect.TargetPosition = position;
        return effect;
    }

    /// <summary>Sees to it that there are as many of each kind as the list names.</summary>
    public void GenerateEffectRequest(IReadOnlyList<EffectType> requestList)
    {
        foreach (var (type, wanted) in requestList.CountBy(type => type))
            if (kinds.TryGetValue(type, out var kind) && kind.Grows && wanted - objectPool.GetCount(type) is > 0 and var missing)
                objectPool.GenerateRequest(type, skeletonEffectBase, missing, effectObjectRoot, kind.HandOut);
        objectPool.GenerateStart(isGameStart: false);
    }

    /// <summary>Takes back all but those that somebody keeps.</summary>
    public void AllInactive()
    {
        foreach (var kind in kinds.Values)
            kind.Waiting.RemoveAll(static effect => !effect.IsUse);
        objectPool.AllUseEnd(static effect => !((Effect)effect).EffectController.IsUse);
    }

    public void ReturnEffectController(EffectController controller)
    {
        if (controller.Effect is { } effect)
            objectPool.ReturnObject(controller.EffectType, effect);
        else
            controller.Kind.Waiting.Remove(controller);
    }

    /// <summary>Whoever has waited longest for one of this kind gets the one that was just made.</summary>
    internal void HandOut(EffectKind kind, Effect made)
    {
        kind.Prepare(made);
        if (kind.Waiting.Count == 0)
            return;
        var first = kind.Waiting[0];
        kind.Waiting.RemoveAt(0);
        first.SetEffect(objectPool.GetObject<Effect>(kind.Type, isUseAlreadyObject: false)!);
    }

    EffectController Take(EffectKind kind, bool isAsync)
    {
        if (objectPool.GetObject<Effect>(kind.Type, isUseAlreadyObject: !kind.Grows) is { } ready)
            return ready.EffectController;
        if (!isAsync)
            return objectPool.GetObject<Effect>(kind.Type, skeletonEffectBase, effectObjectRoot, kind.Prepare)!.EffectController;
        var waiting = new EffectController(this, kind);
        kind.Waiting.Add(waiting);
        objectPool.AddGenerateRequest(kind.Type, skeletonEffectBase, 1, effectObjectRoot, kind.HandOut);
        objectPool.GenerateStart(isGameStart: false);
        return waiting;
    }
}
