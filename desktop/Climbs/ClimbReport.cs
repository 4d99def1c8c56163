namespace Tessaron.Desktop;

using System.Globalization;
using System.Text.Json.Serialization;

/// <summary>How a climb went.</summary>
sealed class ClimbReport
{
    public bool IsCleared { get; set; }

    /// <summary>Where nothing went on any more; null when the climb ended by itself.</summary>
    public string? Stuck { get; set; }

    public int Level { get; set; }
    public int Weapons { get; set; }

    /// <summary>Of a weapon on average, as it came into the battle.</summary>
    public float Attack { get; set; }

    /// <summary>The same with all that raises it at the end, boons included.</summary>
    public float Blow { get; set; }

    public List<Floor> Floors { get; set; } = [];

    /// <summary>Hearts lost by what took them.</summary>
    public Dictionary<string, int> Wounds { get; set; } = [];

    [JsonIgnore] public Floor Last => Floors[^1];

    public override string ToString()
    {
        string end = IsCleared ? "cleared" : Floors.Count == 0 ? "never began" : Stuck == null ? $"fell on floor {Last.Number}" : $"stuck on floor {Last.Number}, map {Last.Map}, {Stuck}";
        return string.Create(CultureInfo.InvariantCulture, $"{end}, {Floors.Sum(floor => floor.Seconds):0} s, level {Level}, {Weapons} weapons of {Attack:0} that strike with {Blow:0}, life {string.Join(' ', Floors.Select(floor => floor.Life))}");
    }

    public sealed class Floor
    {
        public int Number { get; set; }
        public int Map { get; set; }
        public float Seconds { get; set; }
        public int Hits { get; set; }
        public int LifeLost { get; set; }
        public int Life { get; set; }

        /// <summary>Seconds with foes, and those of them in which one was on the screen.</summary>
        public float Fight { get; set; }

        public float Seen { get; set; }

        /// <summary>Seconds since the last foe fell.</summary>
        public float WayOut { get; set; }
    }
}
