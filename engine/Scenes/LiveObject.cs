namespace Tessaron.Engine;

using System.Diagnostics.CodeAnalysis;

/// <summary>What can be destroyed while others still hold it.</summary>
public abstract class LiveObject
{
    internal bool IsDestroyed;
}

/// <summary>The test that takes a destroyed object for an absent one.</summary>
public static class LiveObjectExtensions
{
    public static bool IsAlive([NotNullWhen(true)] this LiveObject? item) => item is { IsDestroyed: false };

    /// <summary>The object itself, or null when it is destroyed: <c>target.Alive()?.Hit()</c>.</summary>
    public static T? Alive<T>(this T? item) where T : LiveObject => item is { IsDestroyed: false } ? item : null;

    /// <summary>Copies the component's object with all below it and gives the component there; see <see cref="SceneObject.Copy"/>.</summary>
    public static T Copy<T>(this T original, SceneObject? parent = null, bool keepWorldPlace = false) where T : Component
    {
        int index = original.Object.IndexOf(original);
        var copy = original.Object.BeginCopy(parent, keepWorldPlace);
        var component = (T)copy.Components[index];
        SceneObject.FinishBuilding(copy);
        return component;
    }
}
