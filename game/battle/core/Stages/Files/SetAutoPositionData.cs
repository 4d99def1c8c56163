namespace Tessaron.CreateStage;

using Tessaron.Engine;

/// <summary>A point on the ways that an automatic player goes.</summary>
public sealed class SetAutoPositionData
{
    [JsonKey("px")] public float PosX;
    [JsonKey("py")] public float PosY;

    /// <summary>Each name stands once in a file.</summary>
    [JsonKey("sa")] public string ObjectName = "";

    /// <summary>The points that it leads to, with commas between them.</summary>
    [JsonKey("sb")] public string RelationObject = "";

    public string[] RelationNames => RelationObject.Split(',');
}
