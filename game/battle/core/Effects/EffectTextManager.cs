namespace Tessaron.Battle.Effect;

using System.Numerics;
using Tessaron.Define.Battle;
using Tessaron.Engine;

/// <summary>Lets words rise above units, one after the other at one place.</summary>
// To come: the words.
public sealed class EffectTextManager : Component
{
    public ObjectPool objectPool;

    public void Initialize() { }

    public void GenerateEffectRequest(IReadOnlyList<EffectTextType> effectTextTypeList) { }

    public void GetEffectText(IReadOnlyList<EffectTextType> effectTextTypeList, Reference<Vector2> position) { }

    public void AllInactive() { }
}
