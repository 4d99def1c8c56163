namespace Tessaron.Network;

using Tessaron.Engine;

/// <summary>A step of an advertiser's offer that the player has completed.</summary>
public sealed class WebOfferwallResult
{
    [JsonKey("adid")] public int AdId;

    /// <summary>The gems that it brings.</summary>
    [JsonKey("point")] public int Point;

    /// <summary>Which step of the offer this is.</summary>
    [JsonKey("sur_no")] public int SurStep;
}
