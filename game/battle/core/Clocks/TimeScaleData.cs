namespace Tessaron.Battle;

/// <summary>Asks one battle object, or many, to slow down or to stop. They share it and never change it.</summary>
/// <param name="isTimeStop">Objects with a time of their own don't listen then, whatever the scale.</param>
/// <param name="grayScale">How gray they turn meanwhile.</param>
public class TimeScaleData(bool isTimeStop, Reference<float> timeScale, float grayScale)
{
    public bool IsTimeStop { get; } = isTimeStop;
    public Reference<float> TimeScale { get; } = timeScale;
    public float GrayScale { get; } = grayScale;
}
