namespace Tessaron.Battle.UI;

using System.Numerics;
using Tessaron.Engine;

/// <summary>Brings something in from the side while it appears, and takes it out again. It goes on while the battle stands still.</summary>
public sealed class SlideIn : Component
{
    public CanvasRect rectTransform;
    public CanvasGroup? canvasGroup;

    /// <summary>Turn clear by themselves.</summary>
    public List<Widget> graphicList = [];

    /// <summary>Where it hides, seen from its place.</summary>
    public Vector2 slidePoint;

    Vector2 startPoint, endPoint;
    float moveTime, moveTimer;

    public event Action? EndCallback;

    public bool IsBack { get; private set; }
    public bool IsEnd { get; private set; }

    public void Initialize()
    {
        endPoint = rectTransform.Offset;
        rectTransform.Offset = startPoint = endPoint + slidePoint;
        Clear();
    }

    public void SlideStart(float moveTime, Action? callback)
    {
        Clear();
        Start(moveTime, callback, isBack: false);
        moveTimer = moveTime;
    }

    public void BackStart(float moveTime, Action? callback)
    {
        Start(moveTime, callback, isBack: true);
        moveTimer = 0;
    }

    /// <summary>It is there at once.</summary>
    public void Complete()
    {
        moveTimer = 0;
        rectTransform.Offset = endPoint;
        SetAlpha(1);
        Enabled = false;
        End();
    }

    /// <summary>It is gone at once, and nobody is told.</summary>
    public void Clear()
    {
        SetAlpha(0);
        Enabled = false;
        EndCallback = null;
        IsBack = true;
    }

    protected override void OnFrame()
    {
        moveTimer += IsBack ? Time.UnscaledDelta : -Time.UnscaledDelta;
        float way = Math.Clamp(1 - moveTimer / moveTime, 0, 1);
        rectTransform.Offset = Vector2.Lerp(startPoint, endPoint, way);
        SetAlpha(way);
        if (IsBack ? moveTimer < moveTime : moveTimer > 0)
            return;
        Enabled = IsBack;
        End();
    }

    void Start(float moveTime, Action? callback, bool isBack)
    {
        this.moveTime = moveTime;
        EndCallback = callback;
        (IsBack, IsEnd) = (isBack, false);
        Enabled = true;
    }

    void End()
    {
        IsEnd = true;
        var callback = EndCallback;
        EndCallback = null;
        callback?.Invoke();
    }

    void SetAlpha(float alpha)
    {
        if (canvasGroup != null)
            canvasGroup.Alpha = alpha;
        foreach (var graphic in graphicList)
            graphic.Color = graphic.Color.WithAlpha(alpha);
    }
}
