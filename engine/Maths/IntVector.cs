namespace Tessaron.Engine;

using System.Text.Json.Serialization;

/// <summary>A pair of whole numbers, such as a cell of a map. Stored under the names that replays give it.</summary>
public record struct IntVector(int X, int Y)
{
    [JsonPropertyName("m_X")]
    public int X = X;

    [JsonPropertyName("m_Y")]
    public int Y = Y;
}
