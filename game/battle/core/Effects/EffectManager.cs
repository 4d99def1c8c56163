namespace Tessaron.Battle.Effect;

using System.Numerics;
using Tessaron.Define.Battle;
using Tessaron.Engine;

/// <summary>Shows the short visuals of a battle from pools.</summary>
// To come: the pools, the templates and the groups. Now nothing is seen.
public sealed class EffectManager : Component
{
    public ObjectPool objectPool;

    public void Initialize() { }

    /// <param name="isRotate">Whether it turns with its object.</param>
    /// <param name="isAsync">It may come a little later rather than cost time now.</param>
    public EffectController GetEffect(
        EffectType effectType, Vector2 position, float scale = 1, bool isLoop = false, bool isRotate = true, bool isActive = true, bool isAsync = false,
        AnimationClock updateType = AnimationClock.Scaled, AnimationPace updateKind = AnimationPace.EachFrame, Action? callBack = null) =>
        new() { EffectType = effectType, Position = position, Scale = new(scale) };

    /// <summary>The same; it follows the position.</summary>
    public EffectController GetEffect(
        EffectType effectType, Reference<Vector2> position, float scale = 1, bool isLoop = false, bool isRotate = true, bool isActive = true, bool isAsync = false,
        AnimationClock updateType = AnimationClock.Scaled, AnimationPace updateKind = AnimationPace.EachFrame, Action? callBack = null)
    {
        var effect = GetEffect(effectType, position.Value, scale, isLoop, isRotate, isActive, isAsync, updateType, updateKind, callBack);
        effect.TargetPosition = position;
        return effect;
    }

    /// <summary>Sees to it that there are as many of each kind as the list names.</summary>
    public void GenerateEffectRequest(IReadOnlyList<EffectType> requestList) { }

    /// <summary>Takes back all but those that somebody keeps.</summary>
    public void AllInactive() { }
}
