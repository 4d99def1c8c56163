namespace Tessaron.Data;

using System.Globalization;
using Tessaron.Data.Network;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Network;

public static partial class DataStore
{
    /// <summary>Mail that this device has written, shown among the server's.</summary>
    public static class Message
    {
        static readonly SavedValues<UserMessageBoxKind> values = new(Define.SaveFileName.MessageBoxFile, Define.KeyName);

        public static List<MessageData> GetLocalMessageList() => values.GetList<MessageData>(UserMessageBoxKind.LocalMessage);

        public static int GetLocalMessageCount() => GetLocalMessageList().Count;

        public static void SaveLocalMessageList(List<MessageData> messages) => values.SetList(UserMessageBoxKind.LocalMessage, messages);

        /// <summary>Its id is its time, so one that comes in the same millisecond as another takes the next free one.</summary>
        public static void AddLocalMessage(MessageData message)
        {
            var all = GetLocalMessageList();
            while (all.Exists(other => other.Id == message.Id))
                message.Id = (long.Parse(message.Id, CultureInfo.InvariantCulture) + 1).ToString(CultureInfo.InvariantCulture);
            SaveLocalMessageList([.. all, message]);
        }

        public static void DeleteLocalMessage(string id) => DeleteLocalMessage([id]);

        public static void DeleteLocalMessage(List<string> ids) =>
            SaveLocalMessageList(GetLocalMessageList().FindAll(message => !ids.Contains(message.Id)));

        public static void DeleteLocalMessageList() => values.Delete(UserMessageBoxKind.LocalMessage);

        /// <summary>Mail of the server that is being received, like the offers below.</summary>
        public static List<MessageData> GetClaimedMessages() => values.GetList<MessageData>(UserMessageBoxKind.ClaimedMessage);
        public static void SaveClaimedMessages(List<MessageData> messages) => values.SetList(UserMessageBoxKind.ClaimedMessage, messages);

        /// <summary>The ids of mail of the server that the player has had. The server may forget it.</summary>
        public static List<string> GetOpenedMessages() => values.GetList<string>(UserMessageBoxKind.OpenedMessage);
        public static void AddOpenedMessages(List<string> ids) => values.SetList<string>(UserMessageBoxKind.OpenedMessage, [.. GetOpenedMessages().Union(ids)]);

        public static List<WebOfferwallResult> GetClaimedOffers() => values.GetList<WebOfferwallResult>(UserMessageBoxKind.ClaimedOffer);
        public static void SaveClaimedOffers(List<WebOfferwallResult> offers) => values.SetList(UserMessageBoxKind.ClaimedOffer, offers);

        /// <summary>Null when nothing is being taken.</summary>
        public static ClaimedCurrency? GetClaimedCurrency() => values.GetRecord<ClaimedCurrency>(UserMessageBoxKind.ClaimedCurrency);
        public static void SaveClaimedCurrency(ClaimedCurrency claim) => values.SetRecord(UserMessageBoxKind.ClaimedCurrency, claim);
        public static void DeleteClaimedCurrency() => values.Delete(UserMessageBoxKind.ClaimedCurrency);
    }
}

/// <summary>What the player has earned with offers and is about to get.</summary>
public sealed class ClaimedCurrency
{
    /// <summary>By which the service knows it again.</summary>
    [JsonKey("a")] public long Id;

    [JsonKey("b")] public int Amount;
}
