namespace Tessaron.DebugUtil.DebugTop;

using System.Globalization;
using Tessaron.Data.Network;
using Tessaron.Engine;
using Tessaron.Network;
using Tessaron.Util;

/// <summary>What both tools for backups do with the list of a player.</summary>
static class BackUpList
{
    const int UserIdLength = 9, DateParts = 6;

    /// <summary>Calls back with the backups of a player, if there are any.</summary>
    public static void Search(string userId, bool isDevelop, Action<List<DebugBackUpData>> found)
    {
        if (userId.Length != UserIdLength)
        {
            Log.Warning("ユーザーIDのフォーマットが正しくありません。");
            return;
        }
        DebugRestClient.SearchBackUpData(userId, isDevelop, list =>
        {
            if (list is { Count: 0 })
                Log.Info("バックアップデータがありません。");
            else if (list != null)
                found(list);
        });
    }

    /// <summary>The newest first.</summary>
    /// <param name="describe">Makes a date of the digits of a key.</param>
    public static List<DebugBackUpData> Sort(List<DebugBackUpData> list, Func<string, string> describe)
    {
        foreach (var data in list)
        {
            data.SortKey = long.TryParse(data.Key.Replace(".bin", ""), CultureInfo.InvariantCulture, out long key) ? key : 0;
            data.Date = describe(data.SortKey.ToString(CultureInfo.InvariantCulture));
        }
        return [.. list.OrderByDescending(data => data.SortKey)];
    }

    /// <summary>Empty for what is no date.</summary>
    /// <param name="century">Stands before the year.</param>
    public static string Describe(string text, string century)
    {
        string[] parts = text.Replace(".bin", "").SubstringAtCount(2);
        return parts.Length == DateParts ? $"{century}{parts[0]}年{parts[1]}月{parts[2]}日 {parts[3]}:{parts[4]}:{parts[5]}" : "";
    }
}
