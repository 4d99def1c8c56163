namespace Tessaron.Data.Network;

using Tessaron.Engine;

/// <summary>A switch for each kind of device.</summary>
public sealed class TerminalBool
{
    [JsonKey("android")] public bool Android;
    [JsonKey("ios")] public bool Ios;
}
