namespace Tessaron.Data.Network;

using System.Globalization;
using Tessaron.Define;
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

/// <summary>A present that comes with a mail.</summary>
public sealed class MessageItemData
{
    [JsonKey("iid"), RowByType(nameof(Type))] public int Id;
    [JsonKey("type")] public ItemType Type;
    [JsonKey("n")] public int Quantity;

    public MessageItemData() { }

    public MessageItemData(int id, ItemType type, int quantity) => (Id, Type, Quantity) = (id, type, quantity);
}

/// <summary>What a mail says.</summary>
public sealed class MessageTitleText
{
    [JsonKey("title")] public string Title = "";
    [JsonKey("body")] public string Body = "";
}

/// <summary>What a mail says, in all languages.</summary>
public sealed class MessageLocalizeText
{
    [JsonKey("jp")] public MessageTitleText Japanese = new();
    [JsonKey("kr")] public MessageTitleText Korean = new();
    [JsonKey("en")] public MessageTitleText English = new();
    [JsonKey("tw")] public MessageTitleText TraditionalChinese = new();
    [JsonKey("cn")] public MessageTitleText SimplifiedChinese = new();

    /// <summary>Words for one player, shown in place of all languages where they aren't empty.</summary>
    [JsonKey("default")] public MessageTitleText Individual = new();

    public string NowTitle => Individual.Title != "" ? Individual.Title : NowText.Title;
    public string NowBody => Individual.Body != "" ? Individual.Body : NowText.Body;

    public MessageTitleText NowText => DataStore.User.GetLocalize() switch
    {
        LocalizeType.Japanese => Japanese,
        LocalizeType.Korean => Korean,
        LocalizeType.TraditionalChinese => TraditionalChinese,
        LocalizeType.SimplifiedChinese => SimplifiedChinese,
        _ => English,
    };
}

/// <summary>The mail that waits on the server.</summary>
public sealed class MessageCount
{
    [JsonKey("count")] public int Count;

    /// <summary>There is so much that it has to be opened now.</summary>
    [JsonKey("isForce")] public bool IsForce;
}

/// <summary>For what this device has written a mail; none for mail of the server.</summary>
public enum LocalMessageType { None, Offerwall }
