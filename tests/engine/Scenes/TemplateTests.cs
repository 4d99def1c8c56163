/*
 * Checks how XML templates become scene objects: how attributes fill members, how one template
 * uses another, how texts, sprites and rectangles are read, and how mistakes are reported. Create
 * writes XML under a new name, finds it as a template and makes one copy, while Write stops after
 * the first of these. Speaker and Singer are the components to be filled, and Speaker notes in
 * OnCreated what it had by then. The game and the content are made anew for each test, while the
 * count of names goes on.
 */
namespace Tessaron.Tests;

using System.Numerics;
using Tessaron.Engine;

[Collection("game")]
public sealed class TemplateTests : IDisposable
{
    /// <summary>
    /// {line=Hello} takes the value that the user gives or else Hello; {picture} has no such
    /// default, and the Picture object is left out when no picture is given. The slot without a
    /// name takes children that name none, here inside Body, and Foot keeps its own child unless
    /// another is given.
    /// </summary>
    const string Card = """
        <Object name="Card" rect="center {size=200x100}">
          <Speaker line="{line=Hello}" title="#Title"/>
          <Object name="Title" rect="top *x40 8 0"/>
          <Object name="Body"><Slot/></Object>
          <Object name="Picture" when="{picture}"><Speaker line="{picture}"/></Object>
          <Slot name="Foot"><Object name="Usual foot"/></Slot>
        </Object>
        """;

    /// <summary>
    /// Static and raised before use, so that no two templates written here get the same name,
    /// whichever test wrote them.
    /// </summary>
    static int files;

    readonly RunningGame game = new();
    readonly TestContent content = new();

    static TemplateTests() => Palette.Read("ink");

    public void Dispose()
    {
        content.Dispose();
        game.Dispose();
    }

    [Fact]
    public void Attributes_fill_members_before_the_created_hook()
    {
        var made = Create("""
            <Object name="Root" position="1 2.5" scale="2" active="false">
              <Speaker line="Hi" tint="gold-shade" side="bottom-left" friends="#A, #B" title="#A/Title" secret="7" loudness="0.5"/>
              <Object name="A"><Speaker/><Object name="Title" rect="fill"/></Object>
              <Object name="B"><Speaker/><Object name="Title" rect="fill"/></Object>
            </Object>
            """);
        var speaker = made.Get<Speaker>()!;
        Assert.Equal((new Vector2(1, 2.5f), new Vector2(2), false), (made.Position, made.LocalScale, made.IsActive));
        Assert.Equal(("Hi", Color.Parse("EE8B2E"), Alignment.BottomLeft, 0.5f), (speaker.Line, speaker.Tint, speaker.Side, speaker.Loudness));
        Assert.Equal(made.Children.Select(child => child.Get<Speaker>()!), speaker.Friends);
        // A and B both have a Title, so the path has to pick the right one, and the type of the
        // member picks the component on it.
        Assert.Same(made.Find("A/Title")!.Get<CanvasRect>(), speaker.Title);
        // The hook saw secret as 7 instead of its initial 1, and both friends, although these
        // stand further down in the text and Root is inactive.
        Assert.Equal("Hi 7 2", speaker.SeenWhenCreated);
    }

    [Fact]
    public void A_used_template_keeps_its_names_and_takes_texts_components_and_children()
    {
        string card = Write(Card);
        var made = Create($"""
            <Object name="Title">
              <Use template="{card}" name="First" line="Bye" size="300x80">
                <Speaker loudness="2" friends="#Second"/>
                <Object name="Inside"/>
                <Object name="Own foot" slot="Foot"/>
              </Use>
              <Use template="{card}" name="Second" active="false" picture="apple"/>
            </Object>
            """);
        var (first, second) = (made.Find("First")!.Get<Speaker>()!, made.Find("Second")!.Get<Speaker>()!);
        Assert.Equal(("Bye", 2f, "Hello"), (first.Line, first.Loudness, second.Line));
        // The outer object is called Title too; the card's own #Title must still mean the one
        // within the card.
        Assert.Same(first.Object.Find("Title"), first.Title!.Object);
        Assert.Equal([second], first.Friends);
        // The width * leaves 8 at both sides: 300 - 2 * 8 = 284.
        Assert.Equal(new(284, 40), first.Title.Size);
        Assert.NotNull(first.Object.Find("Body/Inside"));
        Assert.Equal(["Title", "Body", "Own foot"], first.Object.Children.Select(child => child.Name));
        Assert.Equal(["Title", "Body", "Picture", "Usual foot"], second.Object.Children.Select(child => child.Name));
    }

    [Fact]
    public void A_more_special_component_takes_the_place_of_the_templates_own()
    {
        var made = Create($"""<Use template="{Write(Card)}" line="Bye"><Singer loudness="2"/></Use>""");
        var singer = Assert.IsType<Singer>(made.Get<Speaker>());
        Assert.Equal(("Bye", 2f, "Title"), (singer.Line, singer.Loudness, singer.Title!.Object.Name));
    }

    [Fact]
    public void Texts_are_localized_and_follow_the_language_where_they_can()
    {
        Texts.Language = "English";
        Texts.AddSheet("Fruit.csv", "Key,Japanese,English,Korean,Chinese (Taiwan),Chinese\nFig,イチジク,Fig,,,\n");
        var made = Create("""<Object><Label text="@Fruit/Fig"/><Speaker line="@Fruit/Fig"/><Object name="Plain"><Label text="@@"/></Object></Object>""");
        Assert.Equal(("Fig", "Fig", "@"), (made.Get<Label>()!.Text, made.Get<Speaker>()!.Line, made.Find("Plain")!.Get<Label>()!.Text));
        Texts.Language = "Japanese";
        Assert.Equal("イチジク", made.Get<Label>()!.Text);
        // The language is static and would otherwise stay Japanese for the tests that follow.
        Texts.Language = "English";
    }

