/*
 * Checks two ways to write and read JSON: JsonRecord, which maps typed objects by their fields,
 * and Json, which handles loose maps, lists and values. The nested types carry the special cases,
 * such as private fields, an enumeration with a gap, nulls and short names. Written texts are
 * compared to the letter, so order, number format and escapes count.
 */
namespace Tessaron.Tests;

using System.Text.Json;
using System.Text.Json.Serialization;
using Tessaron.Engine;

#pragma warning disable CS8618, CS0649

public class JsonTests
{
    enum Kind { None, Sword = 4 }

    class Row
    {
        public int it;
    }

    /// <summary>
    /// The field of the base class is written first, then its own in declared order. Neither
    /// secret, which is private, nor source, whose type is object, is written, while JsonInclude
    /// brings in the private a.
    /// </summary>
    class Weapon : Row
    {
        public long b = 5;
        [JsonInclude] Kind a;
        public string name;
        int secret = 1;
        public List<Row> rows;
        public object source = "never";
        public float[] rates;
        public Weapon inner;
        public bool c;

        public Weapon() { }

        public Weapon(Kind a) => this.a = a;

        public Kind A => a;
        public int Secret => secret++;
    }

    struct Correction
    {
        public sbyte t;
        public IntVector p;
        public RandomState r;
        public byte[] bytes;
    }

    [Fact]
    public void A_record_is_written_by_its_fields_in_declared_order()
    {
        // The first row is a Weapon but is written as a Row, by the type that the list declares.
        // Texts and lists left null become "" or [], while inner stays null.
        var weapon = new Weapon(Kind.Sword) { it = 1, rows = [new Weapon { it = 2 }, new()], rates = [0.1f, 1e-7f], inner = new(), c = true };
        const string Empty = """{"it":0,"b":5,"a":0,"name":"","rows":[],"rates":[],"inner":null,"c":false}""";
        Assert.Equal($$"""{"it":1,"b":5,"a":4,"name":"","rows":[{"it":2},{"it":0}],"rates":[0.1,1E-07],"inner":{{Empty}},"c":true}""", JsonRecord.Write(weapon));

        var correction = new Correction { t = -1, p = new(3, -4), r = new(-1, 2, 3, 4), bytes = [0, 255] };
        const string Text = """{"t":-1,"p":{"m_X":3,"m_Y":-4},"r":{"s0":-1,"s1":2,"s2":3,"s3":4},"bytes":[0,255]}""";
        Assert.Equal(Text, JsonRecord.Write(correction));
        Assert.Equal(Text, JsonRecord.Write(JsonRecord.Read<Correction>(Text)));
    }

    class Place
    {
        public string east = "", west = "";
    }

    /// <summary>
    /// Two keys spread the fields of name over the record itself: east goes to ca and west to cb.
    /// </summary>
    class Short
    {
        [JsonKey("a")] public Kind kind;
        [JsonKey("b"), Fallback<Kind>(Kind.Sword)] public Kind other;
        [JsonKey("ca", "cb")] public Place name = new();
        public List<Kind> kinds;
        public Dictionary<Kind, int> counts = [];
    }

    [Fact]
    public void A_record_may_give_its_fields_short_names()
    {
        // An enumeration is a number as a value and its name as the key of a map.
        const string Text = """{"a":4,"b":0,"ca":"E","cb":"W","kinds":[4,0],"counts":{"Sword":3}}""";
        var record = JsonRecord.Read<Short>(Text);
        Assert.Equal((Kind.Sword, Kind.None, "E", "W", 3), (record.kind, record.other, record.name.east, record.name.west, record.counts[Kind.Sword]));
        Assert.Equal(Text, JsonRecord.Write(record));
    }

    [Fact]
    public void A_number_that_names_no_member_of_an_enumeration_is_replaced()
    {
        var record = JsonRecord.Read<Short>("""{"a":9,"b":-1,"cb":null,"kinds":[9,4]}""");
        // For 9 in a there is no fallback, so it becomes None; -1 in b becomes its fallback Sword,
        // and null in cb an empty text.
        Assert.Equal((Kind.None, Kind.Sword, ""), (record.kind, record.other, record.name.west));
        Assert.Equal([Kind.None, Kind.Sword], record.kinds);
    }

    [Fact]
    public void Reading_keeps_what_the_constructor_set_and_ignores_strangers()
    {
        var weapon = JsonRecord.Read<Weapon>("\ufeff" + """{"a":4,"new":[{}],"name":null,"source":3,"rates":null,"inner":{"it":7}}""");
        // b isn't in the text and keeps 5; source is, but is ignored like the unknown "new", and
        // the leading byte order mark does no harm.
        Assert.Equal((Kind.Sword, 5, "", "never"), (weapon.A, weapon.b, weapon.name, weapon.source));
        Assert.Equal((0, 0, 7), (weapon.rows.Count, weapon.rates.Length, weapon.inner.it));
        // Lists that the text leaves out are made empty and must be separate, or adding to one
        // would change the other.
        Assert.NotSame(weapon.rows, weapon.inner.rows);
        Assert.Equal([1, 2], JsonRecord.Read<List<Row>>("""[{"it":1},{"it":2}]""").Select(row => row.it));
    }

