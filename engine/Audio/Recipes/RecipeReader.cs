/*
 * Builds a SoundRecipe from text, row by row, with fields that remember which sound, layer and
 * part the next row belongs to. Each row is offered to ReadBars, ReadStructure, ReadSound and
 * ReadSetting in turn, and the first that knows its key takes it. A "use" row reads another recipe
 * into the same SoundRecipe before the next row, so later rows can build on its sounds and parts
 * or replace them. Check runs once after the outermost recipe, for rules that no single row can
 * break.
 */
namespace Tessaron.Engine;

/// <summary>Reads recipes line by line; a recipe that uses another one reads that one first.</summary>
sealed class RecipeReader
{
    /// <summary>The name of a recipe's only sound.</summary>
    const string Unnamed = "";

    readonly Func<string, string?> open;
    readonly SoundRecipe recipe = new();
    /// <summary>
    /// Recipes that are being read right now, from the outermost to the innermost.
    /// </summary>
    readonly List<string> files = [];
    /// <summary>
    /// Names of the lines that the current part has begun itself, as opposed to those copied from
    /// its model.
    /// </summary>
    readonly HashSet<string> writtenLines = [];
    /// <summary>
    /// Layers that were replaced later stay in this list too, so Check judges them as well.
    /// </summary>
    readonly List<(RecipeLine Line, SoundLayer Layer)> layers = [];
    /// <summary>
    /// Kept together with the order, so that an unknown part is reported where "play" stands.
    /// </summary>
    RecipeLine orderLine;

    // What the next line belongs to.
    Instrument? instrument;
    SoundLayer? layer;
    ScorePart? part;
    ScorePart? model;
    /// <summary>
    /// Set by "sound": the first source after it drops the layers that the sound had or copied, and
    /// further sources add to the new one.
    /// </summary>
    bool replacesLayers;

    RecipeReader(Func<string, string?> open) => this.open = open;

    /// <summary>Reads a recipe by name; <paramref name="open"/> gives a recipe's text, or null where there is none.</summary>
    public static SoundRecipe Read(string name, Func<string, string?> open)
    {
        string text = open(name) ?? throw new RecipeException($"there is no recipe {name}");
        var reader = new RecipeReader(open);
        reader.ReadFile(name, text);
        reader.Check(name);
        // Only the outermost recipe gives the title: "# Rain #" as its first row becomes "Rain".
        reader.recipe.Title = text.Split('\n')[0].Trim('#', ' ', '\r');
        return reader.recipe;
    }

    void ReadFile(string name, string text)
    {
        files.Add(name);
        int number = 0;
        foreach (string row in text.Split('\n'))
        {
            var line = RecipeLine.Read($"{name}.txt", ++number, row);
            // Bars come first because their key is the name of a sound, which may be the same word
            // as a setting.
            if (line.Key != "" && !ReadBars(line) && !ReadStructure(line) && !ReadSound(line) && !ReadSetting(line))
                throw line.Fail($"'{line.Key}' is not understood here");
        }
        // Once read, a recipe may be used again; only a circle is refused. The context is cleared
        // so that rows after "use" don't change the last sound or part of the used recipe.
        files.Remove(name);
        (instrument, layer, part) = (null, null, null);
    }

    /// <summary>Looks at what can only be judged when everything is read.</summary>
    void Check(string file)
    {
        // An "amp" line may come at any distance after its source, so its absence shows only at
        // the end.
        foreach (var (line, layer) in layers)
            if (layer is { Loudness: null, Source: not SoundSource.Struck })
                throw line.Fail($"'{line.Key}' needs an 'amp' line, or it would never end");
        if (recipe.Instruments.Count == 0)
            throw new RecipeException($"{file}.txt: it makes no sound");
        foreach (var (name, instrument) in recipe.Instruments)
            if (instrument.Layers.Count == 0)
                throw new RecipeException($"{file}.txt: the sound {name} has no 'wave', 'struck' or 'noise'");
        // Parts may be written below the "play" line that names them.
        foreach (string name in recipe.Order)
            if (name != SoundRecipe.LoopMark && !recipe.Parts.ContainsKey(name))
                throw orderLine.Fail($"there is no part {name}");
    }

