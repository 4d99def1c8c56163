namespace Tessaron.Data.Network;

using Tessaron.Engine;

/// <summary>A text for each kind of device.</summary>
public sealed class TerminalText
{
    [JsonKey("android")] public string Android = "";
    [JsonKey("ios")] public string Ios = "";
}
