/*
 * Shows one figure at a time beside a list of all figures and a list of its motions. Choose
 * changes the figure, rebuilds the motions and ends in Play, which starts a motion; taps on cells
 * lead back to these two. The fields figure and motion hold the current choice, and the cells
 * compare themselves with them, so they must be set before a list is refreshed.
 */
namespace Tessaron.Gallery;

using Tessaron.Engine;

/// <summary>Lets one play with all figures and their motions.</summary>
public sealed class FigurePage : Component
{
    public RecyclingList Figures, Motions;
    public Figure Figure;
    public Slider Speed;
    public Toggle Loop;
    public Label Name, Notices;

    string[] figures, motions;
    string figure, motion;

    protected override void OnStarted()
    {
        figures = [.. Directory.EnumerateFiles(Content.PathOf("figures"), "*.svg").Select(file => Path.GetFileNameWithoutExtension(file)).Order(StringComparer.Ordinal).Reverse()];
        Speed.Changed = percent => Figure.Player.Speed = percent / 100;
        Loop.Changed = _ => Play(motion);
        Figure.Player.Signalled += (_, name) => Notices.Text = name;
        // This needs at least one file, and comes before Fill so that the first cells already find
        // their choice marked.
        Choose(figures[0]);
        Figures.Fill(figures.Length, (cell, index) => ShowChoice(cell, figures[index], figures[index] == figure, Choose));
    }

    void Choose(string name)
    {
        figure = Name.Text = name;
        Figure.Data = FigureKit.Find(name, Figure.LargestSize);
        motions = [.. Figure.Data.MotionNames];
        Motions.Fill(motions.Length, (cell, index) => ShowChoice(cell, motions[index], motions[index] == motion, Play));
        Play(motions.Contains("Wait") ? "Wait" : motions[0]);
        Figures.Refresh();
    }

    void Play(string name)
    {
        motion = name;
        // Emptied before Set, so that a signal raised while the motion starts stays visible.
        Notices.Text = "";
        Figure.Player.Set(name, Loop.IsOn);
        Motions.Refresh();
    }

    static void ShowChoice(CanvasRect cell, string name, bool isChosen, Action<string> choose)
    {
        cell.Object.Find("On")!.IsActiveSelf = isChosen;
        cell.Object.GetBelow<Label>()!.Text = name;
        // Assigned, not added, so that a cell filled again for another entry drops its former
        // name.
        cell.Get<Button>()!.Clicked = () => choose(name);
    }
}
