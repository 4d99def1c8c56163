/*
 * Turns a template's XML into a tree of TemplateElements in which every Use is replaced by the
 * root of the template it names. The static Read makes a fresh reader; its ReadElement walks the
 * XML and hands a Use to ReadUse, which calls Read again for the used file. A TemplateScope
 * belongs to one use of one file: the user's arguments and slot contents must be in it before that
 * file is read, and the reading adds the holes, slots and names found there.
 */
namespace Tessaron.Engine;

using System.Text.RegularExpressions;
using System.Xml;
using System.Xml.Linq;

/// <summary>Reads a template's file and puts into it all others that it uses.</summary>
/// <remarks>
/// <c>{name}</c> or <c>{name=usual value}</c> in an attribute is a hole that the user of the template fills; an attribute
/// that is nothing but an unfilled hole counts as absent. <c>&lt;Slot/&gt;</c> marks where the user's own objects go.
/// What has a <c>when="{name}"</c> is only there if the user fills that hole.
/// </remarks>
sealed partial class TemplateReader
{
    const string When = "when";

    /// <summary>Attributes of a Use that speak of the object and not of the template's holes.</summary>
    static readonly string[] ownAttributes = ["template", "slot", When, .. TemplateObject.Attributes];

    readonly Stack<string> open = new();

    /// <exception cref="TemplateException">The file is missing or has a mistake.</exception>
    public static TemplateElement Read(string name) => new TemplateReader().Read(name, new(Template.FileOf(name)), new(name, null!, 0));

    TemplateElement Read(string name, TemplateScope scope, TemplateText wanted)
    {
        if (open.Contains(name))
            throw wanted.Fault($"The template \"{name}\" uses itself.");
        open.Push(name);
        scope.Root = ReadElement(Load(name, wanted), scope);
        if (!scope.Root.IsObject)
            throw scope.Root.Fault($"A template begins with an {TemplateElement.Object}, not with \"{scope.Root.Kind}\".");
        // Taken off again so that siblings may use the same template. After a fault the stack
        // stays as it is, since the reader is dropped with it.
        open.Pop();
        return scope.Root;
    }

    static XElement Load(string name, TemplateText wanted)
    {
        string file = Template.FileOf(name);
        // Only the outermost name has no scope, so its fault points at the missing file; a nested
        // one points at the Use that asked for it.
        if (!File.Exists(file))
            throw wanted.Scope == null ? new TemplateException(file, 1, "There is no such template.") : wanted.Fault($"There is no template \"{name}\".");
        try
        {
            // Without SetLineInfo, LineOf would give 0 and faults could not tell their line.
            return XDocument.Load(file, LoadOptions.SetLineInfo).Root!;
        }
        catch (XmlException mistake)
        {
            throw new TemplateException(file, mistake.LineNumber, mistake.Message);
        }
    }

    TemplateElement ReadElement(XElement xml, TemplateScope scope)
    {
        if (xml.Name.LocalName == TemplateElement.Use)
            return ReadUse(xml, scope);
        var element = new TemplateElement(xml.Name.LocalName, scope, LineOf(xml));
        foreach (var attribute in xml.Attributes())
            if (attribute.Name != "slot" && attribute.Name != When && Fill(attribute, scope) is { } text)
                element.Attributes[attribute.Name.LocalName] = text;
        // The name is noted as it is now: a Use may later rename this root, but its own file still
        // lists it under the old name.
        if (element.IsObject)
            scope.Names.Add((element.Name, element));
        else if (xml.HasElements)
            throw element.Fault($"\"{element.Kind}\" is a component and holds nothing.");
        foreach (var child in ChildrenOf(xml, scope))
            if (child.Name.LocalName == TemplateElement.Slot)
                element.Children.AddRange(ReadSlot(child, scope));
            else
                element.Children.Add(ReadElement(child, scope));
        return element;
    }

    static IEnumerable<XElement> ChildrenOf(XElement xml, TemplateScope scope) => xml.Elements().Where(child => IsWanted(child, scope));

    /// <summary>All holes inside count as known, whether they are used or not.</summary>
    static bool IsWanted(XElement xml, TemplateScope scope)
    {
        if (xml.Attribute(When) is not { } condition || Fill(condition, scope) is { Text.Length: > 0 })
            return true;
        // Filled only so that FindArgument notes each hole; otherwise Check would refuse an
        // argument whose only hole lies in a part left out.
        foreach (var attribute in xml.DescendantsAndSelf().Attributes())
            Fill(attribute, scope);
        return false;
    }

    List<TemplateElement> ReadSlot(XElement xml, TemplateScope scope)
    {
        string name = (string?)xml.Attribute("name") ?? "";
        scope.Slots.Add(name);
        // The user's contents were already read, in the scope of the file that wrote them; what
        // stands inside the Slot is read only when there are none.
        return scope.SlotContents.TryGetValue(name, out var contents) ? contents : [.. ChildrenOf(xml, scope).Select(child => ReadElement(child, scope))];
    }

