/*
 * Ties each value saved in MessageBox.json to its key: DataStore.Message passes a kind, and
 * KeyName finds its text in messageBoxSaveKeys.
 */
namespace Tessaron.Define;

/// <summary>The values kept in MessageBox.json.</summary>
public enum UserMessageBoxKind { LocalMessage, ClaimedMessage, ClaimedOffer, ClaimedCurrency, OpenedMessage }

public static partial class Define
{
    /// <summary>
    /// Built from MessageBoxSaveKey, where each kind has a constant of its own name; add new ones
    /// in pairs.
    /// </summary>
    static readonly ConstantTable<UserMessageBoxKind> messageBoxSaveKeys = new(typeof(MessageBoxSaveKey));

    public static string KeyName(UserMessageBoxKind kind) => messageBoxSaveKeys[kind];

    /// <summary>The keys of MessageBox.json. The players' files hold these very texts.</summary>
    public static class MessageBoxSaveKey
    {
        public const string LocalMessage = "001_LocalMessage";
        public const string ClaimedMessage = "002_ClaimedMessage";
        public const string ClaimedOffer = "003_ClaimedOffer";
        public const string ClaimedCurrency = "004_ClaimedCurrency";
        public const string OpenedMessage = "005_OpenedMessage";
    }
}
