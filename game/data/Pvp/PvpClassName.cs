namespace Tessaron.Data.Network;

using Tessaron.Define;

/// <summary>Servers call leagues by the names of their members.</summary>
static class PvpClassName
{
    /// <summary>In any letter case, or as a number; whoever has no league is a beginner.</summary>
    public static PvpClass Read(string name) => Enum.TryParse(name, ignoreCase: true, out PvpClass found) ? found : PvpClass.Beginner;

    public static string Write(PvpClass pvpClass) => pvpClass.ToString();
}
