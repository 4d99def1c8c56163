/*
 * Shows an inspector for a list of verses and a label, with a button that writes the sung verses
 * into the label.
 */
namespace Tessaron.Gallery;

using Tessaron.Engine;

/// <summary>Changes all about some words, with a list and records beside them.</summary>
public sealed class InspectorPage : Component
{
    public Inspector Inspector;
    public Label Words;

    readonly List<Verse> verses = [new() { Line = "A pear fell down" }, new() { Line = "and rolled away", IsSung = true }];

    /// <summary>
    /// The setters are empty because the list and the label themselves stay. Untouched, "Sing"
    /// writes only "and rolled away".
    /// </summary>
    protected override void OnStarted() => Inspector.Show(
        new("Verses", typeof(List<Verse>), () => verses, _ => { }),
        InspectedValue.Button("Sing", () => Words.Text = string.Join("\n", verses.Where(verse => verse.IsSung).Select(verse => verse.Line))),
        new("Words", typeof(Label), () => Words, _ => { }));

    public sealed class Verse
    {
        public string Line = "";
        public bool IsSung;
    }
}
