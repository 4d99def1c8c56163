namespace Tessaron.Data.Network;

using Tessaron.Engine;

/// <summary>A text for each kind of device, in all languages.</summary>
public sealed class TerminalLocalizeText
{
    [JsonKey("android")] public LocalizeText Android = new();
    [JsonKey("ios")] public LocalizeText Ios = new();
}
