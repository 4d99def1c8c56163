namespace Tessaron.Engine;

/// <summary>Tells the layout above how much room its object gets.</summary>
public sealed class LayoutElement : Component
{
    float leastWidth, leastHeight, flexibleWidth;
    bool isIgnored;

    /// <summary>0 to leave it to the contents.</summary>
    public float LeastWidth { get => leastWidth; set => Set(ref leastWidth, value); }
    public float LeastHeight { get => leastHeight; set => Set(ref leastHeight, value); }

    /// <summary>Its share of the room that is left, beside the shares of its neighbours.</summary>
    public float FlexibleWidth { get => flexibleWidth; set => Set(ref flexibleWidth, value); }

    /// <summary>It stays where it is, and the others are laid out as if it weren't there.</summary>
    public bool IsIgnored { get => isIgnored; set => Set(ref isIgnored, value); }

    void Set<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value))
            return;
        field = value;
        Layout.Changed(Object);
    }
}
