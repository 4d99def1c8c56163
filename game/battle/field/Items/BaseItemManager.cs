namespace Tessaron.Battle.Item;

using System.Numerics;
using Tessaron.Battle.Player;
using Tessaron.Engine;

/// <summary>Hands out what lies about on a floor, moves it on and takes it back.</summary>
public class BaseItemManager : Component
{
    public ObjectPool objectPool;

    protected readonly List<ItemObject> itemObjectList = [];

    /// <summary>Drops of one class may look different, so that each pattern has free ones of its own.</summary>
    readonly List<ItemObject> templates = [];

    readonly Action<ItemObject> takeBack;

    public BaseItemManager() => takeBack = TakeBack;

    public IReadOnlyList<ItemObject> ItemObjectList => itemObjectList;

    public virtual void ObjectFixedUpdate()
    {
        for (int i = itemObjectList.Count - 1; i >= 0; i = Math.Min(i, itemObjectList.Count) - 1)
            itemObjectList[i].ObjectFixedUpdate();
    }

    public virtual T ItemInstantiate<T>(T template) where T : ItemObject
    {
        var key = KeyOf(template);
        var item = objectPool.GetObject<T>(key, template)!;
        item.PoolKey = key;
        itemObjectList.Add(item);
        item.Initialize();
        item.DestroyCallback += takeBack;
        return item;
    }

    /// <summary>Null when none is within the range. Of two that are as near, the younger one.</summary>
    public ItemObject? GetNearItemInRange(Vector2 position, float range)
    {
        ItemObject? nearest = null;
        foreach (var item in itemObjectList)
            if (item.IsActive && Vector2.Distance(item.Center, position) is var distance && distance <= range)
                (nearest, range) = (item, distance);
        return nearest;
    }

    /// <summary>The hero gets all that is left.</summary>
    public void AllItemReflectOnPlayer(PlayerObject playerObject)
    {
        for (int i = itemObjectList.Count - 1; i >= 0; i = Math.Min(i, itemObjectList.Count) - 1)
        {
            var item = itemObjectList[i];
            item.ReflectOnPlayer(playerObject);
            item.Destroy();
        }
    }

    public void AllDelete()
    {
        objectPool.AllUseEnd();
        itemObjectList.Clear();
    }

    protected PoolKey KeyOf(ItemObject template)
    {
        if (!templates.Contains(template))
            templates.Add(template);
        return new(template.GetType(), templates.IndexOf(template));
    }

    void TakeBack(ItemObject item)
    {
        objectPool.ReturnObject(item.PoolKey, item);
        itemObjectList.Remove(item);
    }
}
