namespace Tessaron.Engine;

/// <summary>An object or a component of a template after all others that it uses were put in.</summary>
sealed class TemplateElement(string kind, TemplateScope scope, int line)
{
    public const string Object = "Object", Scene = "Scene", Use = "Use", Slot = "Slot";

    /// <summary>"Object", "Scene", or the type of a component.</summary>
    public string Kind { get; set; } = kind;

    public Dictionary<string, TemplateText> Attributes { get; } = [];
    public List<TemplateElement> Children { get; } = [];

    /// <summary>Of an object, among all of the template.</summary>
    public int Index { get; set; }

    public bool IsObject => Kind is Object or Scene;

    public string Name => Attributes.TryGetValue("name", out var name) ? name.Text : "";

    public IEnumerable<TemplateElement> Objects => Children.Where(child => child.IsObject);
    public IEnumerable<TemplateElement> Components => Children.Where(child => !child.IsObject);

    public TemplateException Fault(string mistake) => scope.Fault(line, mistake);
}
