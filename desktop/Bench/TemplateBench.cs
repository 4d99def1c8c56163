/*
 * Times two ways of filling one list with rows, from a template and by copying a living row, each
 * against rows put together in code. The constructor starts the game loop on a headless host
 * before it makes any object, then reads the template and builds the row that is copied. That row
 * hangs under a parent of its own, so emptying the list between runs leaves it alive. Dispose
 * stops the loop, so the measurements have to run before it.
 */
namespace Tessaron.Desktop;

using System.Numerics;
using Tessaron.Engine;

/// <summary>A hundred rows of a list made in one frame, from a template or as copies of a living one; and the same made by hand.</summary>
sealed class TemplateBench : IDisposable
{
    const int Rows = 100;
    const string RowTemplate = """
        <Object name="Row" rect="top 600x98">
          <BenchRow icon="#Icon" title="#Title" note="#Note" button="#Button"/>
          <Object name="Icon" rect="center 80x80"><Image piece="card"/></Object>
          <Object name="Title" rect="center 300x40"><Label style="title"/></Object>
          <Object name="Note" rect="center 300x30"><Label style="note"/></Object>
          <Object name="Button" rect="center 120x72"><Image piece="button-confirm"/><Button/></Object>
        </Object>
        """;

    readonly SceneObject list;
    readonly Template template;
    readonly BenchRow original;

    public TemplateBench()
    {
        GameLoop.Start(new HeadlessHost());
        template = ReadTemplate();
        list = new("List");
        original = MakeByHand(new("Original"));
    }

    public IEnumerable<Measurement> Measurements =>
    [
        new($"{Rows} rows from a template", () => Make(() => template.Create(list)), () => Make(() => MakeByHand(list))),
        new($"{Rows} copies of a living row", () => Make(() => original.Copy(list)), () => Make(() => MakeByHand(list)))
        {
            Reason = "(code may have changed any member of a living row, so each one is compared; a template knows its own)",
        },
    ];

    public void Dispose() => GameLoop.Stop();

    /// <summary>
    /// Each run leaves the list empty for the next, and the clearing is timed on both sides alike.
    /// No frame runs in here, so the loop ends only because Destroy takes the child out of Children
    /// at once.
    /// </summary>
    void Make<T>(Func<T> make)
    {
        for (int i = 0; i < Rows; i++)
            make();
        while (list.Children.Count > 0)
            list.Children[^1].Destroy();
    }

    /// <summary>
    /// Content.Folder is shared by all that reads content, so it points to the temporary folder
    /// only for this one lookup. It is set back before the folder is deleted, and nothing can read
    /// the file again afterwards.
    /// </summary>
    static Template ReadTemplate()
    {
        string usual = Content.Folder;
        var folder = Directory.CreateTempSubdirectory("tessaron-bench-");
        Directory.CreateDirectory(Path.Combine(folder.FullName, "templates"));
        File.WriteAllText(Path.Combine(folder.FullName, "templates", "BenchRow.xml"), RowTemplate);
        Content.Folder = folder.FullName;
        var template = Template.Find("BenchRow");
        Content.Folder = usual;
        folder.Delete(true);
        return template;
    }

    /// <summary>
    /// Has to stay in step with RowTemplate: the same parts, sizes, pieces and styles. Otherwise
    /// the two timings no longer stand for the same work.
    /// </summary>
    static BenchRow MakeByHand(SceneObject parent)
    {
        var item = AddPart(parent, "Row", new(600, 98));
        var row = item.Add<BenchRow>();
        row.Icon = AddPart(item, "Icon", new(80, 80)).Add<Image>();
        row.Icon.Piece = "card";
        row.Title = AddPart(item, "Title", new(300, 40)).Add<Label>();
        row.Title.Style = "title";
        row.Note = AddPart(item, "Note", new(300, 30)).Add<Label>();
        row.Note.Style = "note";
        var button = AddPart(item, "Button", new(120, 72));
        button.Add<Image>().Piece = "button-confirm";
        row.Button = button.Add<Button>();
        return row;
    }

    static SceneObject AddPart(SceneObject parent, string name, Vector2 size)
    {
        var part = new SceneObject(name, parent);
        part.Add<CanvasRect>().SizeDelta = size;
        return part;
    }

    /// <summary>
    /// The fields start as null and are filled after the component is made, by MakeByHand or
    /// through the attributes of the same names in RowTemplate.
    /// </summary>
    sealed class BenchRow : Component
    {
        public Image Icon = null!;
        public Label Title = null!, Note = null!;
        public Button Button = null!;
    }
}
