namespace Tessaron.Battle.Effect;

using System.Numerics;
using Tessaron.Define.Battle;
using Tessaron.Engine;

/// <summary>Lets words rise above units, one after the other at one place.</summary>
public sealed class EffectTextManager : Component
{
    public const int PriorGenerateEffectTextCount = 50;

    /// <summary>Seconds between two words at one place.</summary>
    public const float TextTimeIntarval = 0.4f;

    public ObjectPool objectPool;

    /// <summary>From which all of them are copied.</summary>
    public EffectText baseEffectText;

    readonly Action start;

    /// <summary>They begin together, in this order: those that stand first in the enumeration, then those that came first.</summary>
    readonly List<EffectText> effectTextList = [];

    public EffectTextManager() => start = Start;

    public void Initialize() => objectPool.GenerateRequest(EffectTextType.None, baseEffectText, PriorGenerateEffectTextCount, Object);

    /// <summary>Sees to it that there are as many free ones of each kind as the list names.</summary>
    public void GenerateEffectRequest(IReadOnlyList<EffectTextType> effectTextTypeList)
    {
        foreach (var (type, wanted) in effectTextTypeList.CountBy(type => type))
        {
            int missing = objectPool.KeyChange(EffectTextType.None, type, wanted - objectPool.GetPoolCount(type));
            if (missing > 0)
                objectPool.GenerateRequest(type, baseEffectText, missing, Object);
        }
        objectPool.GenerateStart(isGameStart: false);
    }

    /// <summary>A word that several skills ask for at one place is said once.</summary>
    public void GetEffectText(IReadOnlyList<EffectTextType> effectTextTypeList, Reference<Vector2> position)
    {
        if (effectTextList.Count == 0 && effectTextTypeList.Count > 0)
            WaitForBattleUpdate.Update.Call(this, start);
        for (int i = 0; i < effectTextTypeList.Count; i++)
        {
            if (IsWaiting(effectTextTypeList[i], position))
                continue;
            var text = Take(effectTextTypeList[i]);
            text.TargetPosition = position;
            int place = effectTextList.Count;
            while (place > 0 && effectTextList[place - 1].EffectTextType > text.EffectTextType)
                place--;
            effectTextList.Insert(place, text);
        }
    }

    public void UseEnd(EffectText effectText)
    {
        effectTextList.Remove(effectText);
        objectPool.ReturnObject(effectText.EffectTextType, effectText);
    }

    public void AllInactive()
    {
        effectTextList.Clear();
        objectPool.AllUseEnd();
    }

    bool IsWaiting(EffectTextType type, Vector2 position)
    {
        foreach (var text in effectTextList)
            if (text.EffectTextType == type && text.TargetPosition.Value == position)
                return true;
        return false;
    }

    void Start()
    {
        for (int i = 0; i < effectTextList.Count; i++)
        {
            var position = effectTextList[i].TargetPosition.Value;
            int before = 0;
            for (int other = 0; other < i; other++)
                if (effectTextList[other].TargetPosition.Value == position)
                    before++;
            effectTextList[i].EffectStart(before * TextTimeIntarval);
        }
        effectTextList.Clear();
    }

    EffectText Take(EffectTextType type)
    {
        if (objectPool.GetPoolCount(type) == 0)
            objectPool.KeyChange(EffectTextType.None, type, 1);
        var text = objectPool.GetObject<EffectText>(type, baseEffectText, Object)!;
        if (text.EffectTextType != type)
            text.Initialize(type);
        return text;
    }
}
