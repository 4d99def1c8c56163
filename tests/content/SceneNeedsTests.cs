/*
 * Finds windows that would call a manager their scene doesn't have, without starting a scene.
 * Collect walks from a scene's template through the templates it names and gathers the component
 * types. NeedsOf then reads the instructions of each type for calls to SingletonComponent, and the
 * test compares these needs with the types gathered. What the Director template holds counts as
 * present in each scene.
 */
namespace Tessaron.Tests;

using System.Reflection;
using System.Reflection.Emit;
using System.Xml.Linq;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Util;
using Type = System.Type;

/// <summary>Looks into the code of all components that a scene can show, also in dialogs that it only makes later.</summary>
public class SceneNeedsTests
{
    /// <summary>
    /// Keys are paths below the templates folder without the extension, the same form in which
    /// attributes name a template.
    /// </summary>
    static readonly Dictionary<string, XElement> templates = Directory.EnumerateFiles(Content.PathOf("templates"), "*.xml", SearchOption.AllDirectories)
        .ToDictionary(file => Path.ChangeExtension(Path.GetRelativePath(Content.PathOf("templates"), file), null), file => XDocument.Load(file).Root!);

    /// <summary>Scenes of developers come last and show only a part.</summary>
    [Fact]
    public void Every_scene_has_the_managers_that_its_windows_ask_for()
    {
        var (faults, lasting) = (new List<string>(), new Dictionary<Type, string>());
        Collect("Director", [], lasting);
        foreach (var scene in Enum.GetValues<SceneName>().Where(scene => scene < SceneName.DebugTop && templates.ContainsKey($"scenes/{scene}")))
        {
            // Starting from a copy of the lasting components lets them meet the needs of the
            // scene.
            var components = new Dictionary<Type, string>(lasting);
            Collect($"scenes/{scene}", [], components);
            // Except compares type and place together. TryAdd leaves the copied pairs as they
            // were, so they drop out, and only what the scene itself adds is examined.
            foreach (var (type, place) in components.Except(lasting))
                foreach (var need in NeedsOf(type))
                    if (!components.Keys.Any(need.IsAssignableFrom))
                        faults.Add($"{scene} shows {place} with a {type.Name}, but has no {need.Name}.");
        }
        Faults.AssertNone(faults);
    }

    static void Collect(string template, HashSet<string> seen, Dictionary<Type, string> found)
    {
        // A template that was seen before is skipped, which also ends the recursion when two
        // templates name each other.
        if (!seen.Add(template))
            return;
        foreach (var element in templates[template].DescendantsAndSelf())
        {
            // TryAdd keeps the first template that a type was found in, and the message names that
            // one.
            foreach (var type in ComponentTypes.Find(element.Name.LocalName))
                found.TryAdd(type, template);
            // Whatever part of an attribute equals the name of a template counts as a reference,
            // whichever attribute it is.
            foreach (string name in element.Attributes().SelectMany(attribute => attribute.Value.Split(", ")).Where(templates.ContainsKey))
                Collect(name, seen, found);
        }
    }

    /// <summary>All singletons that it takes for granted: it never asks whether they are there.</summary>
    static IEnumerable<Type> NeedsOf(Type type)
    {
        var (taken, asked) = (new HashSet<Type>(), new HashSet<Type>());
        // GetMethods with DeclaredOnly leaves out what is inherited, so the base classes are read
        // one by one, up to Component.
        for (Type? at = type; at != null && at != typeof(Component); at = at.BaseType)
            Read(at);
        // One question for IsNull anywhere in the type, its bases or their nested types excuses
        // that singleton for the whole type.
        taken.ExceptWith(asked);
        return taken;

        void Read(Type at)
        {
            const BindingFlags own = BindingFlags.DeclaredOnly | BindingFlags.Static | BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic;
            foreach (var method in at.GetMethods(own).Concat<MethodBase>(at.GetConstructors(own)))
                foreach (var (_, called) in Instructions.Find(method, static code => code.OperandType == OperandType.InlineMethod))
                    if (called.DeclaringType is { IsGenericType: true } owner && owner.GetGenericTypeDefinition() == typeof(SingletonComponent<>))
                        (called.Name == "get_IsNull" ? asked : taken).Add(owner.GenericTypeArguments[0]);
            // Iterators, async methods and lambdas that capture variables keep their bodies in
            // nested types; without this step their calls would go unseen.
            foreach (var inner in at.GetNestedTypes(own))
                Read(inner);
        }
    }
}
