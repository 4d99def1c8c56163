namespace Tessaron.Util;

using Tessaron.Engine;

/// <summary>Knows what nobody may be called.</summary>
public sealed class TabooWordCheck
{
    List<string>? tabooList;

    public void Init() => tabooList = WordList.Load("tabooList");

    /// <summary>Whether the whole name is such a word, however it is written. One that only holds such a word is fine.</summary>
    public bool IsMatch(string word)
    {
        if (tabooList != null)
            return tabooList.Exists(taboo => TextRules.AreAlike(taboo, word));
        Log.Error("The forbidden words weren't loaded.");
        return false;
    }
}
