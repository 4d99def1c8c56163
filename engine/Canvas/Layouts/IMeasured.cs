namespace Tessaron.Engine;

/// <summary>Knows how much room its contents need.</summary>
public interface IMeasured
{
    float PreferredWidth { get; }

    float HeightAt(float width);
}
