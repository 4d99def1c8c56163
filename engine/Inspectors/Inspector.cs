namespace Tessaron.Engine;

/// <summary>
/// A form of all that can be changed about some objects: a line for each value, with lists and records below their headings. A tap
/// on a heading folds it. What isn't the value that it should be turns red and changes nothing.
/// </summary>
public sealed class Inspector : Component
{
    readonly HashSet<string> folded = [];
    InspectedValue[] shown = [];
    List<InspectorLine> lines = [];
    bool isLocked;

    /// <summary>Its cells have an <see cref="InspectorRow"/>.</summary>
    public RecyclingList List = null!;

    /// <summary>Called after each change that was made here.</summary>
    public Action? Changed { get; set; }

    /// <summary>Nothing can be changed then.</summary>
    [Derived]
    public bool IsLocked
    {
        get => isLocked;
        set
        {
            if (isLocked == value)
                return;
            isLocked = value;
            List.Refresh();
        }
    }

    /// <summary>Shows all about one object.</summary>
    public void Show(object target) => Show([.. InspectedValue.Of(target)]);

    /// <summary>Shows these values; a record among them has a heading of its own.</summary>
    public void Show(params InspectedValue[] values)
    {
        shown = values;
        lines = MakeLines();
        List.Fill(lines.Count, ShowLine);
    }

    /// <summary>Looks anew at what there is, after lists or records were changed elsewhere. It follows plain values by itself.</summary>
    public void Refresh()
    {
        var known = lines.Where(line => line.Refused != null).ToDictionary(line => line.Path);
        lines = MakeLines();
        for (int i = 0; i < lines.Count; i++)
            if (known.TryGetValue(lines[i].Path, out var refusing) && refusing.Value.Type == lines[i].Value.Type)
                lines[i].TrySet(refusing.Refused!);
        List.Resize(lines.Count);
    }

    protected internal override void OnFrame()
    {
        foreach (var cell in List.Cells)
            cell.Get<InspectorRow>()!.Follow();
    }

    internal void Fold(string path)
    {
        if (!folded.Remove(path))
            folded.Add(path);
        Refresh();
    }

    internal bool IsFolded(string path) => folded.Contains(path);

    /// <summary>Other lines may have come or gone with the change.</summary>
    internal void Tell()
    {
        Changed?.Invoke();
        if (this.IsAlive())
            Refresh();
    }

    List<InspectorLine> MakeLines()
    {
        var made = new InspectorLines(folded);
        foreach (var value in shown)
            made.Add(value);
        return made.All;
    }

    void ShowLine(CanvasRect cell, int index)
    {
        // A list shrinks one cell after the other.
        if (index < lines.Count)
            cell.Get<InspectorRow>()!.Show(this, lines[index]);
    }
}
