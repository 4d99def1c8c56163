/*
 * Goes through an SVG once, forwards, and builds a tree of PictureNode from it. Read makes a
 * reader for one file, ReadPicture checks the root, and EachChild and ReadElement then descend
 * element by element, handing inherited style down as an argument. Gradients and clip paths are
 * gathered by id, so a picture's own must stand above their first use. The attribute helpers read
 * from the element on which the XML reader stands, so a method takes what it needs before it goes
 * on to the children. Trouble is thrown as FormatException, which Read turns into
 * PictureException.
 */
namespace Tessaron.Engine;

using System.Collections.Frozen;
using System.Numerics;
using System.Xml;
using SkiaSharp;

/// <summary>
/// Reads the small part of SVG in which our art is drawn: paths, circles, ellipses, rectangles, groups,
/// transforms, gradients, opacity and clip paths. What drawing programs note for themselves is passed over;
/// everything else is refused, so that no picture looks different in the game than in a drawing program.
/// </summary>
sealed class PictureReader
{
    static readonly FrozenSet<string> KnownAttributes = new[]
    {
        "id", "xmlns", "version", "width", "height", "viewBox", "opacity", "transform", "clip-path", "d",
        "x", "y", "cx", "cy", "r", "rx", "ry", "x1", "y1", "x2", "y2", "offset", "stop-color", "stop-opacity",
        "fill", "stroke", "stroke-width", "stroke-linejoin", "stroke-linecap",
    }.ToFrozenSet();

    /// <summary>In style attributes: what changes the picture in ways that aren't supported, unless it is switched off.</summary>
    static readonly FrozenSet<string> RefusedStyles = new[] { "fill-opacity", "stroke-opacity", "stroke-dasharray", "filter", "mask" }.ToFrozenSet();

    /// <summary>The ramps of the palette can be used in every picture.</summary>
    static readonly Lazy<Dictionary<string, PictureGradient>> ramps = new(ReadPalette);

    /// <summary>Flat gold, which no dye changes.</summary>
    static readonly SKColor eyes = SKColor.Parse("#FFD044");

    readonly XmlReader xml;
    readonly Dictionary<string, PictureGradient> gradients = [];
    readonly Dictionary<string, SKPath> clips = [];
    readonly float lineWidth;
    readonly Dictionary<SKColor, SKColor> dyed;
    /// <summary>
    /// Those of the element on which the reader stands; CheckAttributes replaces them at the next
    /// one. Null without a style attribute.
    /// </summary>
    Dictionary<string, string>? styles;

    PictureReader(XmlReader xml, float lineWidth, Dye? dye) => (this.xml, this.lineWidth, dyed) = (xml, lineWidth, dye?.ReadTones() ?? []);

    int Line => ((IXmlLineInfo)xml).LineNumber;

    /// <param name="name">For error messages.</param>
    public static Picture Read(Stream file, string name, float lineWidth, Dye? dye)
    {
        using var xml = XmlReader.Create(file, new() { IgnoreComments = true, IgnoreWhitespace = true });
        var reader = new PictureReader(xml, lineWidth, dye);
        try
        {
            return reader.ReadPicture(name);
        }
        catch (Exception exception) when (exception is XmlException or FormatException)
        {
            throw new PictureException(name, reader.Line, exception.Message);
        }
    }

    /// <summary>
    /// Runs when a picture first names a gradient that it doesn't define. No dye is given, so the
    /// ramps keep their own colours.
    /// </summary>
    static Dictionary<string, PictureGradient> ReadPalette()
    {
        using var xml = XmlReader.Create(Content.PathOf("palette.svg"));
        var reader = new PictureReader(xml, 1, null);
        reader.ReadPicture("palette.svg");
        return reader.gradients;
    }

    Picture ReadPicture(string name)
    {
        xml.MoveToContent();
        CheckAttributes();
        if (xml.LocalName != "svg" || PictureShapes.Numbers(xml.GetAttribute("viewBox")) is not [var x, var y, > 0 and var width, > 0 and var height])
            throw new FormatException("a picture begins with <svg> and a viewBox of four numbers");
        string? id = xml.GetAttribute("id");
        var root = new PictureNode();
        ReadChildren(root, PictureStyle.Default with { StrokeWidth = lineWidth });
        return new(name, id, new(x, y, width, height), root);
    }

    void ReadChildren(PictureNode parent, PictureStyle style) => EachChild(() => ReadElement(parent, style));