    [Fact]
    public void Pictures_are_found_by_key_and_shared_by_all_copies()
    {
        content.Add("item/Seed.svg", """<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 8 4"><rect width="8" height="4"/></svg>""");
        var template = Template.Find(Write("""<Object><SpriteRenderer sprite="BuiltIn/Item/Seed"/></Object>"""));
        var sprite = template.Create().Get<SpriteRenderer>()!.Sprite!.Value;
        Assert.Equal(new(0.08f, 0.04f), sprite.Bounds.Size);
        Assert.Equal(sprite, template.Create().Get<SpriteRenderer>()!.Sprite);
    }

    /// <summary>
    /// The last four numbers are what is expected in a parent of 400x200, counted from its lower
    /// left corner. Margins after fill go left, top, right, bottom: 10 20 30 40 gives x = 10, y =
    /// 40, width 400 - 10 - 30 = 360 and height 200 - 20 - 40 = 140; 25% is a share of the height,
    /// 50. Four plain numbers count from the upper left: 20 30 100 50 gives y = 200 - 30 - 50 =
    /// 120.
    /// </summary>
    [Theory]
    [InlineData("fill", 0, 0, 400, 200)]
    [InlineData("fill 10 20 30 40", 10, 40, 360, 140)]
    [InlineData("fill 10 20 30 25%", 10, 50, 360, 130)]
    [InlineData("top 100x50", 150, 150, 100, 50)]
    [InlineData("bottom-right 100x50 10 20", 290, 20, 100, 50)]
    [InlineData("center 100x50 10 20", 160, 55, 100, 50)]
    [InlineData("left 100x* 10 20", 10, 20, 100, 160)]
    [InlineData("20 30 100 50", 20, 120, 100, 50)]
    [InlineData("-3 30 100 50", -3, 120, 100, 50)]
    [InlineData("bottom-right 20 30 100 50", 20, 120, 100, 50)]
    public void Rectangles_have_short_forms(string form, float x, float y, float width, float height)
    {
        foreach (string pivot in (string[])["center", "0 1"])
        {
            var made = Create($"""<Object rect="center 400x200" pivot="0 0"><Object name="A" rect="{form}" pivot="{pivot}"/></Object>""");
            var rect = made.Find("A")!.Get<CanvasRect>()!;
            // Rect is relative to the pivot, so adding LocalPosition brings it into the parent;
            // both pivots must then give the same rectangle.
            Assert.Equal(new Rect(x, y, width, height), rect.Rect with { X = rect.Rect.X + rect.Object.LocalPosition.X, Y = rect.Rect.Y + rect.Object.LocalPosition.Y });
        }
    }

    /// <summary>
    /// The number is the line to be named, that of the faulty element or attribute. The empty
    /// message in the last case fits any text, so just file and line are checked there.
    /// </summary>
    [Theory]
    [InlineData("<Object>\n<Speeker/></Object>", 2, "no component \"Speeker\"")]
    [InlineData("<Object>\n<Speaker lime='x'/></Object>", 2, "Speaker has no \"lime\"")]
    [InlineData("<Object>\n<Speaker title='#Nobody'/></Object>", 2, "\"#Nobody\" isn't there")]
    [InlineData("<Object name='A'>\n<Speaker title='#A'/></Object>", 2, "has no CanvasRect")]
    [InlineData("<Object><Object name='B'/><Object name='B'/>\n<Speaker friends='#B'/></Object>", 2, "can mean 2 objects")]
    [InlineData("<Object>\n<Speaker loudness='much'/></Object>", 2, "\"much\" is no Single")]
    [InlineData("<Object\nrect='somewhere'/>", 2, "\"somewhere\" is no")]
    [InlineData("<Object>\n<Use template='Nothing'/></Object>", 2, "no template \"Nothing\"")]
    [InlineData("<Object>\n<Use template='CARD' colour='red'/></Object>", 2, "has no \"colour\" to fill; it has line, picture, size")]
    [InlineData("<Object><Use template='CARD'>\n<Object slot='Head'/></Use></Object>", 2, "no slot \"Head\"")]
    [InlineData("<Object>\n<Image sprite='Nowhere'/></Object>", 2, "no asset \"Nowhere\"")]
    [InlineData("<Object>\n<Speaker>\n</Object>", 3, "")]
    public void A_mistake_is_told_with_file_and_line(string xml, int line, string message)
    {
        string name = Write(xml.Replace("CARD", Write(Card)));
        var mistake = Assert.Throws<TemplateException>(() => Template.Find(name));
        Assert.StartsWith($"{Content.PathOf($"templates/{name}.xml")}({line}): ", mistake.Message);
        Assert.Contains(message, mistake.Message);
    }

    SceneObject Create(string xml) => Template.Find(Write(xml)).Create();

    string Write(string xml)
    {
        string name = $"Test{++files}";
        content.AddTemplate(name, xml);
        return name;
    }

    sealed class Singer : Speaker;

    class Speaker : Component
    {
        public CanvasRect? Title { get; set; }
        public List<Speaker> Friends = [];
        public Color Tint { get; set; }
        public Alignment Side { get; set; }
        public float? Loudness { get; set; }
        public string Line = "";
        [Field] int secret = 1;

        public string SeenWhenCreated = "";

        protected internal override void OnCreated() => SeenWhenCreated = $"{Line} {secret} {Friends.Count}";
    }
}
