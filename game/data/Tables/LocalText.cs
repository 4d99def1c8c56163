namespace Tessaron.Data;

using Tessaron.Define;

/// <summary>A text in every language. Used as a string it is the one that the player reads.</summary>
public sealed class LocalText
{
    public string Japanese = "", English = "", Korean = "", TraditionalChinese = "", SimplifiedChinese = "";

    public static implicit operator string(LocalText text) => text.ToString();

    public override string ToString() => DataStore.User.GetLocalize() switch
    {
        LocalizeType.Japanese => Japanese,
        LocalizeType.Korean => Korean,
        LocalizeType.TraditionalChinese => TraditionalChinese,
        LocalizeType.SimplifiedChinese => SimplifiedChinese,
        _ => English,
    };
}
