/*
 * Drives an Inspector through its rows as a user would and compares the result with the Kite it
 * shows. The constructor builds the inspector from its template, sizes it, runs the canvas and
 * only then shows the kite. Tests find rows by name with Row, type or click there, and read the
 * kite's fields, or change the kite and read the rows.
 */
namespace Tessaron.Tests;

using System.Numerics;
using Tessaron.Engine;

[Collection("game")]
public sealed class InspectorTests : IDisposable
{
    readonly TestCanvas canvas = new();
    readonly Inspector inspector;
    readonly Kite kite = new();

    public InspectorTests()
    {
        inspector = Template.Find("common/Inspector").Create(canvas.Root).Get<Inspector>()!;
        inspector.Get<CanvasRect>()!.SizeDelta = new(424, 640);
        canvas.Run();
        inspector.Show(kite);
    }

    public enum Wind { Calm, Breeze, Storm }

    public void Dispose() => canvas.Dispose();

    [Theory]
    [InlineData("Length", "2.5", "2.5")]
    [InlineData("Length", "long", "1")]
    [InlineData("Weather", "Storm", "Storm")]
    [InlineData("Weather", "Hail", "Calm")]
    [InlineData("Place", "3 -4", "3 -4")]
    [InlineData("Place", "3 west", "0 0")]
    public void What_is_no_such_value_stays_red_and_changes_nothing(string name, string typed, string value)
    {
        var field = Row(name).Field;
        var usual = field.Label!.Color;
        field.Text = typed;
        canvas.Run(2);
        var values = InspectedValue.Of(kite).ToDictionary(found => found.Name, found => found.Value!);
        Assert.Equal(value, ValueReader.Write(values[name]));
        // Rejected text stays in the field while the value keeps its old state, so the label has
        // its usual colour exactly where typed equals value: "2.5" does, "long" doesn't, as Length
        // remains 1.
        Assert.Equal((typed, typed == value), (field.Text, field.Label.Color == usual));
    }

    [Fact]
    public void Lists_and_records_grow_shrink_and_fold()
    {
        int changes = 0;
        inspector.Changed = () => changes++;
        Row("Tails").Add.Clicked!();
        Row("Tails").Add.Clicked!();
        // Both tails have a row named Colour by now; the last one belongs to the second tail.
        Row("Colour", last: true).Field.Text = "red";
        Assert.Equal(["", "red"], kite.Tails.Select(tail => tail.Colour));
        Row("0").Remove.Clicked!();
        // Two additions, one text and one removal make 4 changes.
        Assert.Equal(("red", 4), (Assert.Single(kite.Tails).Colour, changes));

        Row("Tails").Heading.Clicked!();
        Assert.DoesNotContain("Colour", Names());
        Row("Tails").Heading.Clicked!();
        Assert.Contains("Colour", Names());
    }

    [Fact]
    public void It_follows_values_and_can_be_locked()
    {
        kite.Length = 7;
        canvas.Run();
        Assert.Equal("7", Row("Length").Field.Text);
        // Calm is the first value, so the step back wraps round to Storm.
        Row("Weather").Previous.Clicked!();
        Assert.Equal(Wind.Storm, kite.Weather);
        inspector.IsLocked = true;
        Assert.False(Row("Weather").Next.IsUsable);
    }

    string[] Names() => [.. inspector.List.Cells.Select(cell => cell.Object.Name)];

    /// <summary>
    /// Names repeat once a list has several records, hence the choice between first and last. Rows
    /// are looked up anew on each call, since clicks add, remove and fold them; an absent name
    /// throws.
    /// </summary>
    InspectorRow Row(string name, bool last = false)
    {
        var rows = inspector.List.Cells.Where(cell => cell.Object.Name == name);
        return (last ? rows.Last() : rows.First()).Get<InspectorRow>()!;
    }

    public sealed class Kite
    {
        public float Length = 1;
        public Wind Weather;
        public Vector2 Place;
        public List<Tail> Tails = [];
        public Action? Fly;
    }

    public sealed class Tail
    {
        public string Colour = "";
    }
}
