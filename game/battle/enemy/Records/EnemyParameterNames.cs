namespace Tessaron.Battle.Enemy;

using System.Globalization;
using Tessaron.Data;
using Tessaron.Define.Battle;

/// <summary>
/// The parameters of moves and attacks as designers write them. The kinds themselves are asked: each names one parameter after the
/// other while it reads them, and what it reads next may hang on those before.
/// </summary>
public sealed class EnemyParameterNames : IParameterNames
{
    /// <summary>Behind its parameters an increase has threes: whom it calls, how many at once, and how many may live.</summary>
    const int CallLength = 3;

    public List<float> Read(Enum kind, string cell)
    {
        string[] words = cell.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        var given = new Dictionary<string, string>();
        var calls = new List<float>();
        foreach (string word in words)
            if (word.Split('=', 2) is [var name, var value])
            {
                if (!given.TryAdd(name, value))
                    throw new FormatException($"{name} stands there twice.");
            }
            else if (kind is EnemyAttackPattern.Increase)
                calls.Add((int)CellValue.Read(typeof(int), word));
            else
                throw new FormatException($"\"{word}\" should be a name with its value, as in speed=34.{Explain(kind, words)}");
        if (calls.Count % CallLength != 0)
            throw new FormatException($"\"{string.Join(' ', calls)}\" should be threes: whom it calls, how many at once, how many may live.");
        return [.. Read(kind, given), .. calls];
    }

    /// <summary>Leaves out whatever the kind would take anyway.</summary>
    public string Write(Enum kind, IReadOnlyList<float> numbers)
    {
        var given = new Dictionary<Parameter, float>();
        var all = Fill(kind, parameter => given[parameter] = given.Count < numbers.Count ? numbers[given.Count] : parameter.Usual);
        return string.Join(' ', [
            .. given.Where(pair => !IsUsual(pair.Key)).Select(pair => ToText(pair.Key, pair.Value)),
            .. numbers.Skip(given.Count).Select(number => number.ToString(CultureInfo.InvariantCulture))]);

        bool IsUsual(Parameter left) => all.SequenceEqual(
            Fill(kind, parameter => parameter != left && given.TryGetValue(parameter, out float number) ? number : parameter.Usual));
    }

    static List<float> Read(Enum kind, Dictionary<string, string> given)
    {
        var read = new List<(Parameter Parameter, float Number)>();
        var numbers = Fill(kind, parameter =>
        {
            float number = given.TryGetValue(parameter.Name, out string? value) ? parameter.Parse(value) : parameter.Usual;
            read.Add((parameter, number));
            return number;
        });
        var known = read.Where((one, place) => one.Number == numbers[place]).ToList();
        foreach (string name in given.Keys)
            if (!known.Exists(one => one.Parameter.Name == name))
                throw Unknown(name);
        return numbers;

        FormatException Unknown(string name)
        {
            if (read.Count == 0)
                return new($"{(Enum.IsDefined(kind.GetType(), kind) ? kind : "A row without a kind")} has no parameters.");
            return new($"{kind} has no \"{name}\" beside {string.Join(' ', known.Select(one => ToText(one.Parameter, one.Number)))}.");
        }
    }

    /// <summary>Helps those who bring numbers in the order in which the game reads them.</summary>
    string Explain(Enum kind, string[] words)
    {
        var numbers = new List<float>();
        foreach (string word in words)
            if (float.TryParse(word, CultureInfo.InvariantCulture, out float number))
                numbers.Add(number);
            else
                return "";
        return $" These numbers stand for \"{Write(kind, numbers)}\".";
    }

    static string ToText(Parameter parameter, float number) => $"{parameter.Name}={parameter.ToText(number)}";

    /// <summary>Lets a kind read its parameters, each chosen when its turn comes.</summary>
    /// <returns>All numbers, with a 0 for each that means nothing beside the others.</returns>
    static List<float> Fill(Enum kind, Func<Parameter, float> choose) => kind switch
    {
        EnemyMovePattern pattern when EnemyKinds.CreateMove(pattern) is { } move => Fill<EnemyMoveData>(move, choose),
        EnemyAttackPattern pattern when EnemyKinds.CreateAttack(pattern) is { } attack => Fill<EnemyAttackData>(attack, choose),
        _ => [],
    };

    static List<float> Fill<TRecord>(IParameterKind<TRecord> kind, Func<Parameter, float> choose) where TRecord : ParameterRecord, new()
    {
        TRecord read = new(), all = new();
        read.Wanted = parameter => read.SetItem(choose(parameter));
        kind.StatusReset();
        kind.SetStatus(read, isOutput: false);
        kind.SetStatus(all, isOutput: true);
        return all.CommonItems;
    }
}
