namespace Tessaron.Book;

using Tessaron.Engine;

/// <summary>How books show what is still missing.</summary>
static class BookLook
{
    /// <summary>As pale as the paper's shade.</summary>
    public static readonly WidgetMaterial Missing = new() { Silhouette = new ByteColor(221, 188, 182) };
}
