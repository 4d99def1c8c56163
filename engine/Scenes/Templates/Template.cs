namespace Tessaron.Engine;

using System.Collections.Concurrent;

/// <summary>A tree of objects with their components, read once from an XML file and copied as often as wanted.</summary>
public sealed class Template
{
    static readonly ConcurrentDictionary<string, Template> known = new();

    /// <summary>Holds all prototypes. It is in no scene that is searched, and inactive.</summary>
    static readonly SceneObject shelf = new("Prototypes", null, new("Prototypes")) { IsActiveSelf = false };

    readonly TemplateObject[] objects;
    readonly TemplateAsset[] assets;
    readonly TemplateLink[] links;
    readonly HashSet<(string Picture, float Size)> figures;
    readonly HashSet<string> pieces;

    /// <summary>Held until somebody shows them.</summary>
    FigureData[] preparedFigures = [];

    SceneObject? prototype;

    Template(string name)
    {
        Name = name;
        var compiler = new TemplateCompiler(TemplateReader.Read(name));
        (objects, assets, links, Terms) = (compiler.Objects, compiler.Assets, compiler.Links, compiler.Terms);
        figures = [.. objects.SelectMany(plan => plan.Components).Where(component => component.Type.Type.IsAssignableTo(typeof(Figure)))
            .Select(component => (component.Find(nameof(Figure.Picture)) as string ?? "", component.Find(nameof(Figure.LargestSize)) as float? ?? 1))
            .Where(figure => figure.Item1 != "")];
        pieces = [.. objects.SelectMany(plan => plan.Components).Where(component => component.Type.Type.IsAssignableTo(typeof(Image)))
            .Select(component => component.Find(nameof(Image.Piece))).OfType<string>().Where(piece => piece != "")];
    }

    /// <summary>Its path below the folder of templates, without the ending, as in "common/Panel".</summary>
    public string Name { get; }

    /// <summary>The names of all localized texts that it shows, for those who check the texts.</summary>
    internal IReadOnlyList<(string Name, TemplateSource Source)> Terms { get; }

    /// <summary>Read at the first request and kept; may run on any thread.</summary>
    /// <exception cref="TemplateException">It is missing or has a mistake.</exception>
    public static Template Find(string name) => known.GetOrAdd(name, static n => new(n));

    /// <summary>A copy as the last child there. When this returns, its created and enabled hooks have run.</summary>
    public SceneObject Create(SceneObject? parent = null)
    {
        var made = Make(parent)[0];
        SceneObject.FinishBuilding(made);
        return made;
    }

    /// <summary>Makes a copy in a later frame, when all that it shows has been decoded beside the running game.</summary>
    /// <param name="findParent">Asked then; null if nobody wants it any more.</param>
    public async Task<SceneObject?> CreateSoon(Func<SceneObject?> findParent)
    {
        float pixelsPerUnit = Canvas.PixelsPerUnit;
        await Background.Run(() => Prepare(pixelsPerUnit));
        var made = findParent() is { } parent ? Create(parent) : null;
        preparedFigures = [];
        return made;
    }

    /// <summary>Stands for the template in members that want an object or a component: it never lives, but can be copied.</summary>
    internal SceneObject Prototype
    {
        get
        {
            if (prototype == null)
                Make(shelf);
            return prototype!;
        }
    }

    /// <summary>
    /// Decodes all its pictures, figures and sounds, and reads the templates whose prototypes it will want, so that making it is quick;
    /// may run on any thread.
    /// </summary>
    internal void Prepare(float pixelsPerUnit)
    {
        HashSet<Template> all = [this];
        CollectPrototypes(all);
        Parallel.ForEach(all.SelectMany(template => template.assets).Distinct(), asset => asset.Prepare(pixelsPerUnit));
        Parallel.ForEach(pieces, piece => PieceKit.Find(piece));
        preparedFigures = [.. figures.AsParallel().Select(figure => FigureKit.Find(figure.Picture, figure.Size))];
    }

    /// <summary>Fills a scene that nobody sees yet. No hook of it has run.</summary>
    internal void Fill(Scene scene) => Make(null, scene);

    /// <summary>Runs the hooks of such a scene, the created ones of all roots before the first is switched on.</summary>
    internal void Finish(Scene scene)
    {
        SceneObject.FinishBuilding([.. scene.Roots]);
        preparedFigures = [];
    }

    /// <summary>For tests that write templates of their own.</summary>
    internal static void Forget()
    {
        known.Clear();
        TemplateAsset.Forget();
    }

    internal static string FileOf(string name) => Content.PathOf($"templates/{name}.xml");

    /// <summary>All objects, of which no hook has run yet.</summary>
    /// <param name="scene">For what has no parent; by default the current one.</param>
    internal SceneObject[] Make(SceneObject? parent, Scene? scene = null)
    {
        var made = new TemplateCopy(new SceneObject[objects.Length], new Component[objects.Length][]);
        for (int i = 0; i < objects.Length; i++)
        {
            var plan = objects[i];
            var owner = made.Objects[i] = plan.Make(plan.Parent < 0 ? parent : made.Objects[plan.Parent], scene);
            made.Components[i] = plan.MakeComponents(owner);
        }
        // Before its members are filled: they may lead back here.
        if (parent == shelf)
            (prototype = made.Objects[0]).Template = this;
        for (int i = 0; i < objects.Length; i++)
            for (int c = 0; c < objects[i].Components.Count; c++)
                objects[i].Components[c].Connect(made.Components[i][c], made);
        return made.Objects;
    }

    void CollectPrototypes(HashSet<Template> found)
    {
        foreach (var link in links)
            if (Find(link.Name) is { prototype: null } template && link.WantsPrototype && found.Add(template))
                template.CollectPrototypes(found);
    }
}
