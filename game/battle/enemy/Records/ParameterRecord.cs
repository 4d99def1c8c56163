namespace Tessaron.Battle.Enemy;

using Tessaron.Engine;

/// <summary>
/// The numbers of one move or attack. Each kind binds them to its parameters one after the other, with the same calls for reading
/// and for writing.
/// </summary>
public abstract class ParameterRecord
{
    public int Id { get; set; }
    public List<float> CommonItems { get; } = [];

    /// <summary>Hears of each parameter before it is read or written.</summary>
    public Action<Parameter>? Wanted { get; set; }

    /// <summary>Takes the value into an empty record when writing, which appends it; otherwise gives the value at that place.</summary>
    public void Item(int index, ref float value, bool isInput)
    {
        if (isInput)
            SetItem(value);
        else
            GetItem(index, out value);
    }

    public void Item(int index, ref int value, bool isInput)
    {
        if (isInput)
            SetItem(value);
        else
            GetItem(index, out value);
    }

    public void Item(int index, ref bool value, bool isInput)
    {
        if (isInput)
            SetItem(value);
        else
            GetItem(index, out value);
    }

    public void Item<T>(int index, ref T value, bool isInput) where T : struct, Enum
    {
        if (isInput)
            SetItem(value);
        else
            GetItem(index, out value);
    }

    public void SetItem(float value) => CommonItems.Add(value);

    public void SetItem(int value) => CommonItems.Add(value);

    public void SetItem(bool value) => CommonItems.Add(value ? 1 : 0);

    public void SetItem<T>(T value) where T : struct, Enum
    {
        if (Enum.GetUnderlyingType(typeof(T)) == typeof(int))
            CommonItems.Add((int)(object)value);
        else
            Log.Error($"enumをintに変換できません。{typeof(T)} is {Enum.GetUnderlyingType(typeof(T))}");
    }

    public void GetItem(int index, out float value) => value = GetCommonValue(index);

    public void GetItem(int index, out int value) => value = (int)GetCommonValue(index);

    public void GetItem(int index, out bool value) => value = GetCommonValue(index) == 1;

    /// <summary>The enumeration's 0 when no member has the number.</summary>
    public void GetItem<T>(int index, out T value) where T : struct, Enum
    {
        int number = (int)GetCommonValue(index);
        value = (T)Enum.ToObject(typeof(T), number);
        if (Enum.IsDefined(value))
            return;
        Log.Error($"値が存在しません。{typeof(T).FullName} : {number}");
        value = default;
    }

    /// <summary>What isn't there is 0, and stands there from now on.</summary>
    protected virtual float GetCommonValue(int index)
    {
        while (CommonItems.Count <= index)
            CommonItems.Add(0);
        return CommonItems[index];
    }

    /// <summary>Leaves as many numbers as there were, all 0.</summary>
    protected void ClearItems()
    {
        Id = 0;
        for (int i = 0; i < CommonItems.Count; i++)
            CommonItems[i] = 0;
    }

    protected void CopyItems(int id, List<float> items)
    {
        Id = id;
        CommonItems.Clear();
        CommonItems.AddRange(items);
    }

    /// <summary>Missing numbers count as 0.</summary>
    protected bool HasSameItems(List<float> items)
    {
        for (int i = 0; i < Math.Max(CommonItems.Count, items.Count); i++)
            if (CommonItems.ElementAtOrDefault(i) != items.ElementAtOrDefault(i))
                return false;
        return true;
    }
}
