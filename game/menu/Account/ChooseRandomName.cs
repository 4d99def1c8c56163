/*
 * Picks a random name from one of five word lists, keyed by language. Init fills the dictionary
 * and has to run before GetRandomName, which otherwise logs an error and returns an empty name.
 */
namespace Tessaron.Util;

using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;

/// <summary>Thinks of a name in the player's language.</summary>
public sealed class ChooseRandomName
{
    readonly Dictionary<LocalizeType, List<string>> lists = [];

    public void Init()
    {
        lists[LocalizeType.English] = WordList.Load("randomNameEnglish");
        lists[LocalizeType.Japanese] = WordList.Load("randomNameJapan");
        lists[LocalizeType.Korean] = WordList.Load("randomNameKorea");
        lists[LocalizeType.TraditionalChinese] = WordList.Load("randomNameTaiwan");
        lists[LocalizeType.SimplifiedChinese] = WordList.Load("randomNameSimplifiedCharacters");
    }

    /// <summary>Another one than there is.</summary>
    /// <param name="localizeType"><see cref="LocalizeType.None"/> for the stored language.</param>
    public string GetRandomName(string inputFieldString, LocalizeType localizeType)
    {
        if (lists.Count == 0)
        {
            Log.Error("The names weren't loaded.");
            return "";
        }
        if (localizeType == LocalizeType.None)
            localizeType = DataStore.User.GetLocalize();
        // A language without a list of its own gets the English names.
        var names = lists.GetValueOrDefault(localizeType) ?? lists[LocalizeType.English];
        int index = RandomGenerator.Global.Range(0, names.Count);
        // If the draw hits the name that is in the field already, its neighbour is taken. The
        // modulo wraps at the end: of 5 names, index 4 leads to (4 + 1) % 5 = 0.
        return names[index] == inputFieldString ? names[(index + 1) % names.Count] : names[index];
    }
}
