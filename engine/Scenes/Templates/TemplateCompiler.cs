/*
 * Compiles a template wholly within the constructor, in two passes. Add walks the elements depth
 * first and makes a plan for each object and its components; FillMembers then turns the attributes
 * of those components into values. The second pass has to wait for the first, because "#Name" may
 * point to an object further down, whose index and component list must already exist. Assets,
 * links and terms are gathered while values are read, so the properties are complete once the
 * constructor returns.
 */
namespace Tessaron.Engine;

using System.Numerics;

/// <summary>Turns the elements of a template into plans that are quick to follow, and finds all mistakes on the way.</summary>
sealed class TemplateCompiler
{
    /// <summary>
    /// Runs parallel to objects: the element and the plan at one index belong together.
    /// </summary>
    readonly List<TemplateElement> elements = [];
    readonly List<TemplateObject> objects = [];
    readonly List<TemplateAsset> assets = [];
    readonly List<TemplateLink> links = [];
    readonly List<(string Name, TemplateSource Source)> terms = [];

    /// <exception cref="TemplateException">An attribute, a component or a reference is wrong.</exception>
    public TemplateCompiler(TemplateElement root)
    {
        // A scene element makes no object of its own; its children become roots, each with parent
        // -1. Any other root becomes object 0, which Template hands out as the copy or prototype.
        if (root.Kind == TemplateElement.Scene)
            foreach (var child in root.Objects)
                Add(child, -1, Canvas.ReferenceSize);
        else
            Add(root, -1, Canvas.ReferenceSize);
        for (int i = 0; i < objects.Count; i++)
            FillMembers(elements[i], objects[i]);
    }

    public TemplateObject[] Objects => [.. objects];
    public TemplateAsset[] Assets => [.. assets];
    public TemplateLink[] Links => [.. links];

    /// <summary>The names of localized texts.</summary>
    public (string Name, TemplateSource Source)[] Terms => [.. terms];

    /// <summary>
    /// Parents are added before their children, so Template.Make finds a parent already made. If A
    /// holds B and D, and B holds C, the order is A 0, B 1, C 2, D 3, with parents -1, 0, 1, 0.
    /// </summary>
    void Add(TemplateElement element, int parent, Vector2 parentSize)
    {
        element.Index = objects.Count;
        var made = new TemplateObject { Name = element.Name, Parent = parent };
        ReadAttributes(element, made, parentSize);
        elements.Add(element);
        objects.Add(made);
        // Must stay the first component: FillMembers counts on it to match elements with plans.
        if (made.Rect != null)
            made.Components.Add(new(ComponentType.Of(typeof(CanvasRect))));
        foreach (var component in element.Components)
            made.Components.Add(new(FindType(component)));
        // An object without a rect passes its parent's size on unchanged.
        foreach (var child in element.Objects)
            Add(child, element.Index, made.Rect?.SizeIn(parentSize) ?? parentSize);
    }

    static void ReadAttributes(TemplateElement element, TemplateObject made, Vector2 parentSize)
    {
        foreach (var (name, text) in element.Attributes)
            switch (name)
            {
                case "name": break;
                // Read by ReadRect together with "rect", so the order of the two attributes
                // doesn't matter.
                case "pivot": break;
                case "rect": made.Rect = ReadRect(element, text, parentSize); break;
                case "active": made.IsActive = Read<bool>(text); break;
                case "position": made.Position = Read<Vector2>(text); break;
                case "rotation": made.Rotation = Read<float>(text); break;
                case "scale": made.Scale = Read<Vector2>(text); break;
                case "layer": made.Layer = Try(text, () => Physics.Layers.Read(text.Text)); break;
                case "tag": made.Tag = text.Text; break;
                default: throw text.Fault($"An object has no \"{name}\"; it has {string.Join(", ", TemplateObject.Attributes)}.");
            }
    }

    static CanvasPlace ReadRect(TemplateElement element, TemplateText text, Vector2 parentSize)
    {
        // The centre, unless "pivot" gives the name of an alignment or two numbers.
        var pivot = new Vector2(0.5f);
        if (element.Attributes.TryGetValue("pivot", out var point))
            pivot = ValueReader.TryReadName(point.Text, out Alignment alignment) ? alignment.Shares() : Read<Vector2>(point);
        return Try(text, () => CanvasPlace.Read(text.Text, pivot, parentSize));
    }

    static ComponentType FindType(TemplateElement component) => ComponentTypes.Find(component.Kind) switch
    {
        [var type] => ComponentType.Of(type),
        [] => throw component.Fault($"There is no component \"{component.Kind}\"."),
        var several => throw component.Fault($"Several components are called \"{component.Kind}\": {string.Join(", ", several.Select(type => type.FullName))}."),
    };

    void FillMembers(TemplateElement element, TemplateObject made)
    {
        // Skips the CanvasRect that Add put in front, which has no element.
        int index = made.Rect != null ? 1 : 0;
        foreach (var component in element.Components)
            FillMembers(component, made.Components[index++]);
    }

