namespace Tessaron.MainMenu;

using Tessaron.Engine;

/// <summary>Marks the present page at the foot. Its arrows say on which sides there are more.</summary>
public sealed class ArrowGroup : Component
{
    const float MoveTime = 0.2f;

    [Field] CanvasRect arrowGroup;
    [Field] SceneObject arrowLeft, arrowRight;

    int nowIndex = -1, minLeftIndex, maxRightIndex;
    Routine? move;

    /// <param name="minIndex">The number of the first page.</param>
    /// <param name="maxIndex">The number of the last page.</param>
    public void Init(int minIndex, int maxIndex, FooterButton button)
    {
        (minLeftIndex, maxRightIndex) = (minIndex, maxIndex);
        Place(PlaceOf(button.ButtonIndex));
        Move(button);
    }

    public void Move(FooterButton button)
    {
        int index = button.ButtonIndex;
        arrowLeft.IsActiveSelf = index != minLeftIndex && nowIndex != minLeftIndex;
        arrowRight.IsActiveSelf = index != maxRightIndex && nowIndex != maxRightIndex;
        move?.Stop();
        move = StartRoutine(Slide(index));
    }

    IEnumerator<Wait> Slide(int index)
    {
        float start = arrowGroup.AnchorMin.X, end = PlaceOf(index);
        for (float elapsed = 0; elapsed < MoveTime; elapsed += Time.UnscaledDelta)
        {
            Place(start + (end - start) * Ease.Out.Apply(elapsed / MoveTime));
            yield return Wait.NextFrame;
        }
        Place(end);
        nowIndex = index;
        arrowLeft.IsActiveSelf = index != minLeftIndex;
        arrowRight.IsActiveSelf = index != maxRightIndex;
    }

    /// <summary>The middle of a page's button, as a share of the foot.</summary>
    float PlaceOf(int index) => (index - minLeftIndex + 0.5f) / (maxRightIndex - minLeftIndex + 1);

    void Place(float share) => (arrowGroup.AnchorMin, arrowGroup.AnchorMax) = (new(share, 0), new(share, 0));
}
