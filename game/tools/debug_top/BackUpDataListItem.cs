/*
 * Fills a fixed set of items one after another, where an item's active flag marks it as taken:
 * OnCreated hides them all, and AddData shows the first hidden one.
 */
namespace Tessaron.DebugUtil.DebugTop;

using Tessaron.Engine;

/// <summary>A page of backups.</summary>
public sealed class BackUpDataListItem : Component
{
    [Field] BackUpDataItem[] items;

    public bool IsFull => Array.TrueForAll(items, item => item.Object.IsActiveSelf);

    /// <summary>Shows one more.</summary>
    public void AddData(int index, string keyName, string date, string md5, Action action)
    {
        // With no hidden item left the backup is dropped, so callers ask IsFull first.
        if (Array.Find(items, item => !item.Object.IsActiveSelf) is not { } free)
        {
            Log.Error("設定できる項目がありません。");
            return;
        }
        free.Object.IsActiveSelf = true;
        free.SetData(index, keyName, date, md5, action);
    }

    protected override void OnCreated()
    {
        foreach (var item in items)
            item.Object.IsActiveSelf = false;
    }
}