    void FillMembers(TemplateElement element, TemplateComponent made)
    {
        foreach (var (name, text) in element.Attributes)
        {
            var member = made.Type.Find(name)
                ?? throw text.Fault($"{element.Kind} has no \"{name}\"; it has {string.Join(", ", made.Type.MemberNames)}.");
            if (member.Term is { } term && IsTerm(member.Type, text.Text))
                made.Add(made.Type.Find(term)!, TakeTerm(text, text.Text));
            else
                made.Add(member, ReadValue(member.Type, text, text.Text));
        }
    }

    /// <summary>
    /// Gives either a finished value or an ITemplateValue that is worked out for each copy. The
    /// order of the checks matters: strings come before references, so "#1" in a string member
    /// stays text.
    /// </summary>
    object? ReadValue(Type type, TemplateText source, string text)
    {
        if (ComponentMember.ListElementOf(type) is { } item)
        {
            // Empty parts are dropped: "a, , b" gives two items, and an empty text gives an empty
            // list.
            string[] parts = text.Split(',', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries);
            return new TemplateList(item, type.IsArray, Array.ConvertAll(parts, part => ReadValue(item, source, part)));
        }
        if (IsTerm(type, text))
            return new TemplateTerm(TakeTerm(source, text));
        if (type == typeof(string))
            return text.StartsWith("@@") ? text[1..] : text;
        if (TemplateAsset.IsFor(Nullable.GetUnderlyingType(type) ?? type))
            return FindAsset(type, source, text);
        if (ValueReader.Knows(type))
            return Try(source, () => ValueReader.Read(type, text));
        if (text is ['#', ..])
            return FindReference(type, source, text[1..]);
        // Only the file's existence is checked here. Reading it now could go round in circles when
        // two templates link to each other.
        return File.Exists(Template.FileOf(text)) ? AddLink(type, source, text)
            : throw source.Fault($"\"{text}\" is no {type.Name}: write #Name for one in this template, or the name of another template.");
    }

    /// <summary>
    /// Needs a second character, so a lone "@" is ordinary text.
    /// </summary>
    static bool IsTerm(Type type, string text) => type == typeof(string) && text is ['@', not '@', ..];

    string TakeTerm(TemplateText source, string text)
    {
        string name = text[1..];
        terms.Add((name, source.Source));
        return name;
    }

    TemplateAsset FindAsset(Type type, TemplateText source, string key)
    {
        var asset = TemplateAsset.Find(type, Engine.Assets.FindFile(key) ?? throw source.Fault($"There is no asset \"{key}\"."));
        // One asset may be listed repeatedly; Template.Prepare drops duplicates.
        assets.Add(asset);
        return asset;
    }

    TemplateLink AddLink(Type type, TemplateText source, string name)
    {
        var link = new TemplateLink(type, source.Source, name);
        links.Add(link);
        return link;
    }

    TemplateReference FindReference(Type type, TemplateText source, string path)
    {
        var found = FindObject(source, path);
        if (type == typeof(SceneObject))
            return new(found.Index, -1);
        // The first match wins, in the order of the plan.
        int component = objects[found.Index].Components.FindIndex(own => type.IsAssignableFrom(own.Type.Type));
        return component >= 0 ? new(found.Index, component) : throw source.Fault($"\"#{path}\" has no {type.Name}.");
    }

    /// <summary>What the same file names goes before what stands in templates that it uses.</summary>
    static TemplateElement FindObject(TemplateText source, string path)
    {
        string[] names = path.Split('/');
        // One object may be entered more than once, and that must not count as ambiguous.
        var own = source.Scope.Names.Where(entry => entry.Name == names[0]).Select(entry => entry.Object).Distinct().ToList();
        var at = One(own.Count > 0 ? own : Below(source.Scope.Root, names[0]));
        // Direct children go before deeper objects: in "Window/Title", a Title right below Window
        // hides one nested further down.
        foreach (string name in names.Skip(1))
            at = One(at.Objects.Where(child => child.Name == name).ToList() is { Count: > 0 } near ? near : Below(at, name));
        return at;

        TemplateElement One(List<TemplateElement> found) => found switch
        {
            [var only] => only,
            [] => throw source.Fault($"\"#{path}\" isn't there."),
            _ => throw source.Fault($"\"#{path}\" can mean {found.Count} objects; say which by a name above it, as in \"#Window/Title\"."),
        };
    }

    /// <summary>
    /// Searches all depths, but leaves out the starting element itself.
    /// </summary>
    static List<TemplateElement> Below(TemplateElement at, string name) =>
        [.. at.Objects.SelectMany(child => Below(child, name).Prepend(child)).Where(child => child.Name == name)];

    static T Read<T>(TemplateText text) => Try(text, () => (T)ValueReader.Read(typeof(T), text.Text));

    /// <summary>
    /// Turns only a FormatException into a fault that points to the source; faults thrown inside
    /// pass through unchanged.
    /// </summary>
    static T Try<T>(TemplateText source, Func<T> read)
    {
        try
        {
            return read();
        }
        catch (FormatException mistake)
        {
            throw source.Fault(mistake.Message);
        }
    }
}
