namespace Tessaron.Engine;

/// <summary>Is told of changes of one object's place; rectangles of the canvas keep themselves in order by it.</summary>
interface IPlaceWatcher
{
    void OnPlaceChanged();
    /// <summary>An animation moved or tinted it; position and layout are what they were.</summary>
    void OnPoseChanged();
    void OnChildrenChanged();
}
