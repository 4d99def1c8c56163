namespace Tessaron.Pvp.Proof;

/// <summary>Numbers, a row a step, of which most are those of the row before: only what changes takes room.</summary>
sealed class NumberTape(Stream stream, bool isWriting) : IDisposable
{
    readonly BinaryWriter? writer = isWriting ? new(stream) : null;
    readonly BinaryReader? reader = isWriting ? null : new(stream);

    List<int> last = [], row = [];

    /// <summary>How many are still as before.</summary>
    int same;

    /// <summary>Null where the tape ends.</summary>
    public IReadOnlyList<int>? Read()
    {
        if (stream.Position == stream.Length)
            return null;
        (last, row) = (row, last);
        row.Clear();
        int count = reader!.Read7BitEncodedInt();
        while (row.Count < count)
        {
            for (int equal = reader.Read7BitEncodedInt(); equal > 0; equal--)
                row.Add(last[row.Count]);
            if (row.Count < count)
                row.Add(reader.ReadInt32());
        }
        return row;
    }

    public void Write(List<int> numbers)
    {
        writer!.Write7BitEncodedInt(numbers.Count);
        same = 0;
        for (int i = 0; i < numbers.Count; i++)
            if (i < last.Count && numbers[i] == last[i])
                same++;
            else
            {
                writer.Write7BitEncodedInt(same);
                writer.Write(numbers[i]);
                same = 0;
            }
        if (same > 0)
            writer.Write7BitEncodedInt(same);
        last.Clear();
        last.AddRange(numbers);
    }

    public void Dispose() => stream.Dispose();
}
