namespace Tessaron.Battle.Enemy;

using Tessaron.Engine;

/// <summary>
/// What one sees of an enemy that wakes or turns into another one. Only its looks take that time: its mind, its body and all that
/// follows a bone have changed at once.
/// </summary>
sealed class ChangingLook(EnlargementSkeletonAnimation figure)
{
    const string Wake = "Wake";

    /// <summary>Whoever has stood still for so long has nodded off, unless there is another motion for sleep.</summary>
    const float Nap = 1.5f;

    /// <summary>How an old form may end, each in its own way.</summary>
    static readonly string[] endings = ["Ripen", "Unwrap", "Pop", "Change"];

    EnlargementSkeletonAnimation? former;
    Action? shed;
    bool isAwake;
    float wakingTime;

    /// <summary>Whether something is to be seen that no wince should cut short.</summary>
    public bool IsPlaying => wakingTime > 0 || shed != null;

    public static string? FindEnding(FigureData form) => Array.Find(endings, name => form.GetLength(name) != null);

    public void FallAsleep() => isAwake = false;

    /// <summary>Only once, until it falls asleep again.</summary>
    public void WakeUp()
    {
        if (!isAwake)
            StartUp();
    }

    /// <summary>To be told before it runs.</summary>
    public void RiseFromNap()
    {
        if (figure.FirstItem is { Name: EnemyObject.AnimationWait, Time: > Nap } && !figure.FindAnimation(EnemyObject.AnimationSleep))
            StartUp();
    }

    /// <summary>The figure has got its new form. The old one is seen until its last motion is over; then it is shed, and the new one wakes.</summary>
    public void TurnFrom(FigureData before, Action shed)
    {
        if (before == figure.Data || FindEnding(before) is not { } ending)
        {
            // Who only wakes has no skin to shed.
            if (before != figure.Data || figure.Data.GetLength(Wake) == null)
                shed();
            StartUp();
            return;
        }
        former ??= new SceneObject("Former form", figure.Object).Add<EnlargementSkeletonAnimation>();
        former.IsHandleUpdate = true;
        former.Initialize(before);
        former.Play(ending);
        figure.MeshRenderer.Figure = former;
        this.shed = shed;
    }

    public void Step(float delta)
    {
        wakingTime -= delta;
        if (shed == null)
            return;
        former!.Player.Advance(delta);
        if (former.FirstItem is { } ending && ending.Time < ending.Length)
            return;
        figure.MeshRenderer.Figure = figure;
        shed();
        shed = null;
        StartUp();
    }

    void StartUp()
    {
        isAwake = true;
        if (shed != null || figure.Data.GetLength(Wake) is not { } length)
            return;
        wakingTime = length;
        figure.Player.PlayOver(Wake, isWhole: true);
    }
}
