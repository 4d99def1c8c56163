/*
 * Answers component lookups from two dictionaries that fill as they are asked; only a miss goes on
 * to the object itself. What isn't found isn't remembered, so a component added later is still
 * found. Initialize starts the routine that drops destroyed objects; until then entries only pile
 * up.
 */
namespace Tessaron.Battle;

using Tessaron.Engine;

/// <summary>Remembers which unit or component stands behind an object, since contacts ask for it many times in each step.</summary>
public sealed class ComponentManager
{
    const float CleaningInterval = 5;

    readonly Dictionary<KeyPair, Component> behaviourComponentList = [];
    readonly Dictionary<SceneObject, ISoldierUnit> soldierUnitComponentList = [];

    /// <param name="host">Whose routine forgets what is destroyed.</param>
    public void Initialize(Component host) => host.StartRoutine(Clean());

    public T? GetComponent<T>(SceneObject gameObject) where T : Component
    {
        // The key holds the type asked for, not the component's own, so the cast below always
        // fits; one component asked for as two types has two entries.
        var key = new KeyPair(gameObject, typeof(T));
        if (behaviourComponentList.TryGetValue(key, out var known))
            return (T)known;
        if (gameObject.Get<T>() is not { } found)
            return null;
        behaviourComponentList.Add(key, found);
        return found;
    }

    public ISoldierUnit? GetSoldierUnit(SceneObject gameObject)
    {
        if (soldierUnitComponentList.TryGetValue(gameObject, out var known))
            return known;
        if (gameObject.Get<ISoldierUnit>() is not { } found)
            return null;
        soldierUnitComponentList.Add(gameObject, found);
        return found;
    }

    IEnumerator<Wait> Clean()
    {
        while (true)
        {
            yield return Wait.Seconds(CleaningInterval);
            // A Dictionary allows Remove while it is enumerated, but an Add in this loop would
            // make it throw.
            foreach (var (key, _) in behaviourComponentList)
                if (!key.GameObject.IsAlive())
                    behaviourComponentList.Remove(key);
            foreach (var (gameObject, _) in soldierUnitComponentList)
                if (!gameObject.IsAlive())
                    soldierUnitComponentList.Remove(gameObject);
        }
    }

    readonly record struct KeyPair(SceneObject GameObject, System.Type Type);
}