    /// <summary>
    /// Calls read on each child element that isn't passed over. The reader must stand on the
    /// parent's start tag; read has to leave it on the child itself if that is empty, or else on
    /// its end tag, because the loop takes the next end tag that it meets for the parent's.
    /// </summary>
    void EachChild(Action read)
    {
        // An empty element has no end tag, so the loop would run on into its siblings.
        if (xml.IsEmptyElement)
            return;
        while (xml.Read() && xml.NodeType != XmlNodeType.EndElement)
            if (xml.NodeType != XmlNodeType.Element)
                continue;
            else if (xml.Prefix != "" || xml.LocalName is "metadata" or "title" or "desc")
                PassOver();
            else
            {
                CheckAttributes();
                read();
            }
    }

    void PassOver()
    {
        if (xml.IsEmptyElement)
            return;
        int depth = xml.Depth;
        // Contents lie deeper than the element, so this stops on its own end tag, from where
        // EachChild goes on.
        while (xml.Read() && xml.Depth > depth) { }
    }

    void ReadElement(PictureNode parent, PictureStyle style)
    {
        switch (xml.LocalName)
        {
            case "defs":
                ReadChildren(parent, style);
                break;
            case "radialGradient" or "linearGradient":
                ReadGradient();
                break;
            case "clipPath":
                ReadClip();
                break;
            case "g":
                ReadGroup(parent, style);
                break;
            default:
                ReadShape(parent, style);
                break;
        }
    }

    void ReadGroup(PictureNode parent, PictureStyle style)
    {
        var group = new PictureNode
        {
            Id = Get("id"),
            Line = Line,
            Opacity = Number("opacity", 1),
            Transform = Transform(),
            Clip = Get("clip-path") is { } clip ? Find(clips, clip) : null,
        };
        parent.Children.Add(group);
        // The style is worked out before ReadChildren starts, while the attributes are still the
        // group's. Opacity, transform and clip aren't handed down: they stay on the node and act
        // on the group as a whole.
        ReadChildren(group, ReadStyle(style));
    }

    void ReadShape(PictureNode parent, PictureStyle style)
    {
        string? id = Get("id");
        // In a group with the id arm, an element with the id arm.pivot gives the turning point by
        // its cx and cy and isn't drawn.
        if (id != null && id == parent.Id + ".pivot")
            parent.Pivot = new Vector2(Number("cx"), Number("cy"));
        else
            parent.Children.Add(new()
            {
                Id = id,
                Line = Line,
                Opacity = Number("opacity", 1),
                Transform = Transform(),
                Path = ReadPath(),
                Style = ReadStyle(style),
            });
        // This also steps to the end tag of a shape written with one, which the loop of the parent
        // would otherwise take for its own.
        EachChild(() => throw new FormatException("shapes hold nothing"));
    }

    SKPath ReadPath() => xml.LocalName switch
    {
        "path" => SKPath.ParseSvgPathData(Get("d") ?? "") ?? throw new FormatException("the path can't be read"),
        "circle" => PictureShapes.Ellipse(Number("cx"), Number("cy"), Number("r"), Number("r")),
        "ellipse" => PictureShapes.Ellipse(Number("cx"), Number("cy"), Number("rx"), Number("ry")),
        "rect" => PictureShapes.Rectangle(SKRect.Create(Number("x"), Number("y"), Number("width"), Number("height")), Optional("rx"), Optional("ry")),
        var other => throw new FormatException($"<{other}> isn't supported"),
    };

    /// <summary>
    /// Attributes that are missing keep the outer value. The outer width already contains
    /// lineWidth, so only a width given here is multiplied: with a lineWidth of 2, a stroke-width
    /// of 3 becomes 6, and shapes inside that give none stay at 6.
    /// </summary>
    PictureStyle ReadStyle(PictureStyle outer) => new(
        Paint("fill", outer.Fill),
        Paint("stroke", outer.Stroke),
        Optional("stroke-width") * lineWidth ?? outer.StrokeWidth,
        Get("stroke-linejoin") switch
        {
            null => outer.Join,
            "round" => SKStrokeJoin.Round,
            "bevel" => SKStrokeJoin.Bevel,
            "miter" => SKStrokeJoin.Miter,
            var other => throw new FormatException($"the line join \"{other}\" isn't supported"),
        },
        Get("stroke-linecap") switch
        {
            null => outer.Cap,
            "round" => SKStrokeCap.Round,
            "square" => SKStrokeCap.Square,
            "butt" => SKStrokeCap.Butt,
            var other => throw new FormatException($"the line end \"{other}\" isn't supported"),
        });

    PicturePaint Paint(string attribute, PicturePaint outer) => Get(attribute) switch
    {
        null => outer,
        "none" => PicturePaint.None,
        ['u', 'r', 'l', ..] reference => new(default, FindGradient(reference)),
        var color => new(ParseColor(color) is var flat && flat == eyes ? flat : Dyed(flat)),
    };

