/*
 * Holds title and body of a mail in one language; both start empty.
 */
namespace Tessaron.Data.Network;

using Tessaron.Engine;

/// <summary>What a mail says.</summary>
public sealed class MessageTitleText
{
    [JsonKey("title")] public string Title = "";
    [JsonKey("body")] public string Body = "";
}
