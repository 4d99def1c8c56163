namespace Tessaron.Util;

using Tessaron.Define;

/// <summary>One asset, waiting, on its way or loaded.</summary>
public sealed class ResourceLoadData(string name, Action<string>? completed, bool isResources)
{
    public LoadState State { get; set; }

    /// <summary>Its key.</summary>
    public string Name => name;

    /// <summary>Null until it is loaded, and for ever if that failed.</summary>
    public object? Data { get; set; }

    /// <summary>Gets the key.</summary>
    public Action<string>? Completed => completed;

    /// <summary>Whether it comes with the program and isn't downloaded.</summary>
    public bool IsResources => isResources;
}
