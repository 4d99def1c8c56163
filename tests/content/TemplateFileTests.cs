namespace Tessaron.Tests;

using System.Reflection;
using Tessaron.Battle;
using Tessaron.Engine;

[Collection("game")]
public class TemplateFileTests
{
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
        foreach (string file in Directory.EnumerateFiles(folder, "*.xml", SearchOption.AllDirectories))
            try
            {
                var template = Template.Find(Path.ChangeExtension(Path.GetRelativePath(folder, file), null));
                _ = template.Prototype;
                faults.AddRange(template.Terms.Where(term => Texts.Find(term.Text) == null).Select(term => term.Fault($"There is no text \"{term.Text}\".").Message));
            }
            catch (TemplateException fault)
            {
                faults.Add(fault.Message);
            }
        Assert.True(faults.Count == 0, string.Join("\n", faults.Distinct()));
    }
}
