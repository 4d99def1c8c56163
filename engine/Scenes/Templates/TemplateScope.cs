namespace Tessaron.Engine;

/// <summary>One use of one file: names and holes written there mean what stands in the same file.</summary>
sealed class TemplateScope(string file)
{
    public string File => file;

    /// <summary>What the user of the file writes for its holes.</summary>
    public Dictionary<string, TemplateText> Arguments { get; } = [];

    /// <summary>What the user puts into its slots; those without a name have the empty one.</summary>
    public Dictionary<string, List<TemplateElement>> SlotContents { get; } = [];

    /// <summary>The holes and slots that the file has.</summary>
    public HashSet<string> Holes { get; } = [];
    public HashSet<string> Slots { get; } = [];

    /// <summary>The objects written in the file, by name.</summary>
    public List<(string Name, TemplateElement Object)> Names { get; } = [];

    public TemplateElement Root { get; set; } = null!;

    public TemplateException Fault(int line, string mistake) => new(file, line, mistake);
}
