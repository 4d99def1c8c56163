namespace Tessaron.Engine;

using System.Text;
using System.Xml;
using System.Xml.Linq;

/// <summary>Reads the little of HTML that our pages need. It has to be well-formed; scripts and styles are passed over.</summary>
/// <remarks>h1, h2, h3, p, li, a and img each become a block; b, strong and em are coloured.</remarks>
sealed class PageReader
{
    const string Strong = "<color=#17808F>", StrongEnd = "</color>";

    static readonly XmlReaderSettings settings = new() { DtdProcessing = DtdProcessing.Ignore, XmlResolver = null };

    readonly List<PageBlock> blocks = [];
    readonly StringBuilder text = new();

    /// <exception cref="XmlException">It isn't well-formed.</exception>
    public static List<PageBlock> Read(string html)
    {
        using var reader = XmlReader.Create(new StringReader(html.Replace("&nbsp;", "\u00a0")), settings);
        var page = new PageReader();
        page.ReadAll(XDocument.Load(reader).Root!, PageBlockKind.Text);
        page.End(PageBlockKind.Text);
        return page.blocks;
    }

    void ReadAll(XElement parent, PageBlockKind kind)
    {
        foreach (var node in parent.Nodes())
            if (node is XText words)
                Add(words.Value);
            else if (node is XElement element)
                ReadElement(element, kind);
    }

    void ReadElement(XElement element, PageBlockKind outer)
    {
        // What has the class "keys", "mouse" or "touch", or several of them, is for those who play with that.
        string[] devices = [.. ((string?)element.Attribute("class") ?? "").Split(' ').Intersect(Enum.GetNames<InputDevice>(), StringComparer.OrdinalIgnoreCase)];
        if (devices.Length > 0 && !devices.Contains($"{Input.Device}", StringComparer.OrdinalIgnoreCase))
            return;
        switch (element.Name.LocalName.ToLowerInvariant())
        {
            case "head" or "script" or "style": break;
            case "br": text.Append('\n'); break;
            case "b" or "strong" or "em":
                text.Append(Strong);
                ReadAll(element, outer);
                text.Append(StrongEnd);
                break;
            case "h1": ReadBlock(PageBlockKind.Title); break;
            case "h2" or "h3": ReadBlock(PageBlockKind.Heading); break;
            case "li": ReadBlock(PageBlockKind.Item); break;
            case "a": ReadBlock(PageBlockKind.Link, (string?)element.Attribute("href")); break;
            case "img":
                End(outer);
                blocks.Add(new(PageBlockKind.Picture, "", (string?)element.Attribute("src") ?? ""));
                break;
            default: ReadBlock(PageBlockKind.Text); break;
        }

        void ReadBlock(PageBlockKind kind, string? address = "")
        {
            End(outer);
            ReadAll(element, kind);
            End(kind, address ?? "");
        }
    }

    /// <summary>Line breaks and runs of spaces in the file are single spaces on the page.</summary>
    void Add(string words)
    {
        foreach (char letter in words)
            if (letter is not (' ' or '\t' or '\r' or '\n'))
                text.Append(letter);
            else if (text.Length > 0 && text[^1] is not (' ' or '\n'))
                text.Append(' ');
    }

    void End(PageBlockKind kind, string address = "")
    {
        string words = text.ToString().Trim(' ');
        text.Clear();
        if (words != "")
            blocks.Add(new(kind, words, address));
    }
}