    /// <summary>
    /// The picture's own gradients win over the palette. They were dyed as they were read; a ramp
    /// is shared by all pictures, so it is dyed as a copy, or used as it is when there is no dye.
    /// </summary>
    PictureGradient FindGradient(string reference) =>
        reference is ['u', 'r', 'l', '(', '#', .. var name, ')'] && !gradients.ContainsKey(name) && ramps.Value.TryGetValue(name, out var ramp)
            ? dyed.Count == 0 ? ramp : ramp.With(Dyed) : Find(gradients, reference);

    void ReadGradient()
    {
        var gradient = new PictureGradient
        {
            Line = xml.LocalName == "linearGradient" ? (new(Number("x1"), Number("y1")), new(Number("x2", 1), Number("y2"))) : null,
            Center = new(Number("cx", 0.5f), Number("cy", 0.5f)),
            Radius = Number("r", 0.5f),
        };
        gradients[Id()] = gradient;
        // The helpers now read from the stop, no longer from the gradient. The dye comes before
        // the opacity, because the lookup compares alpha too; an opacity of 0.5 gives 127.5,
        // rounded to 128.
        EachChild(() => gradient.AddStop(Number("offset"),
            Dyed(ParseColor(Get("stop-color") ?? "")).WithAlpha((byte)MathF.Round(255 * Number("stop-opacity", 1)))));
    }

    /// <summary>Several shapes in one clip path leave visible what any of them covers.</summary>
    void ReadClip()
    {
        string id = Id();
        SKPath? clip = null;
        EachChild(() =>
        {
            var shape = ReadPath();
            clip = clip == null ? shape : clip.Op(shape, SKPathOp.Union);
        });
        // A clip path without shapes hides all that it clips; null would mean no clip.
        clips[id] = clip ?? new();
    }

    /// <summary>
    /// A style wins over the attribute of the same name: with fill:none in the style, a fill
    /// attribute has no effect.
    /// </summary>
    string? Get(string attribute) => styles?.GetValueOrDefault(attribute) ?? xml.GetAttribute(attribute);

    string Id() => Get("id") ?? throw new FormatException($"a {xml.LocalName} needs an id");

    SKMatrix Transform() => Get("transform") is { } text ? PictureShapes.Transform(text) : SKMatrix.Identity;

    float Number(string attribute, float otherwise = 0) => Optional(attribute) ?? otherwise;

    float? Optional(string attribute) => Get(attribute) is { } text ? PictureShapes.Number(text) : null;

    SKColor Dyed(SKColor color) => dyed.GetValueOrDefault(color, color);

    /// <summary>
    /// Takes six digits only, so colours are opaque; short forms, names and the empty text of a
    /// missing stop-color are refused.
    /// </summary>
    static SKColor ParseColor(string text) =>
        text is ['#', _, _, _, _, _, _] && SKColor.TryParse(text, out var color) ? color : throw new FormatException($"\"{text}\" is no colour such as #FFF6E0");

    /// <summary>What "url(#name)" points to.</summary>
    static T Find<T>(Dictionary<string, T> known, string reference) =>
        reference is ['u', 'r', 'l', '(', '#', .. var name, ')'] && known.TryGetValue(name, out var found)
            ? found : throw new FormatException($"{reference} isn't defined above");

    void CheckAttributes()
    {
        // Otherwise an element without a style would take over that of the one before.
        styles = null;
        if (!xml.MoveToFirstAttribute())
            return;
        do
            if (xml.LocalName == "style")
                styles = ReadStyles(xml.Value);
            else if (xml.Prefix == "" && !KnownAttributes.Contains(xml.Name))
                throw new FormatException($"the attribute {xml.Name} isn't supported");
        while (xml.MoveToNextAttribute());
        // The reader stood on an attribute, where LocalName and IsEmptyElement don't speak of the
        // element.
        xml.MoveToElement();
    }

    /// <summary>Reads such as "fill:#FFD044;stroke:none", as drawing programs write it.</summary>
    static Dictionary<string, string> ReadStyles(string text)
    {
        var styles = new Dictionary<string, string>();
        foreach (string part in text.Split(';', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries))
            if (part.Split(':', 2, StringSplitOptions.TrimEntries) is [var name, var value])
            {
                // So filter:none and fill-opacity:1 pass, as they change nothing, while
                // display:none and fill-opacity:0.5 are refused. Other names are kept, but have no
                // effect unless Get asks for them.
                if (value == "none" ? name == "display" : value != "1" && RefusedStyles.Contains(name))
                    throw new FormatException($"the style {name} isn't supported");
                styles[name] = value;
            }
        return styles;
    }
}
