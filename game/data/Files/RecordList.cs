namespace Tessaron.Data;

/// <summary>Changes stored lists whose records are told apart by a part of them.</summary>
static class RecordList
{
    /// <summary>Puts each record at the end of the list, in place of the first one with the same identity.</summary>
    public static void Put<TRecord, TIdentity>(this List<TRecord> list, IEnumerable<TRecord> records, Func<TRecord, TIdentity> identity)
    {
        var known = list.Select(identity).ToHashSet();
        foreach (var record in records)
        {
            var own = identity(record);
            if (!known.Add(own))
                list.RemoveAt(list.FindIndex(other => EqualityComparer<TIdentity>.Default.Equals(identity(other), own)));
            list.Add(record);
        }
    }

    /// <summary>False if there is none.</summary>
    public static bool RemoveFirst<TRecord>(this List<TRecord> list, Predicate<TRecord> match)
    {
        int place = list.FindIndex(match);
        if (place < 0)
            return false;
        list.RemoveAt(place);
        return true;
    }
}
