namespace Tessaron.Desktop;

using Tessaron.AllianceBoost;
using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Gallery;

/// <summary>A player with sixty finished boughs comes to the board of the alliance, looks back at them and lets a whole new one ripen.</summary>
sealed class BoughBench : IDisposable
{
    const int OldBoughs = 60, Points = 10_000;

    /// <summary>Of a fling: so many pushes, so far apart, in canvas units a second.</summary>
    const int Pushes = 40, PushFrames = 15;
    const float Push = 12_000;

    const int SettleFrames = 60;

    /// <summary>After so many frames the next bough has grown.</summary>
    const int ChangeFrames = 600;

    readonly PassingGame game = new();

    public BoughBench()
    {
        FreshTables.Take();
        DataStore.Tutorial.SetTutorialData(new(isDone: true));
        DataStore.AllianceBoost.SaveAlliancePoint(Points);
        DataStore.Character.SaveCharacterLists([.. DataStore.Character.LoadMaster().Select(hero => new UserCharacterData { Id = hero.Id })]);
        _ = Scene.Load(nameof(SceneName.CharacterSelect));
        Frames.WaitFor(() => ScriptTarget.Find("Alliance") != null);
        var board = new AllianceBoard(new());
        while (board.Group.Number <= OldBoughs)
            if (board.Open(board.Group.Progress)!.IsGroupFinished)
                board.TakeNextGroup();
    }

    public IEnumerable<string> Lines
    {
        get
        {
            yield return Frames.Tell("from a tap to the board of the alliance", Enter(), "s", 0.7);
            var view = Scene.Find<AllianceStrip>()!.Scroll;
            Fling(view);
            view.HorizontalPosition = 1;
            yield return Frames.Tell("the slowest frame of a fling over 60 boughs", Fling(view), "ms", 8);
            view.HorizontalPosition = 1;
            Frames.Slowest(PushFrames);
            RipenAll();
            yield return Frames.Tell("the slowest frame when a whole bough ripens", RipenAll(), "ms", 8);
        }
    }

    public void Dispose() => game.Dispose();

    static double Enter()
    {
        // The screen of heroes still fades in.
        Frames.Slowest(SettleFrames);
        Tap("Alliance");
        return Frames.WaitFor(() => ScriptTarget.Find("Ripen") != null);
    }

    static double Fling(ScrollView view)
    {
        double slowest = 0;
        for (int i = 0; i < Pushes; i++)
        {
            view.Velocity = new(Push, 0);
            slowest = Math.Max(slowest, Frames.Slowest(PushFrames));
        }
        return slowest;
    }

    /// <summary>Up to the fork, one side of it, and all that hangs beyond; then the next bough grows.</summary>
    static double RipenAll()
    {
        double slowest = 0;
        for (int number = DataStore.AllianceBoost.GetGroupNumber(); DataStore.AllianceBoost.GetGroupNumber() == number;)
        {
            Tap(DataStore.AllianceBoost.GetGotMajorIndex() < 0 ? "Upper" : "M2");
            Frames.Slowest(PushFrames);
            Tap("Ripen");
            for (int frame = 0; frame < ChangeFrames; frame++)
            {
                Tap("TapAnywhere");
                slowest = Math.Max(slowest, Frames.Slowest(1));
            }
        }
        return slowest;
    }

    static void Tap(string path)
    {
        if (ScriptTarget.Find(path) is not { } place)
            return;
        InputFeed.Touch(0, place);
        InputFeed.EndTouch(0, place);
    }
}
