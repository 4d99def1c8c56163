namespace Tessaron.Data;

using System.Globalization;
using System.Text.Json;
using Tessaron.Data.Network;
using Tessaron.Engine;
using Tessaron.Util;

/// <summary>The saved games that developers share: each slot is a file of one folder, which several machines may use.</summary>
public sealed class SaveSlots(string folder)
{
    /// <summary>Null unless the game was started for developers who share some.</summary>
    public static SaveSlots? Shared { get; set; }

    /// <summary>Null for a slot that nobody has used, and for one that can't be read.</summary>
    public SaveSlot? Find(int id)
    {
        try
        {
            return File.Exists(PathOf(id)) ? JsonRecord.Read<SaveSlot>(File.ReadAllText(PathOf(id))) : null;
        }
        catch (JsonException fault)
        {
            Log.Warning($"{PathOf(id)}: {fault.Message}");
            return null;
        }
    }

    public List<DebugSaveData> List(int first, int count) => [.. Enumerable.Range(first, count).Select(Find).OfType<DebugSaveData>()];

    /// <summary>Whoever reads the slot meanwhile gets the old contents or the new ones.</summary>
    public void Fill(int id, string title, string saveData, string digest)
    {
        Directory.CreateDirectory(folder);
        string next = $"{PathOf(id)}.{Guid.NewGuid():N}";
        File.WriteAllText(next, JsonRecord.Write(new SaveSlot
        {
            Id = id, Title = title, SaveData = saveData, MD5 = digest, Date = UtilTime.ViewFormat(UtilTime.ToDateTime(Time.Date.ToUnixTimeSeconds())),
        }));
        File.Move(next, PathOf(id), overwrite: true);
    }

    string PathOf(int id) => Path.Combine(folder, id.ToString(CultureInfo.InvariantCulture) + ".slot");
}

/// <summary>A slot with what lies in it.</summary>
public sealed class SaveSlot : DebugSaveData
{
    [JsonKey("savedata")] public string SaveData = "";
}
