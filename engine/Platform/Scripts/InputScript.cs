namespace Tessaron.Engine;

using System.Numerics;

/// <summary>
/// Plays the game by a text file. Each line says when something happens and what:
/// <code>
/// 1.5       tap 568 320                 # seconds since the start
/// +0.5      tap Window/Close            # seconds after the line before; waits until the object can be tapped
/// step 200  press Right                 # before this physics step
/// step 260  release Right
/// +0        key Enter Window/Close      # strikes a key; waits until the focus of the keys stands there
/// +1        key Down                    # or strikes it wherever that stands
/// 6         type Hello
/// 6.5       type @Card/Id 4             # what this text shows, without its first four signs
/// 7         drag 568 500 568 200 0.4    # from, to, seconds
/// 8         touch 1 200 500             # finger 1 comes down, moves and goes
/// 8.2       move 1 300 500
/// 8.4       end 1
/// +0        wait Battle                 # until this scene stands
/// +0        wait BattleManager.IsPlayBattle        # until a component's member is true
/// +0        wait BattleStageManager.StageId 2      # or has another value
/// +0        sleep 8                     # so many hours pass at once
/// +0        picture shop                # one more among those of the run, "shop.png"
/// +1        close                       # the game ends
/// </code>
/// The path of an object may begin anywhere above it, but leaves out no name from there on. Seconds are those of the game: on a slow machine they last longer.
/// Positions are those in a picture of 1136 × 640, from its upper left corner; they go along with the size of the window.
/// </summary>
public sealed class InputScript
{
    static readonly Vector2 pictureSize = new(1136, 640);

    readonly string name;
    readonly List<ScriptLine> lines;
    readonly Dictionary<int, Vector2> fingers = [];
    double previousTime;
    double? dragStart;
    int next;

    InputScript(string name, List<ScriptLine> lines) => (this.name, this.lines) = (name, lines);

    public bool IsOver => next == lines.Count;

    /// <summary>Whether it lets others play meanwhile.</summary>
    public bool IsWaiting => IsOver || lines[next].Action == ScriptAction.Wait;

    /// <exception cref="FormatException">Names the file, the line and what is wrong there.</exception>
    public static InputScript Load(string path) =>
        File.Exists(path) ? Read(path, File.ReadLines(path)) : throw new FormatException($"There is no script \"{path}\".");

    public static InputScript Read(string name, IEnumerable<string> lines) => new(name, ScriptReader.Read(name, lines));

    /// <summary>Call it before each frame.</summary>
    public void Advance()
    {
        while (!IsOver && IsDue(lines[next].Time) && TryDo(lines[next]))
        {
            Log.Info($"{name}:{lines[next].Number}: {lines[next].Source}");
            previousTime = Time.UnscaledNow;
            next++;
        }
    }

    /// <summary>Call it at the end of the run: what hasn't happened by then is an error.</summary>
    public void Finish()
    {
        if (IsOver)
            return;
        var line = lines[next];
        string why = line.Action == ScriptAction.TapObject && IsDue(line.Time) ? $". {ScriptTarget.Explain(line.Text)}." : "";
        Log.Error($"{name}:{line.Number}: The game ended before this could happen: {line.Source}{why}");
    }

    bool IsDue(ScriptTime time)
    {
        if (time.Clock == ScriptClock.Steps)
            return Time.StepNumber + 1 >= time.Amount;
        double due = time.Amount + (time.Clock == ScriptClock.PreviousLine ? previousTime : 0);
        return HasCome(due);
    }

    /// <summary>Many short frames add up to a little less than they should.</summary>
    static bool HasCome(double due) => Time.UnscaledNow > due - 1e-6;

    /// <summary>False when it has to go on in the next frame.</summary>
    bool TryDo(ScriptLine line)
    {
        switch (line.Action)
        {
            case ScriptAction.Press:
                InputFeed.Press(line.Key, true);
                InputFeed.Strike(new(line.Key));
                break;
            case ScriptAction.Release:
                InputFeed.Press(line.Key, false);
                break;
            case ScriptAction.Strike:
                if (line.Text != "" && !ScriptTarget.HasFocus(line.Text))
                    return false;
                InputFeed.Press(line.Key, true);
                InputFeed.Strike(new(line.Key));
                InputFeed.Press(line.Key, false);
                break;
            case ScriptAction.Type:
                InputFeed.Type(line.Text);
                break;
            case ScriptAction.TypeShown:
                if (ScriptTarget.FindText(line.Text) is not { } shown)
                    return false;
                InputFeed.Type(shown[Math.Min(line.Skipped, shown.Length)..]);
                break;
            case ScriptAction.Touch:
                InputFeed.Touch(line.Finger, fingers[line.Finger] = ToWindow(line.To));
                break;
            case ScriptAction.Move:
                InputFeed.MoveTouch(line.Finger, fingers[line.Finger] = ToWindow(line.To));
                break;
            case ScriptAction.End:
                InputFeed.EndTouch(line.Finger, fingers.GetValueOrDefault(line.Finger));
                break;
            case ScriptAction.Tap:
                Tap(ToWindow(line.To));
                break;
            case ScriptAction.TapObject:
                if (ScriptTarget.Find(line.Text) is not { } place)
                    return false;
                Tap(place);
                break;
            case ScriptAction.Drag:
                return Drag(line);
            case ScriptAction.Wait:
                return line.State?.IsReached ?? Scene.IsLoaded(line.Text);
            case ScriptAction.Sleep:
                Time.Sleep(TimeSpan.FromSeconds(line.Seconds));
                break;
            case ScriptAction.Picture:
                WindowPictures.Take(line.Text);
                break;
            case ScriptAction.Close:
                GameLoop.End();
                break;
        }
        return true;
    }

    static void Tap(Vector2 position)
    {
        InputFeed.Touch(0, position);
        InputFeed.EndTouch(0, position);
    }

    bool Drag(ScriptLine line)
    {
        if (dragStart is not { } start)
        {
            dragStart = Time.UnscaledNow;
            InputFeed.Touch(0, ToWindow(line.From));
            return false;
        }
        bool isOver = HasCome(start + line.Seconds);
        float share = isOver ? 1 : (float)((Time.UnscaledNow - start) / line.Seconds);
        var position = ToWindow(Vector2.Lerp(line.From, line.To, share));
        if (isOver)
            InputFeed.EndTouch(0, position);
        else
            InputFeed.MoveTouch(0, position);
        dragStart = isOver ? null : start;
        return isOver;
    }

    static Vector2 ToWindow(Vector2 inPicture) =>
        new Vector2(inPicture.X, pictureSize.Y - inPicture.Y) / pictureSize * GameLoop.Host.WindowSize;
}
