namespace Tessaron.Data.Network;

using Tessaron.Define;
using Tessaron.Engine;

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

    public MessageTitleText NowText => DataStore.User.GetLocalize() switch
    {
        LocalizeType.Japanese => Japanese,
        LocalizeType.Korean => Korean,
        LocalizeType.TraditionalChinese => TraditionalChinese,
        LocalizeType.SimplifiedChinese => SimplifiedChinese,
        _ => English,
    };
}
