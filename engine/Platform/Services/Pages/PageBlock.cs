namespace Tessaron.Engine;

/// <summary>A piece of a page that stands between others, above and below it.</summary>
/// <param name="Text">With the tags that labels understand.</param>
/// <param name="Address">Where a link or a picture leads.</param>
sealed record PageBlock(PageBlockKind Kind, string Text, string Address = "");

enum PageBlockKind { Title, Heading, Text, Item, Link, Picture }
