namespace Tessaron.AllianceBoost;

using System.Numerics;
using Tessaron.Engine;

/// <summary>Hides the next group in the mist, behind a lock that springs open.</summary>
public sealed class AllianceNextImage : Component
{
    public const float LockPosYNormal = 19, LockPosYAnimation = 5;

    /// <summary>Seconds in which the mist goes.</summary>
    const float ClearTime = 0.6f;

    /// <summary>The lock.</summary>
    [Field] CanvasFigure skeleton;

    [Field] Image back;
    [Field] Label text;

    /// <summary>What hangs before the bough behind it.</summary>
    [Field] CanvasGroup mist;

    [Field] CanvasRect trs;

    public CanvasRect Trs => trs;

    FigurePlayer Lock => skeleton.Figure.Player;

    public void SetLock()
    {
        StopRoutines();
        Lock.Clear();
        Lock.Set("Open", isLoop: false);
        Lock.Speed = 0;
        MoveLock(LockPosYNormal);
        trs.Object.LocalScale = Vector2.One;
        back.Color = Color.White;
        text.Color = text.Color.WithAlpha(1);
        mist.Alpha = 1;
    }

    /// <summary>The lock stands alone, and the mist goes.</summary>
    public void PlayOpen()
    {
        back.Color = back.Color.WithAlpha(0);
        text.Color = text.Color.WithAlpha(0);
        MoveLock(LockPosYAnimation);
        Tween.Start(this, mist.Alpha, 0, ClearTime, alpha => mist.Alpha = alpha);
    }

    /// <summary>The lock springs open.</summary>
    public void PlayUnlock() => Lock.Speed = 1;

    void MoveLock(float y) => skeleton.Rect.Offset = skeleton.Rect.Offset with { Y = y };
}
