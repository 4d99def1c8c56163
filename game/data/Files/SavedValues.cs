namespace Tessaron.Data;

using Tessaron.Engine;
using Tessaron.Util;

/// <summary>The values of one save file, each named by a member of an enumeration. Whatever is set is on the disk at once.</summary>
/// <param name="keyName">Gives the key under which the file holds the value.</param>
sealed class SavedValues<TKind>(string fileName, Func<TKind, string> keyName) where TKind : struct, Enum
{
    public T Get<T>(TKind kind, T fallback) where T : notnull => DataStore.LoadData(fileName, keyName(kind), fallback);

    public void Set<T>(TKind kind, T value) where T : notnull => DataStore.SaveData(fileName, keyName(kind), value);

    public void Delete(TKind kind) => DataStore.DeleteFileKey(fileName, keyName(kind));

    public void DeleteFile() => DataStore.DeleteFile(fileName);

    /// <summary>The member with the stored number.</summary>
    /// <param name="absent">If nothing is stored.</param>
    /// <param name="unknown">For a number that names no member.</param>
    public TMember GetMember<TMember>(TKind kind, TMember absent = default, TMember unknown = default) where TMember : struct, Enum
    {
        var member = (TMember)Enum.ToObject(typeof(TMember), Get(kind, Convert.ToInt32(absent)));
        return Enum.IsDefined(member) ? member : unknown;
    }

    public void SetMember<TMember>(TKind kind, TMember member) where TMember : struct, Enum => Set(kind, Convert.ToInt32(member));

    /// <summary>A new object each time; null if nothing is stored.</summary>
    public TRecord? GetRecord<TRecord>(TKind kind) where TRecord : class =>
        Get(kind, "") is { Length: > 0 } text ? JsonRecord.Read<TRecord>(text) : null;

    public void SetRecord(TKind kind, object record) => Set(kind, JsonRecord.Write(record));

    /// <summary>New objects each time; empty if nothing is stored.</summary>
    public List<T> GetList<T>(TKind kind) => GetRecord<Serialization<T>>(kind)?.Target ?? [];

    public void SetList<T>(TKind kind, List<T> list) => SetRecord(kind, new Serialization<T>(list));

    /// <summary>Empty if nothing is stored.</summary>
    public JsonMap GetMap(TKind kind) => Get(kind, "") is { Length: > 0 } text ? Json.ReadMap(text) : [];

    public void SetMap<TKey, TValue>(TKind kind, Dictionary<TKey, TValue> map) where TKey : notnull => Set(kind, Json.Write(map));
}
