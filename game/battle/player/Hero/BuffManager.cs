/*
 * Keeps the buffs in force and works out from them the factors and shares that change the hero's
 * values. Set and Superscription put buffs in, while Update counts them down and takes out those
 * that ran out. The getters go through the list anew at each call, so a change counts at once.
 * Some types are multiplied and others added, and whoever sets a buff must give a value that fits
 * its type.
 */
namespace Tessaron.Battle.Player;

using Tessaron.Define.Battle;

/// <summary>What makes the hero stronger for a while or for the rest of the battle.</summary>
public sealed partial class BuffManager
{
    readonly List<BuffController> buffControllerList = [], endedList = [];

    public IReadOnlyList<BuffController> BuffControllerList => buffControllerList;

    /// <param name="timer">Seconds; 0 has no end.</param>
    public void Set(BuffType type, float value, object? source, float timer = 0, Action? disappearCallback = null)
    {
        var buff = new BuffController();
        buff.Set(type, value, source, timer, disappearCallback);
        buffControllerList.Add(buff);
    }

    /// <summary>Takes the place of what the same source gave.</summary>
    public void Superscription(BuffType type, float value, object? source, float timer = 0, Action? disappearCallback = null)
    {
        // The buff stays in its place in the list and takes the new value and time. Its earlier
        // callback is replaced without being called.
        if (Find(type, source) is { } known)
            known.Set(type, value, source, timer, disappearCallback);
        else
            Set(type, value, source, timer, disappearCallback);
    }

    public BuffController? Find(BuffType type, object? source)
    {
        // Sources are compared by identity: two equal objects are two sources, and null matches
        // null.
        foreach (var buff in buffControllerList)
            if (buff.BuffType == type && ReferenceEquals(buff.BuffSource, source))
                return buff;
        return null;
    }

    /// <summary>Those that ran out no longer count when their callbacks ask for the hero's values.</summary>
    public void Update(float deltaTime)
    {
        foreach (var buff in buffControllerList)
        {
            buff.Update(deltaTime);
            if (buff.IsDisappear)
                endedList.Add(buff);
        }
        if (endedList.Count == 0)
            return;
        // Taken out only after the loop, because a list mustn't change while foreach goes through
        // it, and before the callbacks, which may thus set new buffs.
        buffControllerList.RemoveAll(endedList.Contains);
        foreach (var buff in endedList)
            buff.Disappear();
        endedList.Clear();
    }

    public float GetAttackBuff() => Product(BuffType.AttackUp);
    public float GetDefenseBuff() => Product(BuffType.DefenseUp);

    /// <summary>Added, like the next one.</summary>
    public float GetCriticalBuff() => Sum(BuffType.CriticalUp);

    public float GetAvoidanceBuff() => Sum(BuffType.AvoidanceUp);
    public float GetMaxHitPointBuff() => Product(BuffType.MaxHitPointUp);
    public float GetMoveSpeedBuff() => Product(BuffType.MoveSpeedUp);
    public float GetDropGoldBuff() => Product(BuffType.DropGoldUp);
    public float GetDropExpBuff() => Product(BuffType.DropExpUp);
    /// <summary>
    /// Shares of 0.2 and 0.3 make a factor of 1.5; without such buffs it is 1.
    /// </summary>
    public float GetTreasureChestAppearanceBuff() => 1 + Sum(BuffType.TreasureChestAppearanceUp);

    /// <summary>
    /// Values of 1.2 and 1.5 give 1.8. Without a buff of this type it is 1, which changes nothing
    /// as a factor.
    /// </summary>
    float Product(BuffType type)
    {
        float product = 1;
        foreach (var buff in buffControllerList)
            if (buff.BuffType == type)
                product *= buff.Value;
        return product;
    }

    float Sum(BuffType type)
    {
        float sum = 0;
        foreach (var buff in buffControllerList)
            if (buff.BuffType == type)
                sum += buff.Value;
        return sum;
    }
}
