namespace Tessaron.Option;

using Tessaron.Engine;

/// <summary>Somebody who stands beside the own name in the staff roll. Drawn shortly before being seen, so that the roll can begin at once.</summary>
public sealed class CastMember : Component
{
    const string Motion = "Wait";

    /// <summary>How far above and below the window it is ready, in heights of the window.</summary>
    const float Margin = 0.5f;

    [Field] string picture = "";
    [Field] CanvasFigure figure;
    [Field] Label nameText;

    Task<FigureData>? drawing;

    /// <summary>By which the tables know the name; 0 for whoever has it from the template.</summary>
    public int Hero, Foe;

    bool IsNear
    {
        get
        {
            float height = GameLoop.Host.WindowSize.Y;
            var place = Get<CanvasRect>()!.OnScreen;
            return place.Top > -Margin * height && place.Y < (1 + Margin) * height;
        }
    }

    public void SetName(string name) => nameText.Text = name;

    protected override void OnFrame()
    {
        bool isNear = IsNear;
        if (isNear && drawing == null)
            StartRoutine(Draw());
        figure.Object.IsActiveSelf = isNear && drawing is { IsCompletedSuccessfully: true };
    }

    IEnumerator<Wait> Draw()
    {
        drawing = FigureKit.Load(picture, figure.Figure.LargestSize);
        yield return Wait.For(drawing);
        figure.Figure.Data = drawing.Result;
        figure.Figure.Player.Set(Motion, isLoop: true);
    }
}
