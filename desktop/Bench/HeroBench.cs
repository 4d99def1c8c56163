namespace Tessaron.Desktop;

using Tessaron.Character.CharacterDetail;
using Tessaron.Character.CharacterSelect;
using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;

/// <summary>A player who has all heroes chooses one and raises her.</summary>
sealed class HeroBench : IDisposable
{
    /// <summary>After so many frames a hero stands on the ground, and has enjoyed a level.</summary>
    const int MotionFrames = 90;

    const int Gold = 100_000;

    readonly PassingGame game = new();

    public HeroBench()
    {
        DataStore.Tutorial.SetTutorialData(new(isDone: true));
        DataStore.User.AddGold(Gold, PaymentType.Free);
        DataStore.Character.SaveCharacterLists([.. DataStore.Character.LoadMaster().Select(hero => new UserCharacterData { Id = hero.Id })]);
    }

    public IEnumerable<string> Lines
    {
        get
        {
            _ = Scene.Load(nameof(SceneName.CharacterSelect));
            Frames.WaitFor(() => IsReady("Details"));
            // Without a window frames wait for what is loaded beside them, so everybody drops once before.
            DropAll();
            yield return Frames.Tell("the slowest frame when another hero drops", DropAll(), "ms", 8);
            yield return Frames.Tell("a hero's sheet opens", Open(), "s", 0.7);
            Scene.Find<LvUpButton>()!.OnClickLvUp();
            yield return Frames.Tell("the slowest frame of a new level", Frames.Slowest(MotionFrames), "ms", 8);
        }
    }

    public void Dispose() => game.Dispose();

    static bool IsReady(string button) => ScriptTarget.Find(button) != null;

    static double DropAll()
    {
        var heroes = new List<CharacterButton>();
        Scene.Find<CharacterSelectManager>()!.Object.CollectBelow(heroes);
        double slowest = 0;
        foreach (var hero in heroes)
        {
            hero.ClickAction();
            slowest = Math.Max(slowest, Frames.Slowest(MotionFrames));
        }
        return slowest;
    }

    static double Open()
    {
        Scene.Find<CharacterSelectManager>()!.OnOpenDetails();
        return Frames.WaitFor(() => IsReady("LevelUp"));
    }
}
