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
    public void Every_template_can_be_read()
    {
        using var game = new RunningGame();
        var faults = new List<string>();
        foreach (string file in Directory.Exists(folder) ? Directory.EnumerateFiles(folder, "*.xml", SearchOption.AllDirectories) : [])
            try
            {
                _ = Template.Find(Path.ChangeExtension(Path.GetRelativePath(folder, file), null)).Prototype;
            }
            catch (TemplateException fault)
            {
                faults.Add(fault.Message);
            }
        Assert.True(faults.Count == 0, string.Join("\n", faults));
    }
}
