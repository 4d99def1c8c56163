namespace Tessaron.Friend;

using Tessaron.Engine;

/// <summary>Other players within sentences.</summary>
static class NameInText
{
    /// <summary>Stands out, and shows what looks like a tag as it was typed.</summary>
    public static string Of(string name) => $"<color=#1F7A5A>{TextRules.Plain(name)}</color>";
}
