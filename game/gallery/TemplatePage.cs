namespace Tessaron.Gallery;

using Tessaron.Engine;

/// <summary>Lists the templates of the game; each can be looked at in front of the orchard.</summary>
public sealed class TemplatePage : Component
{
    /// <summary>The gallery shows these in pages of their own.</summary>
    static readonly string[] shownElsewhere = ["common", "gallery", "scenes"];

    public RecyclingList List;

    protected override void OnStarted()
    {
        string folder = Content.PathOf("templates");
        string[] names = [.. Directory.EnumerateFiles(folder, "*.xml", SearchOption.AllDirectories)
            .Select(file => Path.ChangeExtension(Path.GetRelativePath(folder, file), null).Replace('\\', '/'))
            .Where(name => name.Contains('/') && !shownElsewhere.Contains(name.Split('/')[0])).Order(StringComparer.Ordinal)];
        var menu = Object.GetAbove<GalleryMenu>()!;
        List.Fill(names.Length, (cell, index) =>
        {
            cell.Object.GetBelow<Label>()!.Text = names[index];
            cell.Get<Button>()!.Clicked = () => menu.Show(Template.Find(names[index]));
        });
    }
}