    /// <summary>
    /// The order counts: arguments and contents come first, as the used file takes them in while it
    /// is read; then the check, as its holes and slots are known only by then; then what the Use
    /// writes over the root.
    /// </summary>
    TemplateElement ReadUse(XElement xml, TemplateScope outer)
    {
        int line = LineOf(xml);
        var name = new TemplateText((string?)xml.Attribute("template") ?? throw outer.Fault(line, "Which template?"), outer, line);
        var inner = new TemplateScope(Template.FileOf(name.Text));
        // An argument whose own hole is unfilled isn't passed on, so the inner usual value holds:
        // with title="{title}" and no outer title, {title=Untitled} inside gives "Untitled".
        foreach (var attribute in xml.Attributes())
            if (!ownAttributes.Contains(attribute.Name.LocalName) && Fill(attribute, outer) is { } text)
                inner.Arguments[attribute.Name.LocalName] = text;

        var components = new List<TemplateElement>();
        foreach (var child in ChildrenOf(xml, outer))
        {
            var element = ReadElement(child, outer);
            if (!element.IsObject)
            {
                components.Add(element);
                continue;
            }
            string slot = (string?)child.Attribute("slot") ?? "";
            if (!inner.SlotContents.TryGetValue(slot, out var contents))
                inner.SlotContents[slot] = contents = [];
            contents.Add(element);
        }

        var root = Read(name.Text, inner, name);
        Check(name, inner);
        foreach (var attribute in xml.Attributes())
            if (TemplateObject.Attributes.Contains(attribute.Name.LocalName) && Fill(attribute, outer) is { } text)
                root.Attributes[attribute.Name.LocalName] = text;
        foreach (var component in components)
            Merge(root, component);
        // Without a nameless slot, these objects go behind the root's own children.
        if (!inner.Slots.Contains("") && inner.SlotContents.TryGetValue("", out var children))
            root.Children.AddRange(children);
        outer.Names.Add((root.Name, root));
        return root;
    }

    static void Check(TemplateText name, TemplateScope used)
    {
        foreach (var (argument, text) in used.Arguments)
            if (!used.Holes.Contains(argument))
                throw text.Fault($"The template \"{name.Text}\" has no \"{argument}\" to fill; it has {List(used.Holes)}.");
        // Nameless contents need no slot, as ReadUse adds them to the root. contents[0] exists,
        // for a list is only made along with its first element.
        foreach (var (slot, contents) in used.SlotContents)
            if (slot != "" && !used.Slots.Contains(slot))
                throw contents[0].Fault($"The template \"{name.Text}\" has no slot \"{slot}\"; it has {List(used.Slots)}.");
    }

    static int LineOf(IXmlLineInfo place) => place.LineNumber;

    static string List(IEnumerable<string> names) => string.Join(", ", names.Order(StringComparer.Ordinal)) is { Length: > 0 } list ? list : "none";

    /// <summary>
    /// A component written inside a Use changes the one that the template has, or comes to it. Of two types of which one is
    /// a more special kind of the other, that one stays.
    /// </summary>
    static void Merge(TemplateElement root, TemplateElement component)
    {
        // Closest match first: the same type, then one more special than the written one, then one
        // more general, which takes over the written type.
        var known = root.Components.FirstOrDefault(own => own.Kind == component.Kind)
            ?? root.Components.FirstOrDefault(own => ComponentTypes.IsKindOf(own.Kind, component.Kind))
            ?? root.Components.FirstOrDefault(own => ComponentTypes.IsKindOf(component.Kind, own.Kind));
        if (known == null)
        {
            root.Children.Add(component);
            return;
        }
        if (ComponentTypes.IsKindOf(component.Kind, known.Kind))
            known.Kind = component.Kind;
        foreach (var (name, text) in component.Attributes)
            known.Attributes[name] = text;
    }

    /// <summary>
    /// Null means absent. A text that is one hole gives the argument itself, with the scope and
    /// line of its writer; a mixed one is joined here, and an unfilled hole counts as empty:
    /// "{a}-{b=2}" with nothing filled gives "-2".
    /// </summary>
    static TemplateText? Fill(XAttribute attribute, TemplateScope scope)
    {
        string text = attribute.Value;
        int line = LineOf(attribute);
        if (!text.Contains('{'))
            return new(text, scope, line);
        var whole = Hole().Match(text);
        if (whole.Success && whole.Length == text.Length)
            return FindArgument(whole, scope, line);
        return new(Hole().Replace(text, hole => FindArgument(hole, scope, line)?.Text ?? ""), scope, line);
    }

    static TemplateText? FindArgument(Match hole, TemplateScope scope, int line)
    {
        string name = hole.Groups["name"].Value;
        scope.Holes.Add(name);
        // {a=} has a usual value, the empty text, whereas {a} has none and gives null.
        return scope.Arguments.TryGetValue(name, out var argument) ? argument
            : hole.Groups["usual"] is { Success: true } usual ? new(usual.Value, scope, line)
            : null;
    }

    [GeneratedRegex(@"\{(?<name>[A-Za-z]\w*)(=(?<usual>[^}]*))?\}")]
    private static partial Regex Hole();
}