    bool ReadStructure(RecipeLine line)
    {
        switch (line.Key)
        {
            case "use":
                Use(line);
                return true;
            case "sound":
                // A known name without "like" is opened again and keeps its settings. A copy has
                // its own list but shares the layer objects, so no layer is current until a source
                // line begins a new one; settings then can't reach into the sound it was copied
                // from.
                instrument = Model(line, recipe.Instruments) is { } like ? like.Copy()
                    : recipe.Instruments.GetValueOrDefault(line.Text(0)) ?? new();
                recipe.Instruments[line.Text(0)] = instrument;
                (layer, part, replacesLayers) = (null, null, true);
                return true;
            case "part":
                model = Model(line, recipe.Parts);
                // The new part copies the model's table of lines, but the ScoreLine objects in it
                // are the model's own.
                recipe.Parts[line.Text(0)] = part = new(model);
                writtenLines.Clear();
                return true;
            default:
                return false;
        }
    }

    void Use(RecipeLine line)
    {
        string name = line.Text(0);
        // Without this, two recipes that use each other would call ReadFile without end.
        if (files.Contains(name))
            throw line.Fail($"{name} uses itself");
        ReadFile(name, open(name) ?? throw line.Fail($"there is no recipe {name}"));
    }

    /// <summary>What "B like A" copies.</summary>
    static T? Model<T>(RecipeLine line, OrderedDictionary<string, T> known) where T : class
    {
        // A name alone has no model. "B like" goes on and fails at Text(2).
        if (line.Values.Length < 2)
            return null;
        if (line.Text(1) != "like")
            throw line.Fail($"'like' belongs in place of '{line.Text(1)}'");
        return known.GetValueOrDefault(line.Text(2)) ?? throw line.Fail($"there is no {line.Key} {line.Text(2)}");
    }

    bool ReadBars(RecipeLine line)
    {
        if (part == null || !line.Values.Contains("|"))
            return false;
        bool isChords = line.Key == ScorePart.Chords;
        // A sound must be known before the bars that play it; Score looks it up by this name
        // without a check.
        if (!isChords && !recipe.Instruments.ContainsKey(line.Key))
            throw line.Fail($"there is no sound {line.Key}");
        // The first row of a name puts a fresh line in place of the copied one, so that adding
        // bars doesn't lengthen the model's line. Further rows of that name continue it.
        if (writtenLines.Add(line.Key))
            part.Lines[line.Key] = ScoreLine.Begin(line);
        part.Lines[line.Key].Add(line, isChords, model?.Lines.GetValueOrDefault(line.Key));
        return true;
    }

    bool ReadSound(RecipeLine line)
    {
        if (LayerReader.ReadSource(line) is { } begun)
        {
            if (replacesLayers)
                Current.Layers.Clear();
            replacesLayers = false;
            Current.Layers.Add(layer = begun);
            layers.Add((line, begun));
            return true;
        }
        // "gain" and "pan" mean the layer once one has begun, and the whole sound before that.
        return layer != null ? LayerReader.ReadSetting(line, layer) : ReadInstrumentSetting(line);
    }

    Instrument Current
    {
        // Makes the unnamed sound when it is first needed, so a recipe with one sound can do
        // without a "sound" line.
        get
        {
            if (instrument != null)
                return instrument;
            replacesLayers = false;
            if (!recipe.Instruments.TryGetValue(Unnamed, out instrument))
                recipe.Instruments[Unnamed] = instrument = new();
            return instrument;
        }
    }

    bool ReadInstrumentSetting(RecipeLine line)
    {
        switch (line.Key)
        {
            case "gain": Current.Gain = line.Number(0); return true;
            case "pan": Current.Pan = line.Number(0); return true;
            case "room": Current.Room = line.Number(0); return true;
            case "echo":
                (Current.EchoTime, Current.EchoKeeps) = (line.Number(0), line.Number(1));
                // Instrument.Repeats divides by the logarithm of this share, which is 0 at 1. At
                // .95 it comes to 77 repeats.
                if (Current.EchoKeeps is < 0 or > .95f)
                    throw line.Fail("each repeat of an echo keeps 0 to .95");
                return true;
            default: return false;
        }
    }

    bool ReadSetting(RecipeLine line)
    {
        switch (line.Key)
        {
            case "loud": recipe.Loudness = line.Number(0); return true;
            case "takes": recipe.Takes = line.Numbers(); return true;
            case "tune": recipe.Tune = line.Number(0); return true;
            case "stretch": recipe.Stretch = line.Positive(0); return true;
            case "tempo": recipe.Tempo = line.Positive(0); return true;
            case "beats": recipe.BeatsPerBar = line.Positive(0); return true;
            case "loose": recipe.Looseness = line.Number(0); return true;
            case "swing": (recipe.SwingPair, recipe.SwingPlace) = (line.Positive(0), line.Positive(1)); return true;
            case "play": (recipe.Order, orderLine) = (line.Values.ToArray(), line); return true;
            default: return false;
        }
    }
}
