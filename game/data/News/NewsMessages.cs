namespace Tessaron.Data.Network;

using Tessaron.Engine;

/// <summary>A page of news.</summary>
public sealed class NoticeData
{
    [JsonKey("id")] public long Id;

    /// <summary>Shown from here on, in seconds of the server's clock.</summary>
    [JsonKey("bnf")] public long StartDate;

    /// <summary>No longer shown from here on.</summary>
    [JsonKey("exp")] public long EndDate;

    [JsonKey("full")] public bool IsFullScreen;

    /// <summary>Below the folder of news.</summary>
    [JsonKey("path")] public LocalizeText Path = new();

    [JsonKey("force")] public bool IsForce;

    /// <summary>The lowest comes first.</summary>
    [JsonKey("pr")] public int Priority;
}
