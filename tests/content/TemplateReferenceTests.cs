/*
 * Walks through the game's templates and lists references that were left empty. The walk begins
 * with "Director" and the scene templates, makes each one under an inactive shelf and reads the
 * reference fields of its components by reflection. A referenced object that knows its template
 * puts that template into the queue too, so the walk spreads while it runs. Faults gather in a set
 * and are asserted once at the end, so one run shows them together.
 */
namespace Tessaron.Tests;

using System.Collections;
using System.Reflection;
using Tessaron.Battle;
using Tessaron.Engine;
using Tessaron.Util;

[Collection("game")]
public sealed class TemplateReferenceTests : IDisposable
{
    const string Scenes = "scenes";

    readonly RunningGame game = new();

    /// <summary>Templates that are made on their own. All others are parts, and whoever uses a part may fill what it leaves empty.</summary>
    readonly Queue<Template> whole = [];

    /// <summary>
    /// Keeps a template from being queued twice, so templates that refer to each other in a circle
    /// still end the walk.
    /// </summary>
    readonly HashSet<Template> known = [];
    readonly Dictionary<Type, FieldInfo[]> fieldsOf = [];
    /// <summary>
    /// A field can be in both sets, empty on one component and filled on another. Subtracting one
    /// from the other leaves those that were never filled.
    /// </summary>
    readonly HashSet<FieldInfo> filled = [], empty = [];
    readonly HashSet<string> faults = [];
    readonly HashSet<SceneObject> wanted = [];

    public TemplateReferenceTests()
    {
        CollisionMatrix.Apply();
        Assembly.Load("Tessaron.Desktop");
    }

    public void Dispose() => game.Dispose();

    [Fact]
    public void No_reference_is_forgotten()
    {
        Add(Template.Find("Director"));
        foreach (string file in Directory.EnumerateFiles(Content.PathOf($"templates/{Scenes}"), "*.xml"))
            Add(Template.Find($"{Scenes}/{Path.GetFileNameWithoutExtension(file)}"));
        var shelf = new SceneObject("Shelf") { IsActiveSelf = false };
        // Check may add to the queue during a round, so the loop ends when no template brings a
        // new one.
        while (whole.TryDequeue(out var template))
        {
            var made = template.Make(shelf);
            foreach (var component in made.SelectMany(item => item.Components))
                Check(component, template);
            // Whoever taps a cross that nobody knows waits in vain.
            faults.UnionWith(made.Where(item => item.Name == "Close" && !wanted.Contains(item)).Select(item => $"{template.Name}: {item.Parent!.Name} has a Close that closes nothing."));
        }
        // This has to wait until the queue is empty, because a later template may still fill the
        // field.
        faults.UnionWith(empty.Except(filled).Where(field => IsSingleton(field.DeclaringType!)).Select(field => $"No {field.DeclaringType!.Name} has a {field.Name}."));
        Faults.AssertNone(faults.Order(StringComparer.Ordinal));
    }

    void Add(Template template)
    {
        if (known.Add(template))
            whole.Enqueue(template);
    }

    void Check(Component component, Template template)
    {
        foreach (var field in FieldsOf(component.GetType()))
        {
            object? value = field.GetValue(component);
            // A single value is treated as a list of one, and a component stands for the object it
            // sits on. Null matches neither pattern and is passed over.
            foreach (object? item in value is IList list ? list : new[] { value })
                if ((item as SceneObject ?? (item as Component)?.Object) is { } referred)
                {
                    wanted.Add(referred);
                    if (referred.Template is { } copied)
                        Add(copied);
                }
            (value == null ? empty : filled).Add(field);
            // A field declared with a question mark may stay null here, but it is already noted as
            // empty for the check of singletons. An empty list is not null and counts as filled.
            if (value == null && new NullabilityInfoContext().Create(field).WriteState == NullabilityState.NotNull)
                faults.Add($"{template.Name}: {component.Object.Name} has a {component.GetType().Name} without its {field.Name}.");
        }
    }

    /// <summary>Of some scenes' own managers there is only one: what that doesn't have, optional or not, nobody has.</summary>
    static bool IsSingleton(Type type) => type.BaseType is { IsGenericType: true } root && root.GetGenericTypeDefinition() == typeof(SingletonComponent<>);

    /// <summary>Those that templates fill with objects, components, pictures and the like.</summary>
    FieldInfo[] FieldsOf(Type type)
    {
        if (fieldsOf.TryGetValue(type, out var known))
            return known;
        List<FieldInfo> found = [];
        // Reflection doesn't return the private fields of base classes, so each level is asked for
        // its own. The field of a shared base is then the same key in the sets, whichever subclass
        // it was reached through.
        for (var at = type; at != null && at != typeof(Component); at = at.BaseType)
            found.AddRange(at.GetFields(BindingFlags.Instance | BindingFlags.NonPublic | BindingFlags.DeclaredOnly)
                .Where(field => field.IsDefined(typeof(FieldAttribute)) && IsReference(ComponentMember.ListElementOf(field.FieldType) ?? field.FieldType)));
        return fieldsOf[type] = [.. found];
    }

    static bool IsReference(Type type) => !type.IsValueType && (type.IsAssignableTo(typeof(LiveObject)) || type.IsAssignableTo(typeof(IAsset)));
}