    [Theory]
    [InlineData("")]
    [InlineData("null")]
    [InlineData("[]")]
    [InlineData("""{"it":"x"}""")]
    [InlineData("""{"it":1""")]
    [InlineData("""{} {}""")]
    public void A_text_of_another_shape_is_refused(string text) => Assert.Throws<JsonException>(() => JsonRecord.Read<Weapon>(text));

    [Fact]
    public void Text_is_escaped_only_where_it_must_be()
    {
        const string Text = "\"\\/<>&'+\n\r\t\b\f\0\u001f\u007f\u0085\u2028\u3000é剣😀";
        const string Expected = "\"\\\"\\\\/<>&'+\\n\\r\\t\\b\\f\\u0000\\u001F\u007f\u0085\u2028\u3000é剣😀\"";
        Assert.Equal(Expected, Json.Write(Text));
        Assert.Equal(Text, Json.Read(Expected));
        Assert.Equal("cut \ufffd in half", Json.Read(Json.Write("cut \ud83d in half")));

        string nested = JsonRecord.Write(new Weapon { name = JsonRecord.Write(new Weapon { name = Text }) });
        Assert.Equal(Text, JsonRecord.Read<Weapon>(JsonRecord.Read<Weapon>(nested).name).name);
    }

    [Fact]
    public void Floats_survive_the_round_trip()
    {
        var random = new RandomGenerator(5);
        float[] values = [float.Epsilon, float.MaxValue, -0f, float.NaN, float.NegativeInfinity, .. Enumerable.Range(0, 1000).Select(_ => BitConverter.UInt32BitsToSingle(random.Next()))];
        var read = JsonRecord.Read<Weapon>(JsonRecord.Write(new Weapon { rates = values })).rates;
        Assert.Equal(values.Select(Bits), read.Select(Bits));

        // Bits tell -0 from 0, which == doesn't. All forms of NaN count as -1, a pattern that no
        // real number has, because the text keeps no payload.
        static int Bits(float value) => float.IsNaN(value) ? -1 : BitConverter.SingleToInt32Bits(value);
    }

    [Fact]
    public void Maps_keep_their_order_and_write_keys_as_texts()
    {
        var map = new JsonMap { ["z"] = 1, ["a"] = new List<string> { "x" }, ["b"] = null, ["c"] = true, ["d"] = Kind.Sword, ["e"] = new Row() };
        // Set again after its removal, b comes last, as a new key does.
        map.Remove("b");
        map["b"] = 0.5f;
        Assert.Equal("""{"z":1,"a":["x"],"c":true,"d":4,"e":{"it":0},"b":0.5}""", Json.Write(map));
        Assert.Equal("""{"58":45000,"-1":2}""", Json.Write(new Dictionary<int, long> { [58] = 45000, [-1] = 2 }));
        Assert.Equal("""{"Sword":12}""", Json.Write(new Dictionary<Kind, int> { [Kind.Sword] = 12 }));
    }

    [Fact]
    public void Any_JSON_reads_as_maps_lists_and_values()
    {
        var map = Json.ReadMap("""{"b":[1,-2.0,1e3,9223372036854775807,9223372036854775808],"a":{"x":null,"y":false},"b2":"😀"}""");
        Assert.Equal(["b", "a", "b2"], map.Keys);
        // Whole numbers within the range of long become long; a point, an exponent or one more
        // than long.MaxValue makes a double.
        Assert.Equal(new object?[] { 1L, -2.0, 1000.0, long.MaxValue, 9223372036854775808.0 }, map["b"]);
        Assert.Equal(new JsonMap { ["x"] = null, ["y"] = false }, map["a"]);
    }

    [Theory]
    [InlineData("")]
    [InlineData("{")]
    [InlineData("[1,]")]
    [InlineData("{} x")]
    [InlineData("3")]
    public void A_text_that_is_no_object_is_refused(string text) => Assert.ThrowsAny<JsonException>(() => Json.ReadMap(text));

    /// <summary>
    /// The depth must end in an exception that a caller can catch; a stack overflow would end the
    /// process.
    /// </summary>
    [Fact]
    public void Bottomless_JSON_from_outside_is_refused() =>
        Assert.ThrowsAny<JsonException>(() => Json.Read(new string('[', 100_000)));
}
