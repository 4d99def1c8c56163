namespace Tessaron.Engine;

using System.Text.RegularExpressions;
using System.Xml.Linq;

/// <summary>The colours of our art by name: "ink", or a ramp with one of its tones, as in "gold-shade".</summary>
public static partial class Palette
{
    static readonly string[] tones = ["glint", "light", "shade", "line"];
    static readonly Lazy<Dictionary<string, Color>> colors = new(Load);

    /// <summary>Reads a name or hexadecimal digits; a ramp alone means its light tone. A share makes it transparent: "ink 45%".</summary>
    /// <exception cref="FormatException">There is no such colour.</exception>
    public static Color Read(string text)
    {
        string[] words = text.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        if (words is not [var name, ..] || words.Length > 2)
            throw new FormatException($"\"{text}\" is no colour.");
        if (!Color.TryParse(name, out var color) && !colors.Value.TryGetValue(name, out color))
            throw new FormatException($"The palette has no colour \"{name}\".");
        return words is [_, var share] ? color.WithAlpha(float.Parse(share.TrimEnd('%')) / 100) : color;
    }

    /// <summary>The four tones of a ramp, the lightest first.</summary>
    internal static IEnumerable<Color> TonesOf(string ramp) => tones.Select(tone => Read($"{ramp}-{tone}"));

    /// <summary>The file shows each ramp as a group: a ball with the ramp's gradient, then a field for each tone.</summary>
    static Dictionary<string, Color> Load()
    {
        var found = new Dictionary<string, Color> { ["white"] = Color.White, ["clear"] = Color.Clear };
        foreach (var group in XDocument.Load(Content.PathOf("palette.svg")).Descendants().Where(element => element.Name.LocalName == "g"))
        {
            var ball = group.Elements().First();
            string ramp = Link().Match((string)ball.Attribute("fill")!).Groups[1].Value;
            found["ink"] = Color.Parse((string)ball.Attribute("stroke")!);
            foreach (var (tone, field) in tones.Zip(group.Elements().Skip(1)))
                found[$"{ramp}-{tone}"] = Color.Parse((string)field.Attribute("fill")!);
            found[ramp] = found[$"{ramp}-light"];
        }
        return found;
    }

    [GeneratedRegex(@"url\(#(\w+)\)")]
    private static partial Regex Link();
}
