/*
 * Turns JSON text into motions by name, or into the layers of an animator with their states and
 * transitions. Both entry points make a reader and descend through the nested Read methods, which
 * all move one shared JSON cursor. Each of these must leave the cursor on the last token of what
 * it read, because NextName and NextElement begin by stepping on from there. Whatever goes wrong
 * on the way is rethrown by the entry point with the file and the line that the cursor had
 * reached.
 */
namespace Tessaron.Engine;

using System.Text.Json;

/// <summary>Reads motion files; each fault is named with its line.</summary>
ref struct MotionReader
{
    readonly ReadOnlySpan<byte> text;
    readonly string file;
    /// <summary>
    /// Must not be readonly: it is a struct that changes as it reads, and calls on a readonly field
    /// would move only a copy.
    /// </summary>
    Utf8JsonReader json;

    MotionReader(ReadOnlySpan<byte> text, string file)
    {
        this.text = text;
        this.file = file;
        json = new(text);
    }

    /// <summary>All motions of a file.</summary>
    /// <param name="name">For error messages.</param>
    public static Dictionary<string, Motion> Read(ReadOnlySpan<byte> text, string name)
    {
        var reader = new MotionReader(text, name);
        try
        {
            return reader.ReadMotions();
        }
        catch (Exception exception) when (IsFault(exception))
        {
            throw reader.Fault(exception);
        }
    }

    /// <summary>The states of an animator, layer by layer.</summary>
    /// <param name="name">For error messages.</param>
    public static AnimatorStates[] ReadStates(ReadOnlySpan<byte> text, string name)
    {
        var reader = new MotionReader(text, name);
        try
        {
            return reader.ReadLayers();
        }
        catch (Exception exception) when (IsFault(exception))
        {
            throw reader.Fault(exception);
        }
    }

    /// <summary>
    /// JsonException means malformed text, InvalidOperationException a getter used on the wrong
    /// kind of token, such as GetDouble on a string, and FormatException the reader's own
    /// complaints.
    /// </summary>
    static bool IsFault(Exception exception) => exception is JsonException or InvalidOperationException or FormatException;

    readonly FormatException Fault(Exception exception)
    {
        int line = 1 + text[..(int)json.TokenStartIndex].Count((byte)'\n');
        return new($"{file}({line}): {exception.Message}", exception);
    }

    AnimatorStates[] ReadLayers()
    {
        var layers = new List<AnimatorStates>();
        json.Read();
        while (NextName() is { } name)
            layers.Add(ReadLayer(name));
        return layers.Count > 0 ? [.. layers] : throw new FormatException("an animator needs a layer");
    }

    /// <summary>
    /// The state named AnimatorStates.Any is no state of its own: only its transitions are kept,
    /// and since it isn't added, no later state can borrow its motion by name.
    /// </summary>
    AnimatorStates ReadLayer(string name)
    {
        var states = new List<AnimatorState>();
        AnimatorTransition[] fromAny = [];
        json.Read();
        while (NextName() is { } state)
        {
            var transitions = new List<AnimatorTransition>();
            var motion = ReadMotion(state, states.Select(other => other.Motion), transitions);
            if (state == AnimatorStates.Any)
                fromAny = [.. transitions];
            else
                states.Add(new(motion, [.. transitions]));
        }
        return new(name, [.. states], fromAny);
    }

    /// <summary>
    /// A motion is added only once it is read, so a name can stand for one further up, but not for
    /// itself or one below.
    /// </summary>
    Dictionary<string, Motion> ReadMotions()
    {
        var motions = new Dictionary<string, Motion>();
        json.Read();
        while (NextName() is { } name)
            motions.Add(name, ReadMotion(name, motions.Values));
        return motions;
    }

    /// <param name="earlier">A name in place of a motion stands for one of these.</param>
    /// <param name="transitions">Given for the state of an animator: it may lead on to others, and needs no time of its own.</param>
    Motion ReadMotion(string name, IEnumerable<Motion> earlier, List<AnimatorTransition>? transitions = null)
    {
        // For a plain motion, 0 means that no time was given, and the check at the end refuses it;
        // a state starts with a default instead.
        long length = transitions == null ? 0 : AnimatorStates.DefaultLength;
        bool isLoop = false;
        var events = new List<MotionEvent>();
        var tracks = new List<MotionTrack>();
        json.Read();
        // With "b": "a", b becomes a copy of a under its own name, sharing its events and tracks.
        // For a state only the motion is taken over, as the list of transitions stays empty.
        if (json.TokenType == JsonTokenType.String)
            return FindMotion(earlier, json.GetString()!) with { Name = name };
        while (NextName() is { } field)
        {
            json.Read();
            switch (field)
            {
                case "time":
                    length = Ticks.From(json.GetDouble());
                    break;
                case "loop":
                    isLoop = json.GetBoolean();
                    break;
                case "events":
                    while (NextElement())
                        events.Add(ReadEvent());
                    break;
                // Each target has one string of conditions parted by single spaces. In a file of
                // plain motions "next" falls through to the error below.
                case "next" when transitions != null:
                    while (NextName() is { } target)
                    {
                        json.Read();
                        transitions.Add(new(target, Array.ConvertAll(json.GetString()!.Split(' '), AnimatorCondition.Parse)));
                    }
                    break;
                // Both words fill the same list. Names are not checked here: BoundMotion later
                // leaves out tracks whose target it can't find.
                case "bones" or "objects":
                    while (NextName() is { } bone)
                        ReadTracks(bone, tracks);
                    break;
                default:
                    throw new FormatException($"a motion has no \"{field}\"");
            }
        }
        // Others count on this: StandInMotion, for one, takes a remainder by the length, which
        // would throw at 0.
        if (length <= 0)
            throw new FormatException($"\"{name}\" needs a time above 0");
        return new(name, length, isLoop, [.. events], [.. tracks]);
    }

    static Motion FindMotion(IEnumerable<Motion> earlier, string name) =>
        earlier.FirstOrDefault(motion => motion.Name == name) ?? throw new FormatException($"there is no motion \"{name}\" above");

    /// <summary>
    /// Entered on the opening bracket of [seconds, name] or [seconds, name, number]. Without a
    /// number, NextElement itself reaches the closing bracket; with one, a further Read is needed
    /// to get there.
    /// </summary>
    MotionEvent ReadEvent()
    {
        json.Read();
        long time = Ticks.From(json.GetDouble());
        json.Read();
        string name = json.GetString() ?? "";
        float? number = NextElement() ? json.GetSingle() : null;
        if (number != null)
            json.Read();
        return new(time, name, number);
    }

    void ReadTracks(string bone, List<MotionTrack> tracks)
    {
        json.Read();
        while (NextName() is { } name)
        {
            if (!Enum.TryParse(name, ignoreCase: true, out MotionChannel channel))
                throw new FormatException($"there is no channel \"{name}\"");
            json.Read();
            var keys = new List<MotionKey>();
            // The first key is compared with negative infinity, so it may have any time; after it,
            // times of 0, 0.5, 0.5 would be refused at the third.
            while (NextElement())
                keys.Add(ReadKey(channel, keys.Count == 0 ? float.NegativeInfinity : keys[^1].Time));
            if (keys.Count == 0)
                throw new FormatException($"\"{bone}\" has no keys for \"{name}\"");
            tracks.Add(new(bone, channel, [.. keys]));
        }
    }

    /// <summary>
    /// Entered on the opening bracket. For a move, [0.5, 10, -4, "out"] gives time 0.5, X 10, Y -4
    /// and Ease.Out. Too few values fail in GetSingle, which finds no number.
    /// </summary>
    MotionKey ReadKey(MotionChannel channel, float previousTime)
    {
        json.Read();
        float time = json.GetSingle();
        if (time <= previousTime)
            throw new FormatException("the times of keys must rise");
        // Three is the largest ValueCount, so this has room for any channel.
        Span<float> values = stackalloc float[3];
        for (int i = 0; i < channel.ValueCount(); i++)
        {
            json.Read();
            values[i] = json.GetSingle();
        }
        var ease = Ease.Smooth;
        // The ease may be left out, and then the cursor is already on the closing bracket. A
        // number too many lands here and makes GetString throw.
        if (NextElement())
        {
            if (!Enum.TryParse(json.GetString(), ignoreCase: true, out ease))
                throw new FormatException($"there is no ease \"{json.GetString()}\"");
            json.Read();
        }
        return new(time, values[0], values[1], values[2], ease);
    }

    /// <summary>The next property of the object that the reader is in; null at its end.</summary>
    string? NextName()
    {
        // Steps from the opening brace or from the end of the value before. A value that was not
        // read to its end shows up here as an unexpected token.
        json.Read();
        return json.TokenType switch
        {
            JsonTokenType.PropertyName => json.GetString(),
            JsonTokenType.EndObject => null,
            _ => throw new FormatException("names and values in { } are expected here"),
        };
    }

    /// <summary>Goes to the next element of an array; false at its end.</summary>
    bool NextElement() => json.Read() && json.TokenType != JsonTokenType.EndArray;
}
