namespace Tessaron.Data.Network;

using Tessaron.Engine;

/// <summary>A text of the server in all languages.</summary>
public sealed class LocalizeText
{
    [JsonKey("jp", "en", "kr", "tw", "cn")] public LocalText NowText = new();
}
