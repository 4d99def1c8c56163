namespace Tessaron.Battle;

using Tessaron.Engine;

/// <summary>What a battle shows many times over: made ahead, handed out and taken back.</summary>
public abstract class BaseReuseObject : Component
{
    /// <summary>Whether it is handed out.</summary>
    [Derived] public bool IsUse { get; set; }

    /// <summary>Forgets what the last use left; called when it is taken back.</summary>
    public abstract void ContentClear();

    public bool CheckObjectType<T>() => this is T;

    public T? GetObject<T>() where T : class => this as T;
}
