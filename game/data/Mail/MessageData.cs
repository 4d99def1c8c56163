namespace Tessaron.Data.Network;

using System.Globalization;
using Tessaron.Engine;

/// <summary>A mail to the player, from the server or from this device.</summary>
public sealed class MessageData
{
    /// <summary>For mail that never expires.</summary>
    const int NoEnd = -1;

    [JsonKey("id")] public string Id = "";

    /// <summary>The time left to open it; 0 or less is no limit.</summary>
    [JsonKey("expDiff")] public long DifferenceExpired;

    [JsonKey("gt")] public long ReceiveDate;
    [JsonKey("item")] public List<MessageItemData> Items = [];

    /// <summary>Whether it is opened together with all others.</summary>
    [JsonKey("cr")] public bool IsCollectivelyRecieve;

    [JsonKey("languages")] public MessageLocalizeText Languages = new();

    /// <summary>Handed over at the start instead of lying in the box.</summary>
    [JsonKey("isPresent")] public bool IsPresent;

    [JsonKey("local")] public LocalMessageType LocalMessageType;

    public MessageData() { }

    /// <summary>A mail that this device writes now.</summary>
    public MessageData(LocalMessageType type, List<MessageItemData> items)
    {
        ReceiveDate = Time.Date.ToUnixTimeMilliseconds();
        Id = ReceiveDate.ToString(CultureInfo.InvariantCulture);
        (LocalMessageType, Items, DifferenceExpired, IsCollectivelyRecieve) = (type, items, NoEnd, true);
    }
}
