/*
 * Builds the XML templates as the game does and looks for what would go wrong without a message.
 * The constructor sets up collisions and loads the desktop assembly before each test, and each
 * test keeps a game alive while it works with templates. Tests that go through the folder turn a
 * file's path into the template's name, and most of the searching is done on the Prototype, the
 * built tree of scene objects.
 */
namespace Tessaron.Tests;

using System.Reflection;
using Tessaron.Battle;
using Tessaron.Battle.BattleUnit;
using Tessaron.Define;
using Tessaron.Define.Battle;
using Tessaron.Engine;
using Tessaron.Util;

[Collection("game")]
public class TemplateFileTests
{
    /// <summary>
    /// Template names are made relative to this folder, with the extension cut off.
    /// </summary>
    static readonly string folder = Content.PathOf("templates");

    public TemplateFileTests()
    {
        CollisionMatrix.Apply();
        // Pages that only developers see stand in the program itself.
        Assembly.Load("Tessaron.Desktop");
    }

    [Fact]
    public void Every_template_can_be_read_and_names_texts_that_exist()
    {
        using var game = new RunningGame();
        if (Directory.Exists(Content.PathOf("texts")))
            Texts.Load(Content.PathOf("texts"));
        var faults = new List<string>();
        // The try stands inside the loop, so a template that can't be read adds its message and
        // the next files are still checked. Other kinds of exceptions end the test.
        foreach (string file in Directory.EnumerateFiles(folder, "*.xml", SearchOption.AllDirectories))
            try
            {
                var template = Template.Find(Path.ChangeExtension(Path.GetRelativePath(folder, file), null));
                // Read only for its effect: the tree is built here, and a wrong template throws.
                _ = template.Prototype;
                faults.AddRange(template.Terms.Where(term => Texts.Find(term.Name) == null).Select(term => term.Source.Fault($"There is no text \"{term.Name}\".").Message));
            }
            catch (TemplateException fault)
            {
                faults.Add(fault.Message);
            }
        // The same fault can be met again through another template, and Distinct reports it once.
        Faults.AssertNone(faults.Distinct());
    }

    /// <summary>What has no template is never released, without a word.</summary>
    [Theory]
    [InlineData("battle/BattleUnits")]
    [InlineData("duel/BattleUnits")]
    public void Climbs_and_duels_know_all_that_can_be_released(string name)
    {
        using var game = new RunningGame();
        var known = Template.Find(name).Prototype.Get<BattleUnitManager>()!.templateList.Select(unit => unit.BattleUnitType);
        // The known types are sorted but not made distinct, so a unit with two templates fails as
        // well as one without.
        Assert.Equal(Enum.GetValues<BattleUnitType>().Except([BattleUnitType.None]), known.Order());
    }

    /// <summary>The animator of buttons hides the raised look while a finger lies on it.</summary>
    [Fact]
    public void Every_button_that_stands_on_a_plate_has_one_that_is_pressed()
    {
        using var game = new RunningGame();
        var bare = new List<string>();
        foreach (string file in Directory.EnumerateFiles(folder, "*.xml", SearchOption.AllDirectories))
        {
            string name = Path.ChangeExtension(Path.GetRelativePath(folder, file), null);
            Look(Template.Find(name).Prototype, name);
        }
        Assert.Empty(bare.Distinct());

        // Goes down the whole tree, and the path grows by the name of each child, so the result
        // shows where the button stands.
        void Look(SceneObject at, string path)
        {
            // Only objects whose animator has the states "Button" count, and those without a
            // raised plate need no pressed one.
            if (at.Get<Animator>()?.States == "Button" && at.Find("Raised") != null && at.Find("Pressed") == null)
                bare.Add(path);
            foreach (var child in at.Children)
                Look(child, $"{path}/{child.Name}");
        }
    }

    /// <summary>Nothing on them looks as if it could be pressed.</summary>
    [Fact]
    public void Windows_that_close_by_a_tap_anywhere_say_so()
    {
        using var game = new StartedGame();
        // The hint is taken from the texts of the game, so the test follows when its wording
        // changes.
        string words = Localization.GetText(LocalizeSheet.MainMenu, "Feeding_Close");
        var silent = new List<string>();
        // The raw text of the file is searched first, so only windows that set this button are
        // built.
        foreach (string file in Directory.EnumerateFiles(folder, "*.xml", SearchOption.AllDirectories))
            if (File.ReadAllText(file).Contains("tapAnywhereButton=", StringComparison.Ordinal))
            {
                string name = Path.ChangeExtension(Path.GetRelativePath(folder, file), null);
                if (!Says(Template.Find(name).Prototype))
                    silent.Add(name);
            }
        Assert.Empty(silent);

        // The object itself or something below it must have a label with exactly these words; a
        // label with more around them doesn't count.
        bool Says(SceneObject at) => at.Get<Label>()?.Text == words || at.Children.Any(Says);
    }
}
