namespace Tessaron.Pvp.Proof;

using System.Collections;
using System.Collections.Concurrent;
using System.Numerics;
using System.Reflection;
using Tessaron.Battle;
using Tessaron.Battle.Enemy;
using Tessaron.Engine;

/// <summary>
/// Finds every number that an object of the battle remembers, and those of all that it owns. So nothing that decides can be
/// forgotten, however new it is.
/// </summary>
sealed class StateReader
{
    const BindingFlags OwnFields = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    static readonly ConcurrentDictionary<Type, (string Name, FieldInfo Field)[]> fieldsOf = [];

    readonly HashSet<object> seen = new(ReferenceEqualityComparer.Instance);
    readonly List<string> path = [];

    /// <summary>What was found since the last <see cref="Clear"/>.</summary>
    public List<int> Numbers { get; } = [];

    /// <summary>The places in <see cref="Numbers"/> of which <see cref="Names"/> tells what stands there.</summary>
    public HashSet<int> Wanted { get; } = [];

    public List<string> Names { get; } = [];

    public void Clear()
    {
        seen.Clear();
        path.Clear();
        Numbers.Clear();
        Names.Clear();
    }

    public void Read(string name, object? value)
    {
        path.Add(name);
        Read(value);
        path.RemoveAt(path.Count - 1);
    }

    /// <summary>One that lives in the scene: where it is, and all that it remembers.</summary>
    public void ReadUnit(string name, Component unit)
    {
        path.Add(name);
        Read("kind", unit.GetType().Name);
        Read("place", unit.Position);
        Read("turn", unit.Object.Rotation);
        Read("size", unit.Object.LocalScale);
        Read("running", unit.IsRunning);
        ReadFields(unit);
        path.RemoveAt(path.Count - 1);
    }

    /// <summary>One that only thinks; where it hangs in the scene doesn't matter.</summary>
    public void ReadMind(string name, Component mind)
    {
        path.Add(name);
        ReadFields(mind);
        path.RemoveAt(path.Count - 1);
    }

    void Read(object? value)
    {
        switch (value)
        {
            case null: Add(0); break;
            case float number: Add(BitConverter.SingleToInt32Bits(number)); break;
            case int number: Add(number); break;
            case bool flag: Add(flag ? 1 : 0); break;
            case Enum name: Add(name.GetHashCode()); break;
            case long number: Add((int)number); Add((int)(number >> 32)); break;
            case double number: Read(BitConverter.DoubleToInt64Bits(number)); break;
            case string text: Add(Digest(text)); break;
            case Vector2 place: Read("X", place.X); Read("Y", place.Y); break;
            case RandomGenerator generator: ReadFields(generator); break;
            case uint word: Add((int)word); break;
            case Figure figure: Read("motion", WithoutColor(figure.Player.Current?.Name)); Read("time", figure.Player.Current?.Time); break;
            case Body body: Read("velocity", body.Velocity); break;
            case EnemyObject enemy: Add(enemy.UniqueId); break;
            case IPvpMode side: Add((int)side.MemberType); break;
            case Component or Delegate: Add(1); break;
            case IDictionary: break;
            case IEnumerable list when IsOwn(ElementOf(list.GetType())): ReadAll(list); break;
            default:
                if (IsOwn(value.GetType()))
                    ReadFields(value);
                break;
        }
    }

    void ReadAll(IEnumerable list)
    {
        int count = 0;
        foreach (object? item in list)
            Read($"{count++}", item);
        Read("count", count);
    }

    void ReadFields(object owner)
    {
        if (!owner.GetType().IsValueType && !seen.Add(owner))
            return;
        foreach (var (name, field) in fieldsOf.GetOrAdd(owner.GetType(), FindFields))
            Read(name, field.GetValue(owner));
    }

    void Add(int number)
    {
        if (Wanted.Count > 0 && Wanted.Contains(Numbers.Count))
            Names.Add(string.Join('.', path));
        Numbers.Add(number);
    }

    static (string, FieldInfo)[] FindFields(Type type)
    {
        var found = new List<(string Name, FieldInfo Field)>();
        for (var at = type; at != null && at != typeof(object) && at != typeof(Component); at = at.BaseType)
            found.AddRange(at.GetFields(OwnFields).Select(field => (NameOf(field), field)).Where(entry => IsState(entry.field.FieldType) && !PictureState.Has(at, entry.Item1, entry.field.FieldType)));
        return [.. found];
    }

    /// <summary>Who listens doesn't count, and parts of the scene only where they stand for somebody or move.</summary>
    static bool IsState(Type type) =>
        !type.IsAssignableTo(typeof(Delegate))
        && (!type.IsAssignableTo(typeof(Component)) || type.IsAssignableTo(typeof(ISoldierUnit)) || type.IsAssignableTo(typeof(Figure)) || type.IsAssignableTo(typeof(Body)));

    /// <summary>Properties that store their value themselves have a field with their name in brackets.</summary>
    static string NameOf(FieldInfo field) => field.Name is ['<', .. var rest] ? rest[..rest.IndexOf('>')] : field.Name;

    static Type? ElementOf(Type list) => list.IsArray ? list.GetElementType() : list.IsGenericType ? list.GetGenericArguments()[^1] : null;

    /// <summary>Numbers, and what belongs to battles; tables are the same for all.</summary>
    static bool IsOwn(Type? type) =>
        type != null && (type.IsPrimitive || type.IsEnum || type == typeof(Vector2) || type.IsAssignableTo(typeof(Component))
        || type.Namespace is { } place && (place.StartsWith("Tessaron.Battle", StringComparison.Ordinal) || place.StartsWith("Tessaron.Pvp", StringComparison.Ordinal))
        && !PictureState.Has(type));

    /// <summary>Motions of the two sides differ in nothing else.</summary>
    static string? WithoutColor(string? motion) => motion == null ? null
        : motion.EndsWith("Red", StringComparison.OrdinalIgnoreCase) ? motion[..^3]
        : motion.EndsWith("Blue", StringComparison.OrdinalIgnoreCase) ? motion[..^4]
        : motion;

    /// <summary>The same in every process.</summary>
    static int Digest(string text)
    {
        uint digest = 2166136261;
        foreach (char letter in text)
            digest = (digest ^ letter) * 16777619;
        return (int)digest;
    }
}
