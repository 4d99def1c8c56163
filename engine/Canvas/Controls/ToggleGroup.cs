namespace Tessaron.Engine;

/// <summary>Keeps at most one of the toggles below its object on, as tabs need it.</summary>
public sealed class ToggleGroup : Component
{
    readonly List<Toggle> toggles = [];

    /// <summary>Whether the player can switch the last one off.</summary>
    public bool AllowsNone;

    /// <summary>Called with the toggle that has come on.</summary>
    public Action<Toggle>? Changed { get; set; }

    internal void Follow(Toggle toggle)
    {
        if (!toggle.IsOn)
            return;
        toggles.Clear();
        Object.CollectBelow(toggles);
        foreach (var other in toggles)
            if (other != toggle)
                other.IsOn = false;
        Changed?.Invoke(toggle);
    }
}
