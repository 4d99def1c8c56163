namespace Tessaron.Desktop;

using Tessaron.Gallery;

/// <summary>Lets hero and foes fight in an empty arena, and prints how many of their attacks hit.</summary>
static class StrikeCount
{
    /// <param name="wanted">"moves", "weapons" or "foes"; "weapons 1011 2011" and "foes 101 509" for some of them.</param>
    /// <exception cref="FormatException">There is nothing of that name to count.</exception>
    public static void Run(string wanted)
    {
        var (what, ids) = Read(wanted);
        using var game = new PassingGame();
        var arena = ArenaPage.Open();
        switch (what)
        {
            case "weapons": WeaponStrikes.Print(arena, ids); break;
            case "moves":
                MoveStrikes.Print(arena);
                BoostStrikes.Print(arena);
                break;
            case "foes": FoeStrikes.Print(arena, ids); break;
            default: throw new FormatException($"--strikes counts weapons, moves or foes, not \"{what}\".");
        }
    }

    static (string What, HashSet<int> Ids) Read(string wanted)
    {
        string[] words = wanted.Split(' ');
        return (words[0], [.. words.Skip(1).Select(word => int.TryParse(word, out int id) ? id : throw new FormatException($"\"{word}\" is no number."))]);
    }
}
